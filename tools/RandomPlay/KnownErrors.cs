using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.RandomPlay;

/// <summary>What the log may say although nothing is wrong.</summary>
internal static class KnownErrors
{
    private static readonly string[] Beginnings =
    [
        // Whoever plays at random leaves lessons.
        "No FTUE screens showing",
    ];

    public static bool Contains(LogEntry entry) =>
        Array.Exists(Beginnings, known => entry.Message.Contains(known, StringComparison.Ordinal));
}
