using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>The last lines of the log over the foot of the window.</summary>
internal static class LogOverlay
{
    private const int LineCount = 15;
    private const int LineLength = 85;
    private const float LineHeight = 22;

    public static void Paint(Page page)
    {
        var lines = LogData.Lines.TakeLast(LineCount).ToArray();
        var area = new Rect(0, Screen.Height - lines.Length * LineHeight, Screen.Width, lines.Length * LineHeight);
        page.Box(area, Color.Black.WithAlpha(0.6f));
        for (int i = 0; i < lines.Length; i++)
            page.Label(
                area with { X = 8, Y = area.Y + i * LineHeight, Height = LineHeight },
                LogData.Shorten(lines[i].Message, LineLength),
                new PageText(16, ColourOf(lines[i].Level))
            );
    }

    private static Color ColourOf(LogLevel level) =>
        level switch
        {
            LogLevel.Info => Color.White,
            LogLevel.Warning => Color.Hex(0xFFB020),
            _ => Color.Hex(0xFF5A6E),
        };
}
