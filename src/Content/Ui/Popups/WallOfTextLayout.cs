using System.Numerics;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class WallOfTextLayout
{
    /// <summary>A longer text scrolls.</summary>
    private static readonly Vector2 LargestView = new(640, 800);

    public static void Build(InterfaceRect page, ScreenWallOfTextPopup screen)
    {
        var popup = page.FittedPopup("", 640, screen.OnBtnBack);
        screen._txtTitle = popup.Ribbon("");
        screen._scrollRect = popup.ScrollList("Text", Place.Sized(0, 0));
        var content = screen._scrollRect.Content!;
        var fitter = screen._scrollRect.Object.Add<ContentFitter>();
        fitter.Content = content;
        fitter.MaxSize = LargestView;
        screen._txtBody = content.Label("Body", Place.Sized(0, 0), "", KitPopups.Reading);
        screen._txtBody.Object.Add<ContentFitter>();
    }
}
