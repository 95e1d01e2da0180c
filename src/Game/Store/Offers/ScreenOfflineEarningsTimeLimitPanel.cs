using OrvikEngine;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store;

/// <summary>How much of the time away is paid and how much can be, on a scale up to the highest limit that there is.</summary>
public sealed class ScreenOfflineEarnings_TimeLimitPanel : Component
{
    private const float AnimationTime = 0.5f;

    public Label _txtTitle = null!;
    public Label _txtOfflineTime = null!;
    public Label _txtTimeLimit = null!;
    public Label _txtTimeMin = null!;
    public Label _txtTimeMax = null!;
    public InterfaceRect _transTimeLimitMarker = null!;
    public InterfaceRect _transBarCurrent = null!;
    public InterfaceRect _transBarLimit = null!;

    private float _hoursCurrent;
    private float _hoursLimit;
    private float _hoursMax;

    private static ControllerOfflineEarnings Controller => ControllerOfflineEarnings._pInstance;

    /// <summary>The bar fills up while the popup opens.</summary>
    public void OnShowScreen()
    {
        Object.SetActive(Controller._pTimeSinceLastSession_Capped > TimeSpan.Zero);
        _txtOfflineTime.Text = string.Format(
            ScreenBase.Localise("SCREEN_OFFLINE_EARNINGS.OFFLINE_TIME"),
            Controller._pTimeSinceLastSession.ToStringDHMS()
        );
        SetValues(0, Controller._pEarningsCapHours, GameData._pInstance._pOfflineEarningsCapMaxHours);
        AnimateValues(hoursCurrent: (float)Controller._pTimeSinceLastSession_Capped.TotalHours);
    }

    /// <summary>A value that isn't given stays as it is.</summary>
    public void SetValues(float? hoursCurrent = null, float? hoursLimit = null, float? hoursMax = null)
    {
        _hoursCurrent = hoursCurrent ?? _hoursCurrent;
        _hoursLimit = hoursLimit ?? _hoursLimit;
        _hoursMax = hoursMax ?? _hoursMax;
        _txtTitle.Text = string.Format(ScreenBase.Localise("SCREEN_OFFLINE_EARNINGS.LIMIT_TITLE"), $"{_hoursLimit:N0}");
        _txtTimeLimit.Text = $"{_hoursLimit:N0}h";
        _txtTimeMin.Text = $"{0:N0}h";
        _txtTimeMax.Text = $"{_hoursMax:N0}h";
        float limit = Scalars.Clamp01(_hoursLimit / _hoursMax);
        _transTimeLimitMarker.AnchorMin = _transTimeLimitMarker.AnchorMin with { X = limit };
        _transTimeLimitMarker.AnchorMax = _transTimeLimitMarker.AnchorMax with { X = limit };
        _transBarLimit.AnchorMax = _transBarLimit.AnchorMax with { X = limit };
        _transBarCurrent.AnchorMax = _transBarCurrent.AnchorMax with { X = Scalars.Clamp01(_hoursCurrent / _hoursMax) };
    }

    public void AnimateValues(float? hoursCurrent = null, float? hoursLimit = null, float? hoursMax = null)
    {
        var (current, limit, max) = (_hoursCurrent, _hoursLimit, _hoursMax);
        AnimationHelper.Tween(0, 1, AnimationTime, Step, Easing.EaseType.EaseInOut, associatedObject: Object);

        void Step(float time) => SetValues(Lerp(current, hoursCurrent, time), Lerp(limit, hoursLimit, time), Lerp(max, hoursMax, time));
    }

    private static float? Lerp(float from, float? to, float time) => to is { } end ? Scalars.Lerp(from, end, time) : null;
}
