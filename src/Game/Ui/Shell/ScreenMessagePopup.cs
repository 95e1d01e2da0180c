/*
 * Shows one message at a time and queues the rest as closures that repeat the whole call. Show and
 * ShowYesNo store the callbacks and hand over to Open, which sets up the buttons and puts the
 * popup on the overlay. A button ends the flow through Close, and when the exit is complete the
 * next queued call runs.
 */
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>A short message over everything else, with one button or with a choice.</summary>
public sealed class ScreenMessagePopup : ScreenBaseProject<ScreenMessagePopup>
{
    public Label? _txtMessage;
    public Label? _txtOk;
    public Button? _btnOk;
    public Button? _btnYes;
    public Button? _btnNo;

    private Action? _onBtnOk;
    private Action? _onBtnYes;
    private Action? _onBtnNo;

    /// <summary>Messages that came while another was to be read; their callers wait for an answer, too.</summary>
    private readonly Queue<Action> _waiting = [];

    /// <param name="buttonText">"OK" in the player's language if there is none.</param>
    public static void ShowPopup(string message, string? buttonText = null, Action? onClosed = null) =>
        _pInstance.OrNone()?.Show(message, buttonText, onClosed);

    public static void ShowYesNoPopup(string message, Action? onYes, Action? onNo = null) =>
        _pInstance.OrNone()?.ShowYesNo(message, onYes, onNo);

    public void Show(string message, string? buttonText, Action? onClosed)
    {
        if (_pIsShowing)
        {
            // Queued before any field is touched, so the message on screen keeps its own text and
            // callbacks.
            _waiting.Enqueue(() => Show(message, buttonText, onClosed));
            return;
        }
        _onBtnOk = onClosed;
        _txtOk!.Text = buttonText ?? Localise("BTN_OK");
        Open(message, isQuestion: false);
    }

    public void ShowYesNo(string message, Action? onYes, Action? onNo)
    {
        if (_pIsShowing)
        {
            _waiting.Enqueue(() => ShowYesNo(message, onYes, onNo));
            return;
        }
        (_onBtnYes, _onBtnNo) = (onYes, onNo);
        Open(message, isQuestion: true);
    }

    public void OnBtnOk() => Close(ref _onBtnOk);

    public void OnBtnYes() => Close(ref _onBtnYes);

    public void OnBtnNo() => Close(ref _onBtnNo);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (SoundFacade._pExists)
            SoundFacade._pInstance.PlayOneShotSFX("GUI_WARNING");
    }

    protected override void OnScreenExitComplete()
    {
        base.OnScreenExitComplete();
        // Takes one call only, since that one shows the popup again. With A on screen and B and C
        // waiting, the end of A shows B, and C stays queued until B has gone.
        if (_waiting.TryDequeue(out var next))
            next();
    }

    private void Open(string message, bool isQuestion)
    {
        _txtMessage!.Text = message;
        _btnOk!.Object.SetActive(!isQuestion);
        _btnYes!.Object.SetActive(isQuestion);
        _btnNo!.Object.SetActive(isQuestion);
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(this);
    }

    /// <summary>Only the first answer counts, however fast the player taps.</summary>
    private void Close(ref Action? answer)
    {
        if (_pIsLeaving)
            return;
        // The callback is taken out and its field cleared before the flow ends, so a message that
        // opens during or after the exit can store its own without losing it here.
        var chosen = answer;
        answer = null;
        EndFlow();
        chosen?.Invoke();
    }
}
