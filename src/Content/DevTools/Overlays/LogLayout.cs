/*
 * Shows the log at the bottom of a page, with tabs for the least level and signs to clear, pause
 * and save. Build ties the LogData to a LogOverlay and gives a DrawnElement the Draw callback.
 * Draw makes the tabs, signs and lines from the overlay's present state, and their presses go back
 * to the overlay or its data. A change therefore shows only once Draw runs again.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.DevTools.Overlays;

internal static class LogLayout
{
    private const float LineHeight = 21;

    /// <summary>As much of a message as fits on a line.</summary>
    public const int LineLength = 78;

    public static void Build(InterfaceRect page, LogData log)
    {
        var overlay = page.Object.Add<LogOverlay>();
        // Draw reads the overlay's data, so it is set before the callback is handed over.
        overlay.Data = log;
        // The 62 are the 54 above the first line and 8 below the last.
        var panel = page.Decoration("Log", Place.Bottom(62 + LogOverlay.LineCount * LineHeight, 12, 12, 12), DeveloperOverlays.Glass);
        overlay.Content = panel.Object.Add<DrawnElement>();
        overlay.Content.Draw = room => Draw(room, overlay);
    }

    /// <summary>
    /// Errors, exceptions and any level not named here share the last colour.
    /// </summary>
    public static Color ColorOf(LogLevel level) =>
        level switch
        {
            LogLevel.Info => Color.White,
            LogLevel.Warning => Palette.Amber,
            _ => Palette.HotTop,
        };

    private static void Draw(InterfaceRect room, LogOverlay overlay)
    {
        AddTab(room, 0, "ALL", LogLevel.Info, overlay);
        AddTab(room, 1, $"WARNINGS {overlay.CountOf(LogLevel.Warning)}", LogLevel.Warning, overlay);
        // Errors and exceptions are separate levels but share this tab: 2 and 1 show as 3.
        AddTab(room, 2, $"ERRORS {overlay.CountOf(LogLevel.Error) + overlay.CountOf(LogLevel.Exception)}", LogLevel.Error, overlay);
        AddSign(room, "Clear", 100, "delete", overlay.Data.Reset);
        // The icon tells what a press will do, not what is going on: "play" while the log is
        // paused.
        AddSign(room, "Pause", 58, overlay.Data.IsPaused ? "play" : "pause", overlay.TogglePause);
        AddSign(room, "Save", 16, "content-save", overlay.Save);
        int index = 0;
        foreach (var line in overlay.Lines)
        {
            // The index rises after its use, so the first line lies at 54 and the second at 75.
            var row = room.Element("Line", Place.Top(20, 54 + index++ * LineHeight, 14, 14));
            row.Label("Time", Place.Left(76), line.Time, TextStyles.Label.Sized(14)).Color = Palette.Mute;
            var text = row.Label("Text", Place.Fill(80, 0, 0, 0), line.ShortMessage, TextStyles.Row.Sized(15));
            (text.IsPlain, text.Color) = (true, ColorOf(line.Entry.Level));
        }
    }

    private static void AddTab(InterfaceRect room, int index, string text, LogLevel least, LogOverlay overlay)
    {
        // Only an equal level lights the tab, so at most one of the three is lit.
        bool isChosen = overlay.Least == least;
        var tab = room.Button(
            text,
            Place.At(12 + index * 166, 10, 158, 36),
            isChosen ? Styles.ActiveTab : Styles.Tab,
            () => overlay.Choose(least)
        );
        tab.Rect.Label("Text", Place.Fill(), text, TextStyles.Label.Sized(17), align: 0.5f).Color = isChosen ? Palette.Ink : Color.White;
    }

    private static void AddSign(InterfaceRect room, string name, float right, string icon, Action press)
    {
        // The area is 42 wide for a 32 wide icon, 5 more on each side. Moving it by 5 leaves the
        // icon itself at the given distance: for 16 the area begins at 11.
        var area = room.TouchArea(name, Place.TopRight(right - 5, 7, 42, 42));
        area.Object.Add<Button>().Clicked += press;
        area.Rect.Icon("Icon", Place.Centre(32, 32), icon, Palette.Body);
    }
}
