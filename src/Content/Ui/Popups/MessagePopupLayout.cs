/*
 * Builds a popup that holds a message and its possible answers, and hands the label and buttons to
 * the screen, which works with them later. AddAnswers is separate because the trainer's popup uses
 * the same three buttons in other looks.
 */
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Popups;

internal static class MessagePopupLayout
{
    public static void Build(InterfaceRect page, ScreenMessagePopup screen)
    {
        var popup = page.FittedPopup("", 560);
        screen.MessageText = popup.Label("Message", Place.Sized(0, 0), "", KitPopups.Reading.Sized(24), align: 0.5f);
        popup.ButtonRow().AddAnswers(screen, yes: ButtonLook.Light, no: ButtonLook.Secondary);
    }

    public static void AddAnswers<T>(this InterfaceRect buttons, ScreenMessagePopupBase<T> screen, ButtonLook yes, ButtonLook no)
        where T : ScreenMessagePopupBase<T>
    {
        // All three buttons are made here whatever is asked, each wired to its own handler of the
        // screen.
        screen.OkButton = buttons.TextButton("OK", Place.Sized(270, 72), ButtonLook.Primary, "", screen.OnOkButton);
        screen.OkText = screen.OkButton.Label;
        screen.YesButton = buttons.TextButton("Yes", Place.Sized(215, 72), yes, "UI.YES", screen.OnYesButton);
        screen.NoButton = buttons.TextButton("No", Place.Sized(215, 72), no, "UI.NO", screen.OnNoButton);
    }
}
