using System.Globalization;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <param name="Seconds">Time since somebody began to keep lines.</param>
/// <param name="ShortMessage">The first characters of the message, on one line.</param>
public readonly record struct LogLine(double Seconds, LogEntry Entry, string ShortMessage)
{
    public string Time => Seconds.ToString("0.00", CultureInfo.InvariantCulture);

    public override string ToString() =>
        $"{Time} {Entry.Level}: {Entry.Message}{(Entry.StackTrace.Length > 0 ? "\n" : "")}{Entry.StackTrace}";
}
