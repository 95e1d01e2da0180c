using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>What developers can lay over the running game.</summary>
internal static class DeveloperOverlays
{
    private const int OverAll = ScreenDepth.Fade + 1;

    public static ShapeStyle Glass => ShapeStyle.Plain(Pal.Ink.WithAlpha(0.8f), 12);

    public static void Register()
    {
        Add("speedometer", "FRAME TIME", OverAll, FrameTimeLayout.Build);
        Add("text-box", "LOG", OverAll, LogLayout.Build);
        Add("layers", "SCREENS", OverAll, static page => page.Object.Add<ScreensOverlay>());
    }

    private static void Add(string icon, string name, int order, Action<InterfaceRect> build) =>
        DeveloperPages.Register(new DeveloperOverlay(icon, name, order, build).Tile);
}
