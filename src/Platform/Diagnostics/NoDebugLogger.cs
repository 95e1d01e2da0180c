/*
 * Drops messages of each level in empty bodies, so nothing reaches the listeners of Log.Written;
 * calls stay in release builds, and their arguments are still evaluated.
 */
namespace Quennarvolt.Platform.Diagnostics;

/// <summary>Takes messages that nobody wants to read.</summary>
public static class NoDebugLogger
{
    public static void Log(string message) { }

    public static void Log(string message, object? context) { }

    public static void LogWarning(string message) { }

    public static void LogWarning(string message, object? context) { }

    public static void LogError(string message) { }

    public static void LogError(string message, object? context) { }
}
