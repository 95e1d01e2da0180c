using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>What developers can lay over the running game.</summary>
internal static class DeveloperOverlays
{
    private const int OverAll = ScreenDepth.Fade + 1;

    public static ShapeStyle Glass => ShapeStyle.Plain(Pal.Ink.WithAlpha(0.8f), 12);

    public static void Register()
    {
        FloatingTextLayout.Register();
        Add("PROFILER", FrameTimeLayout.Build);
        Add("FPS", static page => page.Object.Add<DebugFpsDisplay>().Text = page.Label("Frame rate", Place.Centre(90, GlobalDefines.DebugTextHeight), "", TextStyles.Number.Sized(FpsSettings.UsualFontSize)));
        Add("LOG", LogLayout.Build);
        Add("3D LINES", static page => page.Object.Add<WorldLines>());
        Add("SCREENS", static page => page.Object.Add<ScreensOverlay>());
        Add("POINTER", PointerLayout.Build);
        Add("WORLD ONLY", static page => page.Object.Add<HiddenInterface>());
    }

    private static void Add(string name, Action<InterfaceRect> build) =>
        DeveloperPages.Register(new DeveloperOverlay(name, OverAll, build).Row);
}
