using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>
/// Writes the log into a file of the data folder, anew at each start. If the game crashes, nothing is lost, and the crash is the
/// last entry.
/// </summary>
public sealed class DebugLogSerializer : IDisposable
{
    private readonly TextWriter _file;

    public DebugLogSerializer()
    {
        Directory.CreateDirectory(Application.DataFolder);
        _file = TextWriter.Synchronized(new StreamWriter(FilePath) { AutoFlush = true });
        Log.Written += Write;
        Application.PauseChanged += WritePause;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    public static string FilePath => Path.Combine(Application.DataFolder, "DebugLog.txt");

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        Application.PauseChanged -= WritePause;
        Log.Written -= Write;
        _file.WriteLine("External Message Handler destroyed [OnApplicationQuit]");
        _file.Dispose();
    }

    private void Write(LogEntry line) =>
        _file.WriteLine($"{line.Level}: {line.Message}{(line.StackTrace.Length > 0 ? Environment.NewLine : "")}{line.StackTrace}");

    private void WritePause(bool isPaused)
    {
        if (isPaused)
            _file.WriteLine("Application was paused!");
    }

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) => _file.WriteLine($"Crash: {crash.ExceptionObject}");
}
