/*
 * Plays the part of an ad in a popup. TryShow picks the name and keeps the callback; OnShowScreen
 * starts the countdown, OnUpdate runs it down, and ShowTime draws each step. OnCloseButton, which
 * is also the back action, ends the flow only once no time is left, and OnExitScreen runs the
 * callback.
 */
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Takes the place of an ad, and says so. It counts down, and a tap closes it after that.</summary>
public sealed class ScreenFakeAd : ScreenBase<ScreenFakeAd>
{
    private const float Seconds = 2;

    public Label TimeText = null!;
    public ProgressBar Bar = null!;
    public SceneObject TapToContinue = null!;

    private float _timeLeft;
    private string _name = "";
    private Action? _onClosed;

    protected override Action BackAction => OnCloseButton;

    /// <returns>False when the screen can't be shown. The callback doesn't run then.</returns>
    public bool TryShow(AdType type, Action onClosed)
    {
        // Set before the popup opens, because ShowTime puts it in the label.
        _name = type == AdType.RewardVideo ? "rewardVideo" : "interstitial";
        if (!ScreenStack.Instance.ShowPopupOverlay(this))
            return false;
        _onClosed = onClosed;
        return true;
    }

    public void OnCloseButton()
    {
        if (_timeLeft <= 0)
            EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        UIInputBlocker.RequestInputFree(true, this);
        _timeLeft = Seconds;
        ShowTime();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_timeLeft <= 0 || IsLeaving)
            return;
        _timeLeft -= Clock.UnscaledDelta;
        ShowTime();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        UIInputBlocker.RequestInputFree(false, this);
        // The field is emptied before the call, so that a callback runs only once and can call
        // TryShow without losing the new one.
        var onClosed = _onClosed;
        _onClosed = null;
        onClosed?.Invoke();
    }

    private void ShowTime()
    {
        bool isOver = _timeLeft <= 0;
        IsIntroSequenceRunning = !isOver;
        // Rounds up: 1.2 seconds left show as 2, while the bar stands at 0.4.
        TimeText.Text = isOver ? _name : $"{_name}: {MathF.Ceiling(_timeLeft)}";
        Bar.Value = 1 - _timeLeft / Seconds;
        TapToContinue.SetActive(isOver);
    }
}
