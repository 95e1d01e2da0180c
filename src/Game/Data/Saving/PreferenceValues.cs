using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>The preferences as a store of values of all kinds.</summary>
public sealed partial class PreferenceValues : IStoredValues
{
    private const string LogTag = "[PlayerPrefsFacade] ";
    private const string RecordKey = "ppkd";

    private static KeyRecord? _record;

    private readonly bool _areRecorded;

    static PreferenceValues() =>
        StaticState.OnReset(static () => (_record, Recorded, Unrecorded) = (null, new(areRecorded: true), new(areRecorded: false)));

    private PreferenceValues(bool areRecorded) => _areRecorded = areRecorded;

    /// <summary>Remembers the kind of each value that is set here, so that all of them can be exported.</summary>
    public static PreferenceValues Recorded { get; private set; } = new(areRecorded: true);

    /// <summary>Leaves no record, for values that no export needs.</summary>
    public static PreferenceValues Unrecorded { get; private set; } = new(areRecorded: false);

    public string Id => _areRecorded ? "PlayerPrefsFacade" : "PlayerPrefs";

    private static KeyRecord Record => _record ??= ReadRecord(Preferences.GetString(RecordKey)) ?? NewRecord();

    public bool HasKey(string key) => Preferences.Has(key);

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) => kind.Get(key, defaultValue);

    public void Set<T>(string key, ValueKind<T> kind, T value)
    {
        kind.Set(key, value);
        // The records of players have no kind for unsigned numbers.
        if (_areRecorded && Record.Put(key, kind == ValueKind.ULong ? ValueKind.Long : kind))
            Record.Write();
    }

    public void DeleteKey(string key)
    {
        // The record has to be read first, as it may be what is deleted.
        bool wasRecorded = _areRecorded && Record.Remove(key);
        Preferences.Delete(key);
        if (wasRecorded)
            Record.Write();
    }

    public void Save() => Preferences.Save();

    private static KeyRecord NewRecord() =>
        new(
            Recorded,
            RecordKey,
            "NULL",
            static kinds =>
                JsonEditing.ToJson(writer =>
                {
                    writer.WriteStartObject();
                    foreach (var (key, kind) in kinds)
                        writer.WriteString(key, kind);
                    writer.WriteEndObject();
                })
        );

    /// <summary>Null if there is no record or, with a line in the log, if it is damaged.</summary>
    private static KeyRecord? ReadRecord(string text)
    {
        if (text.Length == 0)
            return null;
        var json = JsonLookups.LoadJson(text);
        if (json is not JsonObject entries)
        {
            Log.Error(
                LogTag
                    + (
                        json is null
                            ? $"Can not deserialize key data: failed to load json string: {text}"
                            : $"Can not deserialize key data: unexpected json type: type={json.GetKind()}, json={text}"
                    )
            );
            return null;
        }
        var record = NewRecord();
        foreach (var (key, value) in entries)
            if (value.TryGetStringValue(out string kind))
                record[key] = ValueKind.Find(kind);
        return record;
    }
}
