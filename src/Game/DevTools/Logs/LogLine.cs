using System.Globalization;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <param name="Seconds">Time since the program started.</param>
public readonly record struct LogLine(double Seconds, LogEntry Entry)
{
    public string Time => Seconds.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>The first characters of the message, on one line.</summary>
    public string Shorten(int length) => Entry.Message[..Math.Min(length, Entry.Message.Length)].ReplaceLineEndings(" ");

    public override string ToString() => $"{Time} {Entry.Level}: {Entry.Message}{(Entry.StackTrace.Length > 0 ? "\n" : "")}{Entry.StackTrace}";
}
