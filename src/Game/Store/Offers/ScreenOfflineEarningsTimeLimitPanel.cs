/*
 * Draws a bar that runs from zero to the highest limit for sale, with one fill for the paid hours
 * and another fill and a marker for the present limit. OnShowScreen reads the three numbers from
 * the income and the game data and hands them to SetValues, which keeps them in fields and redraws
 * from those. AnimateValues calls SetValues again and again with values in between, so the fields
 * follow what is on display.
 */
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Offers;

/// <summary>Shows how many hours away are paid, how many can be paid, and the highest limit that is for sale.</summary>
public sealed class ScreenOfflineEarningsTimeLimitPanel : Component
{
    private const float AnimationTime = 0.5f;

    public Label TitleText = null!;
    public Label OfflineTimeText = null!;
    public Label TimeLimitText = null!;
    public Label TimeMinText = null!;
    public Label TimeMaxText = null!;
    public InterfaceRect LimitMarker = null!;
    public InterfaceRect CurrentBar = null!;
    public InterfaceRect LimitBar = null!;

    private float _hoursCurrent;
    private float _hoursLimit;
    private float _hoursMax;

    private static GridIncome Income => GridIncome.Instance;

    public void OnShowScreen()
    {
        Object.SetActive(Income.TimeSinceLastSessionCapped > TimeSpan.Zero);
        // The text tells the time away without the cap, while the bar below gets the capped time.
        OfflineTimeText.Text = string.Format(
            LocalisedTexts.Of("SCREEN_OFFLINE_EARNINGS.OFFLINE_TIME"),
            Income.TimeSinceLastSession.ToStringDHMS()
        );
        SetValues(
            (float)Income.TimeSinceLastSessionCapped.TotalHours,
            Income.EarningsCapHours,
            GameData.Instance.OfflineEarningsCapMaxHours
        );
    }

    /// <summary>A value that is null stays as it is.</summary>
    public void SetValues(float? hoursCurrent = null, float? hoursLimit = null, float? hoursMax = null)
    {
        // The fields are filled before anything is drawn, so a call with one new value still draws
        // with the other two as they were last set.
        _hoursCurrent = hoursCurrent ?? _hoursCurrent;
        _hoursLimit = hoursLimit ?? _hoursLimit;
        _hoursMax = hoursMax ?? _hoursMax;
        TitleText.Text = string.Format(LocalisedTexts.Of("SCREEN_OFFLINE_EARNINGS.LIMIT_TITLE"), $"{_hoursLimit:N0}");
        TimeLimitText.Text = $"{_hoursLimit:N0}h";
        TimeMinText.Text = $"{0:N0}h";
        TimeMaxText.Text = $"{_hoursMax:N0}h";
        // Positions are shares of the maximum: a limit of 4 hours with a maximum of 16 stands at
        // 0.25. A limit above the maximum stays at the right end.
        float limit = Scalars.Clamp01(_hoursLimit / _hoursMax);
        // Both anchors get the same X, so the marker moves without stretching. The bars move only
        // their right anchor and so grow.
        LimitMarker.AnchorMin = LimitMarker.AnchorMin with { X = limit };
        LimitMarker.AnchorMax = LimitMarker.AnchorMax with { X = limit };
        LimitBar.AnchorMax = LimitBar.AnchorMax with { X = limit };
        CurrentBar.AnchorMax = CurrentBar.AnchorMax with { X = Scalars.Clamp01(_hoursCurrent / _hoursMax) };
    }

    public void AnimateValues(float? hoursCurrent = null, float? hoursLimit = null, float? hoursMax = null)
    {
        // The start values are copied first, because every step overwrites the fields through
        // SetValues. Reading the fields in Step would start each step from the one before.
        var (current, limit, max) = (_hoursCurrent, _hoursLimit, _hoursMax);
        Tweening.Tween(0, 1, AnimationTime, Step, new() { Ease = Easing.EaseType.EaseInOut, Owner = Object });

        void Step(float time) => SetValues(Lerp(current, hoursCurrent, time), Lerp(limit, hoursLimit, time), Lerp(max, hoursMax, time));
    }

    /// <summary>
    /// Without a target the result is null, which SetValues takes as "leave this value alone".
    /// </summary>
    private static float? Lerp(float from, float? to, float time) => to is { } end ? Scalars.Lerp(from, end, time) : null;
}
