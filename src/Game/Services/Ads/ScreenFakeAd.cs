using OrvikEngine;
using OrvikEngine.Ads;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Monetisation.Ads;

/// <summary>Stands where a video would be: says so, counts down and can be closed early, like one.</summary>
public sealed class ScreenFakeAd : ScreenBaseProject<ScreenFakeAd>
{
    private const float Seconds = 5;

    public Label _txtTime = null!;
    public ProgressBar _bar = null!;
    public Label _txtClose = null!;

    private float _timeLeft;
    private int _secondsShown;
    private DAdResultCallback? _onResult;
    private SoundFacadeGroupSettings.VolumeMultiplier? _volumeMuter;

    protected override Action BackAction => OnBtnClose;

    /// <summary>The answer comes when the card goes, however that happens.</summary>
    public void Show(DAdResultCallback? onResult)
    {
        _onResult = onResult;
        if (!Facades<ScreenFacade>.Instance.ShowPopupOverlay(this))
            Answer(EAdResult.ERROR_UNKNOWN);
    }

    public void OnBtnClose()
    {
        if (_pIsInputBlocked)
            return;
        BlockInput();
        EndFlow();
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _timeLeft = Seconds;
        ShowTime();
        if (SoundFacade._pExists)
            _volumeMuter = SoundFacade._pInstance.AddVolumeMultiplier(SoundFacade.eGroup.MASTER, 0);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_timeLeft <= 0 || _pIsLeaving)
            return;
        _timeLeft -= Clock.UnscaledDelta;
        ShowTime();
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        if (SoundFacade._pExists)
            SoundFacade._pInstance.RemoveVolumeMultiplier(SoundFacade.eGroup.MASTER, _volumeMuter);
        Answer(_timeLeft <= 0 ? EAdResult.OK_COMPLETED : EAdResult.OK_SKIPPED);
    }

    private void Answer(EAdResult result)
    {
        var onResult = _onResult;
        _onResult = null;
        onResult?.Invoke(result);
    }

    private void ShowTime()
    {
        _bar.Value = 1 - _timeLeft / Seconds;
        int seconds = (int)MathF.Ceiling(Scalars.Clamp01(_timeLeft / Seconds) * Seconds);
        if (seconds == _secondsShown)
            return;
        _secondsShown = seconds;
        _txtTime.Text = $"{seconds}";
        _txtClose.Text = Localise(seconds > 0 ? "UI.TEST_AD.SKIP" : "UI.TEST_AD.DONE");
    }
}
