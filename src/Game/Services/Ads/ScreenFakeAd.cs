using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Stands where an ad would be: says so, counts down and can be closed early, like one.</summary>
public sealed class ScreenFakeAd : ScreenBaseProject<ScreenFakeAd>
{
    private const float Seconds = 2;

    public Label TxtTime = null!;
    public ProgressBar Bar = null!;
    public Label TxtClose = null!;

    private float _timeLeft;
    private int _secondsShown;
    private Action<AdOutcome>? _onResult;

    protected override Action BackAction => OnBtnClose;

    /// <summary>The answer comes when the card goes, however that happens.</summary>
    public void Show(Action<AdOutcome> onResult)
    {
        _onResult = onResult;
        if (!Facades<ScreenFacade>.Instance.ShowPopupOverlay(this))
            Answer(AdOutcome.ErrorUnknown);
    }

    public void OnBtnClose() => EndFlow();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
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
        Answer(_timeLeft <= 0 ? AdOutcome.OkCompleted : AdOutcome.OkSkipped);
    }

    private void Answer(AdOutcome result)
    {
        var onResult = _onResult;
        _onResult = null;
        onResult?.Invoke(result);
    }

    private void ShowTime()
    {
        Bar.Value = 1 - _timeLeft / Seconds;
        int seconds = (int)MathF.Ceiling(Scalars.Clamp01(_timeLeft / Seconds) * Seconds);
        if (seconds == _secondsShown)
            return;
        _secondsShown = seconds;
        TxtTime.Text = $"{seconds}";
        TxtClose.Text = Localise(seconds > 0 ? "UI.TEST_AD.SKIP" : "UI.TEST_AD.DONE");
    }
}
