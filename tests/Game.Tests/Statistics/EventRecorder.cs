using System.Globalization;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Statistics;

/// <summary>Writes down all events that the game reports, such as "PlayerLevelUp PlayerNewLevel=5".</summary>
internal sealed class EventRecorder : IAnalyticsSystem
{
    private readonly List<string> _events = [];

    /// <summary>Begins with what happens next.</summary>
    public EventRecorder(HeadlessHost host)
    {
        AnalyticsSystems.Connect(this);
        while (AnalyticsSystems.QueuedEventCount > 0)
            host.Frame();
        _events.Clear();
    }

    public string Name => "Recorder";

    public GlobalDataHandling GlobalDataHandling => GlobalDataHandling.Request;

    /// <summary>Seconds of play at the latest event.</summary>
    public float GameTime { get; private set; }

    /// <summary>Returns the events since the last call.</summary>
    public string[] Take()
    {
        string[] events = [.. _events];
        _events.Clear();
        return events;
    }

    public bool CustomEvent(RecordedEvent happened)
    {
        _events.Add(Write(happened.Event));
        GameTime = happened.GameTime;
        return true;
    }

    private static string Write(GameEvent happened) =>
        string.Join(
            ' ',
            happened
                .Values.Where(value => value.Value is not null)
                .Select(value => string.Create(CultureInfo.InvariantCulture, $"{value.Key}={value.Value}"))
                .Prepend(happened.Name)
        );
}
