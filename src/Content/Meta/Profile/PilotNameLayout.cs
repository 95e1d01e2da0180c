/*
 * Builds the popup for a new pilot name, with a hint about the longest name, a text field and a
 * button to confirm, and connects them to the screen's handlers.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Profile;

internal static class PilotNameLayout
{
    public static void Build(InterfaceRect page, ScreenPilotName screen)
    {
        var popup = page.FittedPopup("UI.PROFILE.EDIT_NAME", 560, screen.OnBackButton);
        string hint = KitTexts.Filled("UI.PROFILE.NAME_HINT", PlayersProfile.LongestName);
        popup.Label("Hint", Place.Sized(0, 64), hint, KitPopups.Reading.Wrapping(), align: 0.5f);
        screen.InputField = popup.TextField("Name", Place.Sized(0, 72), "TEXT_NEW_RACER");
        screen.InputField.Get<Shape>()!.Style = Styles.Panel;
        // The field must already have its label and shape here, as neither is checked for null.
        screen.InputField.Label!.Style = TextStyles.Title.Sized(32);
        screen.InputField.Changed += screen.OnTextInputChanged;
        screen.InputField.Ended += screen.OnTextInputEnded;
        // Handed to the screen, so that it can reach the button after building.
        screen.ConfirmButton = popup
            .ButtonRow(84)
            .TextButton("OK", Place.Sized(260, 84), ButtonLook.Buy, "BTN_OK", screen.OnConfirmPressed);
    }
}
