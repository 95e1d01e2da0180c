using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>The message popup for all code. It asks before something is lost or spent, so the back button answers no.</summary>
public sealed class ScreenMessagePopup : ScreenMessagePopupBase<ScreenMessagePopup>
{
    /// <inheritdoc cref="ScreenMessagePopupBase{T}.Show"/>
    public static void ShowPopup(string message, string? buttonText = null, Action? onClosed = null) =>
        Instance?.Show(message, buttonText, onClosed);

    public static void ShowYesNoPopup(string message, Action? onYes, Action? onNo = null) => Instance?.ShowYesNo(message, onYes, onNo);

    /// <inheritdoc cref="ScreenMessagePopupBase{T}.ShowRewardVidUnavailable"/>
    public static void ShowRewardVidUnavailablePopup(Action? onClosed = null) => Instance?.ShowRewardVidUnavailable(onClosed);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (NoButton.Object.IsActive)
            Focus.Offer(NoButton);
    }
}
