/*
 * Builds a popup with a title above all else and a body, both centred and still empty, and hands
 * the labels to the screen for their texts.
 */
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Guide;

internal static class TempFtuePopupLayout
{
    public static void Build(InterfaceRect page, ScreenTempFtuePopup screen)
    {
        var popup = page.FittedPopup("", 560);
        screen.TitleText = popup.Label("Title", Place.Sized(0, 0), "", KitPopups.Reading.Sized(30), align: 0.5f);
        screen.BodyText = popup.Label("Body", Place.Sized(0, 0), "", KitPopups.Reading.Sized(24), align: 0.5f);
    }
}
