namespace Quennarvolt.Game.Services.Analytics;

/// <summary>How a system gets the data that belongs to all events, such as what the player has spent.</summary>
public enum GlobalDataHandling
{
    /// <summary>With each event.</summary>
    None,

    /// <summary>Whenever a value changes.</summary>
    SetOne,

    /// <summary>All of it at the beginning, and before each event.</summary>
    SetAll,

    /// <summary>The system reads it when it needs it.</summary>
    Request,
}

/// <summary>A system that measures what happens in the game.</summary>
public interface IAnalyticsSystem
{
    /// <summary>The name for developers.</summary>
    string Name { get; }

    GlobalDataHandling GlobalDataHandling { get; }

    /// <param name="onComplete">Called when the system is ready. It gets the events of the time before afterwards.</param>
    void Initialise(Action onComplete) => onComplete();

    /// <param name="value">Null: the value was removed.</param>
    void SetGlobalData(string key, object? value) { }

    void SetAllGlobalData(IReadOnlyDictionary<string, object> data) { }

    /// <returns>False when the system can't use the event.</returns>
    bool CustomEvent(RecordedEvent happened);
}
