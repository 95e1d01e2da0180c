using System.Globalization;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <param name="Seconds">Time since the program started.</param>
public readonly record struct LogLine(double Seconds, LogEntry Entry)
{
    public string Time => Seconds.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>The first line of the message, cut to that length.</summary>
    public string Shorten(int length) => Entry.Message.Split('\n', 2)[0].Shorten(length);

    public override string ToString() => $"{Time} {Entry.Level}: {Entry.Message}{(Entry.StackTrace.Length > 0 ? "\n" : "")}{Entry.StackTrace}";
}
