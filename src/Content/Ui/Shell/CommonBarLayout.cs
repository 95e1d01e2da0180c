/*
 * Puts a back button, a title without text and a settings button at the top of the page, and hands
 * them to the screen, whose own handlers the two buttons call.
 */
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class CommonBarLayout
{
    public static void Build(InterfaceRect page, ScreenLayerCommon screen)
    {
        screen._isLayer = true;
        screen._btnBack = page.IconButton("Back", Place.At(18, 14, 64, 54), ButtonLook.Primary, "arrow-left", screen.OnBtnBack).LeadsBack();
        screen._txtTitle = page.Label("Title", Place.At(104, 20, 400, 48), "", TextStyles.Title.Shadowed(3));
        screen._btnSettings = page.IconButton("Settings", Place.TopRight(20, 16, 74, 50), ButtonLook.Secondary, "cog", screen.OnBtnSettings);
    }
}
