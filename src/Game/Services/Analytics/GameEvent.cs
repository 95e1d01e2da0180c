using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Analytics;

/// <summary>
/// Something that happens in the game and that its makers would like to know about. Each kind is a record of its own, whose
/// properties are sent with it.
/// </summary>
public abstract record GameEvent
{
    /// <summary>The event's name in the statistics.</summary>
    internal virtual string Name => GetType().Name;

    /// <summary>The event's names for services that do nothing but count names, each in its parts. None: the same name as everywhere.</summary>
    internal virtual string[][] CountedAs => [];

    internal IEnumerable<KeyValuePair<string, object?>> Values =>
        GetType().GetProperties().Select(property => KeyValuePair.Create(property.Name, property.GetValue(this)));
}

/// <param name="GameTime">Seconds that the player had played in all.</param>
/// <param name="ConfigId">The configuration that the game was tuned with. Null before that is settled.</param>
public sealed record RecordedEvent(GameEvent Event, DateTime Time, float GameTime, string? ConfigId)
{
    /// <summary>Services that count names take no longer parts.</summary>
    private const int LongestPart = 16;

    /// <summary>Where the player has come from. Empty as long as no service has told it.</summary>
    public string UserType { get; init; } = "";

    /// <summary>Data that belongs to all events, for systems that want it with each.</summary>
    public IReadOnlyDictionary<string, object> GlobalData { get; init; } = new Dictionary<string, object>();

    /// <summary>All values that are sent. Data that belongs to all events replaces any other value of the same name.</summary>
    public IEnumerable<KeyValuePair<string, object?>> Values =>
        [
            .. OwnValues.Where(value => !GlobalData.ContainsKey(value.Key)),
            .. GlobalData.Select(static value => new KeyValuePair<string, object?>(value.Key, value.Value)),
        ];

    /// <summary>For services that do nothing but count names, such as "ShipUnlocked:Number:12".</summary>
    public IEnumerable<string> CountedNames => Event.CountedAs is [] ? [Event.Name] : Event.CountedAs.Select(JoinParts);

    private IEnumerable<KeyValuePair<string, object?>> OwnValues =>
        [.. Event.Values, new("gameTime", GameTime), new("userType", UserType), new("configID", ConfigId)];

    private static string JoinParts(string[] parts) => string.Join(':', parts.Select(SafeTexts.MakeSafeIdStr).Select(CutPart));

    private static string CutPart(string part)
    {
        if (part.Length <= LongestPart)
            return part;
        Log.Error($"[{nameof(RecordedEvent)}] The part of a counted name is too long: {part}");
        return part[..LongestPart];
    }
}
