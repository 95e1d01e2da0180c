/*
 * Builds three popups on the page they are given and wires their buttons to the handlers of the
 * screen. The parts that a screen changes later go into its fields, so their texts start empty
 * here, while fixed texts are given by key.
 */
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui.Shell;

/// <summary>Popups with little more than a text.</summary>
internal static class PopupLayouts
{
    private static readonly TextStyle Reading = TextStyles.Body with { Paint = new(Pal.Ink3) };

    public static void Message(InterfaceRect page, ScreenMessagePopup screen)
    {
        // The negative inset carries the shade 2000 units past each edge of the page, which may be
        // narrower than the window.
        page.Panel("Dim", Place.Fill(-2000), Styles.Dim);
        var popup = page.Panel("Popup", Place.Centre(560, 330), Styles.Popup);
        popup.Object.Add<Entrance>().IsPopup = true;
        screen._txtMessage = popup.Label("Message", Place.Fill(40, 30, 40, 124), "", Reading with { Size = 24 }, align: 0.5f);
        screen._btnOk = popup.TextButton("OK", Place.BottomCentre(30, 260, 72), ButtonLook.Primary, "BTN_OK", screen.OnBtnOk);
        screen._txtOk = screen._btnOk.Object.GetInChildren<Label>();
        screen._btnYes = popup.TextButton("Yes", Place.BottomCentre(30, 210, 72, -120), ButtonLook.Buy, "UI.YES", screen.OnBtnYes);
        screen._btnNo = popup.TextButton("No", Place.BottomCentre(30, 210, 72, 120), ButtonLook.Light, "UI.NO", screen.OnBtnNo);
        // The popup starts with OK alone. OK spans -130 to 130 around the middle, Yes -225 to -15
        // and No 15 to 225, so OK would overlap them if all three showed.
        screen._btnYes.Object.SetActive(false);
        screen._btnNo.Object.SetActive(false);
    }

    public static void UpdateLog(InterfaceRect page, ScreenUpdateLog screen)
    {
        var popup = page.Popup("UI.UPDATE_LOG.TITLE", 600, 460, screen.OnBtnBack);
        popup.Text("Text", Place.Fill(44, 60, 44, 40), "UI.UPDATE_LOG.BODY", Reading with { Size = 24 });
    }

    public static void WallOfText(InterfaceRect page, ScreenWallOfTextPopup screen)
    {
        var popup = page.Popup("CREDITS", 640, 960, screen.OnBtnBack);
        // The title is looked up by its path inside the popup, so renaming either part there
        // breaks this line.
        screen._txtTitle = popup.Find("Ribbon/Title")!.Get<Label>();
        screen._scrollRect = popup.ScrollList("Text", Place.Fill(36, 56, 36, 30));
        screen._txtBody = screen._scrollRect.Content!.Label("Body", Place.Top(100), "", Reading with { Wraps = true });
        screen._txtBody.AlignY = 0;
    }
}
