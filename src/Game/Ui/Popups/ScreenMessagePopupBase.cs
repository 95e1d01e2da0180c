using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>
/// A short message over everything else, with one button or with a choice. Messages that come while another is read wait
/// for their turn.
/// </summary>
public abstract class ScreenMessagePopupBase : ScreenBaseProject
{
    public Label _txtMessage = null!;
    public Label _txtOk = null!;
    public Button _btnOk = null!;
    public Button _btnYes = null!;
    public Button _btnNo = null!;

    private readonly Queue<Action> _waiting = [];
    private Action? _onBtnOk;
    private Action? _onBtnYes;
    private Action? _onBtnNo;

    public string _pMessage
    {
        set => _txtMessage.SetTextAndRebuildParentLayout(value);
    }

    protected override Action BackAction => _btnNo.Object.IsActive ? OnBtnNo : OnBtnOk;

    private bool CanAnswer => _pIsShowing && !_pIsLeaving;

    /// <param name="buttonText">"OK" in the player's language if there is none.</param>
    public void Show(string message, string? buttonText = null, Action? onClosed = null) =>
        ShowNowOrLater(() =>
        {
            _onBtnOk = onClosed;
            _txtOk.Text = buttonText ?? Localise("BTN_OK");
            Open(message, isQuestion: false);
        });

    public void ShowYesNo(string message, Action? onYes, Action? onNo = null) =>
        ShowNowOrLater(() =>
        {
            (_onBtnYes, _onBtnNo) = (onYes, onNo);
            Open(message, isQuestion: true);
        });

    /// <summary>The player gets what the video would have given.</summary>
    public void ShowRewardVidUnavailable(Action? onClosed = null) =>
        Show(Localise("MESSAGE_AD_NOT_READY"), Localise("BTN_CLAIM"), onClosed);

    public virtual void CloseScreen(bool skipCloseAnim)
    {
        if (!CanAnswer)
            return;
        Leave();
        if (skipCloseAnim && _pIsLeaving)
            EndTweenOut();
    }

    public virtual void OnBtnOk() => Answer(_onBtnOk, skipCloseAnim: false);

    public virtual void OnBtnYes() => Answer(_onBtnYes, skipCloseAnim: true);

    public virtual void OnBtnNo() => Answer(_onBtnNo, skipCloseAnim: true);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX("GUI_WARNING");
    }

    protected override void OnScreenExitComplete()
    {
        base.OnScreenExitComplete();
        if (_waiting.TryDequeue(out var next))
            next();
    }

    private void ShowNowOrLater(Action show)
    {
        if (_pIsShowing)
            _waiting.Enqueue(show);
        else
            show();
    }

    private void Open(string message, bool isQuestion)
    {
        _pMessage = message;
        _btnOk.Object.SetActive(!isQuestion);
        _btnYes.Object.SetActive(isQuestion);
        _btnNo.Object.SetActive(isQuestion);
        ShowOverAll();
    }

    /// <summary>Only the first answer counts, however fast the player taps: rewards may hang on it.</summary>
    private void Answer(Action? callback, bool skipCloseAnim)
    {
        if (!CanAnswer)
            return;
        CloseScreen(skipCloseAnim);
        callback?.Invoke();
    }
}
