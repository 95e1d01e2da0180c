namespace Quennarvolt.Game.Services.Analytics;

/// <summary>
/// Something that happens in the game and that its makers would like to know about. Each kind is a record of its own, whose
/// properties are sent with it.
/// </summary>
public abstract record GameEvent
{
    /// <summary>The event's name in the statistics.</summary>
    internal virtual string Name => GetType().Name;

    internal IEnumerable<KeyValuePair<string, object?>> Values =>
        GetType().GetProperties().Select(property => KeyValuePair.Create(property.Name, property.GetValue(this)));
}

/// <param name="GameTime">Seconds that the player had played in all.</param>
/// <param name="ConfigId">The configuration that the game was tuned with. Null before that is settled.</param>
public sealed record RecordedEvent(GameEvent Event, DateTime Time, float GameTime, string? ConfigId)
{
    /// <summary>Data that belongs to all events, for systems that want it with each.</summary>
    public IReadOnlyDictionary<string, object> GlobalData { get; init; } = new Dictionary<string, object>();

    /// <summary>All values that are sent. Data that belongs to all events replaces an event's value of the same name.</summary>
    public IEnumerable<KeyValuePair<string, object?>> Values =>
        [
            .. Event.Values.Where(value => !GlobalData.ContainsKey(value.Key)),
            new("gameTime", GameTime),
            new("configID", ConfigId),
            .. GlobalData.Select(static value => new KeyValuePair<string, object?>(value.Key, value.Value)),
        ];
}
