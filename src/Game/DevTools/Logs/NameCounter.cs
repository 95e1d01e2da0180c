using Quennarvolt.Game.Services.Analytics;

namespace Quennarvolt.Game.DevTools.Logs;

/// <summary>Stands for a service that does nothing but count the names of events.</summary>
public sealed class NameCounter : IAnalyticsSystem
{
    private readonly SortedDictionary<string, int> _counts = [];

    public string Name => "Made-up counter";

    public GlobalDataHandling GlobalDataHandling => GlobalDataHandling.Request;

    public IReadOnlyDictionary<string, int> Counts => _counts;

    public bool CustomEvent(RecordedEvent happened)
    {
        foreach (string name in happened.CountedNames)
            _counts[name] = _counts.GetValueOrDefault(name) + 1;
        return true;
    }
}
