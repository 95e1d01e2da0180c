using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>
/// The page that a screen is drawn on. It fills an upright window. A wide one is left to screens that belong to the track; menus and bars
/// share the column at its side, and all others stand in the middle. Comics and fades fill any window.
/// </summary>
internal static class ScreenPage
{
    public static InterfaceRect New(string name, int depth)
    {
        var page = Building.NewElement(name, PlaceOf(depth));
        if (ScreenDepth.IsMenu(depth))
            page.EndsWithPage();
        return page;
    }

    public static bool FillsWindow(int depth) => depth is ScreenDepth.Comic or ScreenDepth.Fade;

    private static Place PlaceOf(int depth) =>
        depth switch
        {
            < ScreenDepth.Menu or ScreenDepth.Comic or ScreenDepth.Fade => Place.Fill(),
            < ScreenDepth.Popup => Place.Right(Canvas.DesignSize.X),
            _ => Place.Column(Canvas.DesignSize.X),
        };
}
