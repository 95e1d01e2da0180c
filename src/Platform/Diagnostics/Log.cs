using System.Diagnostics;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Diagnostics;

public enum LogLevel
{
    Info,
    Warning,
    Error,

    /// <summary>An error that came as an exception.</summary>
    Exception,
}

/// <param name="StackTrace">Of an exception. Warnings and errors have one line, which tells where they were written; plain messages have none.</param>
public readonly record struct LogEntry(LogLevel Level, string Message, string StackTrace, object? Context);

/// <summary>The program's log. Listeners may run on any thread; a listener's own messages don't reach listeners.</summary>
public static class Log
{
    [NeedsNoReset]
    [ThreadStatic]
    private static bool _isTelling;

    public static event Action<LogEntry>? Written;

    public static void Info(string message, object? context = null) => Write(new LogEntry(LogLevel.Info, message, "", context));

    /// <summary>Logs a step that only developers care about. Release builds leave the call out.</summary>
    [Conditional("DEBUG")]
    public static void Step(string message) => Info(message);

    public static void Warning(
        string message,
        object? context = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    ) => Write(new LogEntry(LogLevel.Warning, message, LocationOf(file, line), context));

    public static void Error(string message, object? context = null, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Write(new LogEntry(LogLevel.Error, message, LocationOf(file, line), context));

    /// <summary>Logs why a callback failed, and whose it was.</summary>
    public static void Exception(Exception exception, object? context = null) =>
        Write(
            new LogEntry(
                LogLevel.Exception,
                $"{(context is null ? "" : $"{context}: ")}{exception.GetType().Name}: {exception.Message}",
                exception.StackTrace ?? "",
                context
            )
        );

    private static string LocationOf(string file, int line) => $"   at {Path.GetFileName(file)}:{line}";

    private static void Write(LogEntry entry)
    {
        if (_isTelling)
            return;
        _isTelling = true;
        try
        {
            Written.Raise(entry);
        }
        finally
        {
            _isTelling = false;
        }
    }
}
