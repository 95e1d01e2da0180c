using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>
/// A short message over everything else, with one button or with a choice. If a message comes while another is read, it waits for
/// its turn.
/// </summary>
public abstract class ScreenMessagePopupBase<T> : ScreenBase<T>
    where T : ScreenMessagePopupBase<T>
{
    public Label MessageText = null!;
    public Label OkText = null!;
    public Button OkButton = null!;
    public Button YesButton = null!;
    public Button NoButton = null!;

    private Action? _onBtnOk;
    private Action? _onBtnYes;
    private Action? _onBtnNo;

    public string Message
    {
        set => MessageText.SetTextAndRebuildParentLayout(value);
    }

    protected override Action BackAction => NoButton.Object.IsActive ? OnNoButton : OnOkButton;

    private bool CanAnswer => IsShowing && !IsLeaving;

    /// <param name="buttonText">Null: "OK" in the player's language.</param>
    public void Show(string message, string? buttonText = null, Action? onClosed = null) =>
        ShowInTurn(() =>
        {
            _onBtnOk = onClosed;
            OkText.Text = buttonText ?? Localise("BTN_OK");
            Open(message, isQuestion: false);
        });

    public void ShowYesNo(string message, Action? onYes, Action? onNo = null) =>
        ShowInTurn(() =>
        {
            (_onBtnYes, _onBtnNo) = (onYes, onNo);
            Open(message, isQuestion: true);
        });

    /// <summary>Says that there is no video. The player gets the reward anyway.</summary>
    public void ShowRewardVidUnavailable(Action? onClosed = null) =>
        Show(Localise("MESSAGE_AD_NOT_READY"), Localise("BTN_CLAIM"), onClosed);

    public virtual void CloseScreen(bool skipCloseAnim)
    {
        if (!CanAnswer)
            return;
        EndFlow();
        if (skipCloseAnim && IsLeaving)
            EndTweenOut();
    }

    public virtual void OnOkButton() => Answer(_onBtnOk, skipCloseAnim: false);

    public virtual void OnYesButton() => Answer(_onBtnYes, skipCloseAnim: true);

    public virtual void OnNoButton() => Answer(_onBtnNo, skipCloseAnim: true);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Sounds.Play(SoundGroups.GuiWarning);
    }

    private void Open(string message, bool isQuestion)
    {
        Message = message;
        OkButton.Object.SetActive(!isQuestion);
        YesButton.Object.SetActive(isQuestion);
        NoButton.Object.SetActive(isQuestion);
        ScreenStack.Instance.ShowOverAll(this);
    }

    /// <summary>Only the first answer counts, however fast the player taps, because it may bring rewards.</summary>
    private void Answer(Action? callback, bool skipCloseAnim)
    {
        if (!CanAnswer)
            return;
        CloseScreen(skipCloseAnim);
        callback?.Invoke();
    }
}
