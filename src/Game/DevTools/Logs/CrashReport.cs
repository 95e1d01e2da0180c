/*
 * Remembers log messages in a ring of characters from construction until `Dispose`, and writes
 * them to a text file when an exception goes unhandled. Version, UTC time and reason come first,
 * then the remembered lines from the oldest on. One lock covers both remembering and writing,
 * because either may happen on any thread.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>
/// Writes a file into the data folder when the game crashes, with the reason and the log before it. Players can send it.
/// </summary>
public sealed class CrashReport : IDisposable
{
    /// <summary>
    /// 1 &lt;&lt; 14 gives 16384 characters, shared by texts and entry heads; the oldest entries
    /// make room for new ones.
    /// </summary>
    private const int SizeBits = 14;

    private readonly LogBuffer _lastLines = new(SizeBits, hasTimeStamps: true);
    private readonly Lock _guard = new();

    public CrashReport()
    {
        Log.Written += Remember;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    public static string FilePath => Path.Combine(Folders.Data, "CrashReport.txt");

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        Log.Written -= Remember;
    }

    internal void Write(object reason)
    {
        lock (_guard)
            ForgivingFiles.WriteTextFile(FilePath, $"{Application.Version}, {DateTime.UtcNow:u}\n{reason}\n\n{_lastLines}");
    }

    private void WriteCrash(object sender, UnhandledExceptionEventArgs crash) => Write(crash.ExceptionObject);

    private void Remember(LogEntry entry)
    {
        lock (_guard)
            switch (entry.Level)
            {
                case LogLevel.Info:
                    _lastLines.Log(entry.Message);
                    break;
                case LogLevel.Warning:
                    _lastLines.LogWarning(entry.Message);
                    break;
                // Takes in each level besides the two above, `Exception` among them. The stack
                // trace isn't kept.
                default:
                    _lastLines.LogError(entry.Message);
                    break;
            }
    }
}
