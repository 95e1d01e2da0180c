/*
 * Builds the log page from a shared LogData: a text filter, the newest line, and the kept lines in
 * reverse order, each leading to a page with its full text. The filter typed here is set on the
 * log itself, so it governs what the log keeps and not merely what this page shows.
 */
using Quennarvolt.Game.DevTools.Logs;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>The latest lines of the log, each with all that is known of it.</summary>
internal sealed class LogPage(LogData log)
{
    /// <summary>Lines are kept that contain this; empty for all.</summary>
    private string _wantedText = "";

    public DeveloperPage Make() =>
        new(
            "text-box",
            "Log",
            () =>
                [
                    new(
                        "Keep from now on",
                        new TextFieldRow("Lines with", () => _wantedText, Want),
                        new FactRow("Newest", () => log.LastLine?.ShortMessage ?? "none")
                    ),
                    new("Latest first", [.. log.Lines.Reverse().Select(LineRow)]),
                ]
        )
        {
            // Counts warnings and everything above them among the lines held at the moment.
            State = () => $"problems: {log.Lines.Count(static line => line.Entry.Level >= LogLevel.Warning)}",
            HasRefresh = true,
            IsSingleColumn = true,
        };

    private static DeveloperRow LineRow(LogLine line)
    {
        string icon = line.Entry.Level == LogLevel.Info ? "information" : "alert";
        return new PageRow(new DeveloperPage(icon, line.ShortMessage, () => [new($"{line.Entry.Level}", new TextRow($"{line}"))]));
    }

    private void Want(string text)
    {
        _wantedText = text;
        // Case is ignored. Empty text removes the filter altogether instead of setting one that
        // matches everything.
        log.LineFilter = text.Length > 0 ? line => line.Message.Contains(text, StringComparison.OrdinalIgnoreCase) : null;
    }
}
