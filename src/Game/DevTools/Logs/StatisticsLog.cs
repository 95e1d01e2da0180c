/*
 * Turns each recorded event into one text, with local time and name on the first line and each
 * value that isn't null on a line of its own. The texts stay in memory, newest first, for `Lines`
 * to hand out.
 */
using System.Globalization;
using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>Keeps the events that are sent as statistics, so that developers can read them.</summary>
public sealed class StatisticsLog : IAnalyticsSystem
{
    private const int MostLines = 30;

    private readonly List<string> _lines = [];

    public string Name => "Developers' log";

    public GlobalDataHandling GlobalDataHandling => GlobalDataHandling.Request;

    /// <summary>Begins with the latest.</summary>
    public IReadOnlyList<string> Lines => _lines;

    public bool CustomEvent(RecordedEvent happened)
    {
        var values = happened
            .Event.Values.Where(static value => value.Value is not null)
            .Select(static value => $"\n{value.Key} {value.Value}");
        _lines.Insert(
            0,
            string.Create(
                CultureInfo.InvariantCulture,
                $"{happened.Time.ToLocalTime():HH:mm:ss} {happened.Event.Name}{string.Concat(values)}"
            )
        );
        // One event adds one text, so removing one is enough: at 31 texts, index 30 is the oldest.
        if (_lines.Count > MostLines)
            _lines.RemoveAt(MostLines);
        return true;
    }
}
