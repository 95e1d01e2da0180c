namespace Quennarvolt.Game.Services.Analytics;

/// <summary>How somebody who measures hears of the data that belongs to all events, such as what the player has spent.</summary>
public enum GlobalDataHandling
{
    /// <summary>With each event.</summary>
    None,

    /// <summary>Whenever a value changes.</summary>
    SetOne,

    /// <summary>All of it at the beginning, and before each event.</summary>
    SetAll,

    /// <summary>It looks for itself.</summary>
    Request,
}

/// <summary>Somebody who measures what happens in the game.</summary>
public interface IAnalyticsSystem
{
    /// <summary>For developers.</summary>
    string Name { get; }

    GlobalDataHandling GlobalDataHandling { get; }

    /// <param name="onComplete">What happens until then is told afterwards.</param>
    void Initialise(Action onComplete) => onComplete();

    /// <param name="value">None: there is no such value any more.</param>
    void SetGlobalData(string key, object? value) { }

    void SetAllGlobalData(IReadOnlyDictionary<string, object> data) { }

    /// <returns>False when it can't make anything of it.</returns>
    bool CustomEvent(RecordedEvent happened);
}
