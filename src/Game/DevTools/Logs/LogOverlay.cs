/*
 * Shows a filtered tail of `LogData`, working on a copy of its lines. Log threads just raise a
 * flag through `MarkChanged`; the next update takes a new copy and redraws `Content`. `Data` and
 * `Content` have to be set before the component starts.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>Shows the last lines of the log that have at least a certain level.</summary>
public sealed class LogOverlay : Component
{
    public const int LineCount = 15;

    [RuntimeState]
    public LogData Data = null!;

    /// <summary>Draws <see cref="Lines"/>.</summary>
    public DrawnElement Content = null!;

    private LogLine[] _all = [];

    /// <summary>Set by any thread that writes to the log, and when lines go.</summary>
    private volatile bool _hasChanged = true;

    public LogLevel Least { get; private set; }

    /// <summary>
    /// Filters before it takes the last 15, so a flood of lower entries can't push out the lines
    /// that count. It is evaluated anew each time somebody enumerates it.
    /// </summary>
    public IEnumerable<LogLine> Lines => _all.Where(line => line.Entry.Level >= Least).TakeLast(LineCount);

    public int CountOf(LogLevel level) => _all.Count(line => line.Entry.Level == level);

    public void Choose(LogLevel least)
    {
        Least = least;
        Content.Redraw();
    }

    public void TogglePause()
    {
        Data.IsPaused = !Data.IsPaused;
        Content.Redraw();
    }

    /// <summary>Writes all lines of that level into a file.</summary>
    public void Save()
    {
        // Uses the whole current copy from `Least` upwards, not just the 15 lines on view.
        string file = Path.Combine(Folders.Data, $"log-{DateTime.Now:yyyy-MM-dd_HH.mm.ss}.txt");
        if (ForgivingFiles.WriteTextFile(file, _all.Where(line => line.Entry.Level >= Least).Select(static line => $"{line}")))
            Log.Info($"[{nameof(LogOverlay)}] The log is in {ForgivingFiles.AddLocalFileUrlScheme(file)}");
    }

    protected override void OnStart()
    {
        Data.LineAdded += MarkChanged;
        Data.LineRemoved += MarkChanged;
    }

    /// <summary>
    /// Pausing stops `Data` from keeping lines at all, so a pause must not outlast the overlay that
    /// shows it.
    /// </summary>
    protected override void OnDisabled() => Data.IsPaused = false;

    protected override void OnDestroyed()
    {
        Data.LineAdded -= MarkChanged;
        Data.LineRemoved -= MarkChanged;
    }

    protected override void OnUpdate()
    {
        if (!_hasChanged)
            return;
        // Lowered before the copy is taken: a line that arrives meanwhile raises it again and is
        // picked up by the next update. The other way round, that change could be lost.
        _hasChanged = false;
        _all = Data.Lines;
        Content.Redraw();
    }

    private void MarkChanged(LogLine line) => _hasChanged = true;
}
