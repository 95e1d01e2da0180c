/*
 * Builds a popup for long texts: a ribbon title above a scrolling body, both left empty for the
 * screen to fill.
 */
using System.Numerics;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Popups;

internal static class WallOfTextLayout
{
    /// <summary>Largest size of the text's view. A longer text scrolls.</summary>
    private static readonly Vector2 LargestView = new(640, 800);

    public static void Build(InterfaceRect page, ScreenWallOfTextPopup screen)
    {
        var popup = page.FittedPopup("", 640, screen.OnBackButton);
        screen.TitleText = popup.Ribbon("");
        screen.ScrollView = popup.ScrollList("Text", Place.Sized(0, 0));
        var content = screen.ScrollView.Content!;
        // Two fitters work together: the one on the body sizes the label to its text, and this one
        // sizes the view to the content, up to LargestView.
        var fitter = screen.ScrollView.Object.Add<ContentFitter>();
        fitter.Content = content;
        fitter.MaxSize = LargestView;
        screen.BodyText = content.Label("Body", Place.Sized(0, 0), "", KitPopups.Reading);
        screen.BodyText.Object.Add<ContentFitter>();
        screen.ScrollView.Description(screen.BodyText);
    }
}
