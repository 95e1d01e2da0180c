/*
 * Registers the overlays that the developers' menu offers. Each is a name with a function that
 * builds its page, and Add turns the two into a row of the menu. AddOverWindow wraps that function
 * to widen the canvas first.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.DevTools.Drawing;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.DevTools.Overlays;

/// <summary>What developers can lay over the running game.</summary>
internal static class DeveloperOverlays
{
    /// <summary>
    /// The menu's own screens use Fade + 2, one more than this.
    /// </summary>
    public const int OverAll = ScreenDepth.Fade + 1;
    private const int LineHeight = 80;

    public static ShapeStyle Glass => ShapeStyle.Plain(Palette.Ink.WithAlpha(0.8f), 12);

    public static void Register(LogData log)
    {
        FloatingTextLayout.Register();
        AddOverWindow("PROFILER", FrameTimeLayout.Build);
        AddOverWindow(
            "FPS",
            static page =>
                page.Object.Add<DebugFpsDisplay>().Text = page.Label(
                    "Frame rate",
                    Place.Centre(90, LineHeight),
                    "",
                    TextStyles.Number.Sized(FpsSettings.UsualFontSize)
                )
        );
        // Captures the log that DeveloperTools fills, so the overlay and the log page share their
        // lines.
        Add("LOG", page => LogLayout.Build(page, log));
        Add("3D LINES", static page => page.Object.Add<WorldLines>());
        Add("SCREENS", static page => page.Object.Add<ScreensOverlay>());
        AddOverWindow("POINTER", PointerLayout.Build);
        Add("WORLD ONLY", static page => page.Object.Add<HiddenInterface>());
    }

    /// <summary>Adds an overlay that has the whole window, and not only the column in the middle of a wide one.</summary>
    private static void AddOverWindow(string name, Action<InterfaceRect> build) =>
        Add(
            name,
            page =>
            {
                // Set before build runs, so the layout is made on the wide canvas. The page's
                // object must have a Canvas.
                page.Object.Get<Canvas>()!.FillsWindow = true;
                build(page);
            }
        );

    /// <summary>
    /// Only passes build on; nothing is drawn at registration.
    /// </summary>
    private static void Add(string name, Action<InterfaceRect> build) =>
        DeveloperPages.Register(new DeveloperOverlay(name, OverAll, build).Row);
}
