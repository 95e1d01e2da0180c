namespace Quennarvolt.Game.Services.Analytics;

/// <summary>
/// Something that happens in the game and that its makers would like to know about. Each kind is a record of its own, and
/// the record's properties are the values that are told with it.
/// </summary>
public abstract record GameEvent
{
    /// <summary>For whoever reads the statistics.</summary>
    internal virtual string Name => GetType().Name;

    internal IEnumerable<KeyValuePair<string, object?>> Values =>
        GetType().GetProperties().Select(property => KeyValuePair.Create(property.Name, property.GetValue(this)));
}

/// <param name="GameTime">Seconds that the player had played by then, in all.</param>
/// <param name="ConfigId">What the game was tuned with; none before that is settled.</param>
public sealed record RecordedEvent(GameEvent Event, DateTime Time, float GameTime, string? ConfigId)
{
    /// <summary>For those who want it with each event.</summary>
    public IReadOnlyDictionary<string, object> GlobalData { get; init; } = new Dictionary<string, object>();

    /// <summary>All that is told. What belongs to all events counts more than a value of the same name.</summary>
    public IEnumerable<KeyValuePair<string, object?>> Values =>
        [
            .. Event.Values.Where(value => !GlobalData.ContainsKey(value.Key)),
            new("gameTime", GameTime),
            new("configID", ConfigId),
            .. GlobalData.Select(static value => new KeyValuePair<string, object?>(value.Key, value.Value)),
        ];
}
