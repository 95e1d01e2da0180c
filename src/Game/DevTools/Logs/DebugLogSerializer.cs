using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>Writes the log into a file of the data folder, anew at each start. A crash loses nothing of it.</summary>
public sealed class DebugLogSerializer : IDisposable
{
    private readonly TextWriter _file;

    public DebugLogSerializer()
    {
        Directory.CreateDirectory(Application.DataFolder);
        _file = TextWriter.Synchronized(new StreamWriter(FilePath) { AutoFlush = true });
        Log.Written += Write;
    }

    public static string FilePath => Path.Combine(Application.DataFolder, "DebugLog.txt");

    public void Dispose()
    {
        Log.Written -= Write;
        _file.Dispose();
    }

    private void Write(LogEntry line) =>
        _file.WriteLine($"{line.Level}: {line.Message}{(line.StackTrace.Length > 0 ? Environment.NewLine : "")}{line.StackTrace}");
}
