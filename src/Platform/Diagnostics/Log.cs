namespace Quennarvolt.Platform.Diagnostics;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

public readonly record struct LogEntry(LogLevel Level, string Message, string StackTrace, object? Context);

/// <summary>The program's log. Listeners may run on any thread; a listener's own messages don't reach listeners.</summary>
public static class Log
{
    [ThreadStatic]
    private static bool _isTelling;

    public static event Action<LogEntry>? Written;

    public static void Info(string message, object? context = null) => Write(new LogEntry(LogLevel.Info, message, "", context));

    public static void Warning(string message, object? context = null) =>
        Write(new LogEntry(LogLevel.Warning, message, "", context));

    public static void Error(string message, object? context = null) =>
        Write(new LogEntry(LogLevel.Error, message, "", context));

    /// <summary>For a callback that failed: names who ran it and says why.</summary>
    public static void Exception(Exception exception, object? context = null) =>
        Write(
            new LogEntry(
                LogLevel.Error,
                $"{(context is null ? "" : $"{context}: ")}{exception.GetType().Name}: {exception.Message}",
                exception.StackTrace ?? "",
                context
            )
        );

    static Log() => Objects.StaticState.OnReset(() => Written = null);

    private static void Write(LogEntry entry)
    {
        if (_isTelling)
            return;
        _isTelling = true;
        try
        {
            Written?.Invoke(entry);
        }
        finally
        {
            _isTelling = false;
        }
    }
}
