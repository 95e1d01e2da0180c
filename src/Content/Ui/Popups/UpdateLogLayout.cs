/*
 * Shows the update log as a single text in a popup, whose back button goes to the screen's
 * handler.
 */
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Popups;

internal static class UpdateLogLayout
{
    public static void Build(InterfaceRect page, ScreenUpdateLog screen)
    {
        var popup = page.FittedPopup("UI.UPDATE_LOG.TITLE", 600, screen.OnBackButton);
        popup.Text("Text", Place.Sized(0, 0), "UI.UPDATE_LOG.BODY", KitPopups.Reading.Sized(24));
    }
}
