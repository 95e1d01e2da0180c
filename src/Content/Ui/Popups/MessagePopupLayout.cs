using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class MessagePopupLayout
{
    public static void Build(InterfaceRect page, ScreenMessagePopupBase screen)
    {
        var popup = page.FittedPopup("", 560);
        screen._txtMessage = popup.Label("Message", Place.Sized(0, 0), "", KitPopups.Reading with { Size = 24 }, align: 0.5f);
        var buttons = popup.ButtonRow();
        screen._btnOk = buttons.TextButton("OK", Place.Sized(270, 72), ButtonLook.Primary, "BTN_OK", screen.OnBtnOk);
        screen._txtOk = screen._btnOk.Object.GetInChildren<Label>()!;
        screen._btnYes = buttons.TextButton("Yes", Place.Sized(215, 72), ButtonLook.Buy, "UI.YES", screen.OnBtnYes);
        screen._btnNo = buttons.TextButton("No", Place.Sized(215, 72), ButtonLook.Light, "UI.NO", screen.OnBtnNo);
    }
}
