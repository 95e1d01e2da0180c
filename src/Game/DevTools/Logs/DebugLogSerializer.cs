using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>
/// Writes the log into a file of the data folder, anew at each start. If the game crashes, nothing is lost, and the crash is the
/// last entry. The log of the run before is kept beside it.
/// </summary>
public sealed class DebugLogSerializer : Component
{
    private const string LogTag = "[DebugLogSerializer] ";

    /// <summary>Messages come from any thread.</summary>
    private readonly Lock _guard = new();

    private StreamWriter? _file;

    public static string FilePath => Path.Combine(Folders.Data, "DebugLog.txt");

    private static string PathBefore => Path.Combine(Folders.Data, "DebugLogBefore.txt");

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        Log.Info($"{LogTag}Log file path: {FilePath}");
        ForgivingFiles.EnsureContainingDirectoryExists(FilePath);
        ForgivingFiles.SafeDeleteFile(PathBefore);
        ForgivingFiles.SafeMoveFile(FilePath, PathBefore);
        _file = new StreamWriter(FilePath) { AutoFlush = true, NewLine = "\r\n" };
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    protected override void OnApplicationFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            Write("Application was paused!");
    }

    protected override void OnApplicationQuitting() => Finish("OnApplicationQuit");

    protected override void OnDestroyed()
    {
        Finish("OnDestroy");
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        Log.Written -= Write;
    }

    private void Finish(string reason)
    {
        lock (_guard)
        {
            Write($"External Message Handler destroyed [{reason}]");
            _file?.Dispose();
            _file = null;
        }
    }

    private void Write(LogEntry entry)
    {
        Write(entry.Message, FirstLine(entry.StackTrace));
        if (entry.Level == LogLevel.Exception)
            Write("Exception detected! Flushing log file!");
    }

    /// <summary>Writes a record, which ends with an empty line.</summary>
    /// <param name="place">Where the message comes from.</param>
    private void Write(string message, string place = "")
    {
        lock (_guard)
        {
            _file?.WriteLine(message);
            if (place.Length > 0)
                _file?.WriteLine(place);
            _file?.WriteLine();
        }
    }

    private static string FirstLine(string text) => text.Split('\n')[0].TrimEnd('\r');

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) => Write($"Crash: {crash.ExceptionObject}");
}
