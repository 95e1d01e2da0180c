using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// The preference store with a memory for types: what is written through here is recorded by its kind, so that
/// everything can be exported as one typed document and imported elsewhere.
/// </summary>
public static class PlayerPrefsFacade
{
    private const string LogTag = "[PlayerPrefsFacade] ";
    private const string KeyDataKey = "ppkd";
    private const string UnknownKind = "NULL";
    private const string DumpFileName = "PlayerPrefsOutput.txt";

    private static OrderedDictionary<string, ValueKind?>? _keyData;

    static PlayerPrefsFacade() => StaticState.OnReset(() => _keyData = null);

    public static string DumpPath => Path.Combine(Application.DataFolder, DumpFileName);

    private static OrderedDictionary<string, ValueKind?> KeyData =>
        _keyData ??= ReadKeyData(Preferences.GetString(KeyDataKey)) ?? [];

    public static bool HasKey(string key) => Preferences.Has(key);

    /// <summary>Writes everything to the disk.</summary>
    public static void Save() => Preferences.Save();

    public static string GetString(string key, string defaultValue = "") => Preferences.GetString(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Preferences.GetFloat(key, defaultValue);

    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static bool GetBool(string key, bool defaultValue = false) => PlayerPrefsUtils.GetBool(key, defaultValue);

    public static long GetLong(string key, long defaultValue = 0) => PlayerPrefsUtils.GetLong(key, defaultValue);

    public static ulong GetULong(string key, ulong defaultValue = 0) => PlayerPrefsUtils.GetULong(key, defaultValue);

    public static double GetDouble(string key, double defaultValue = 0) => PlayerPrefsUtils.GetDouble(key, defaultValue);

    public static DateTime GetDateTime(string key, DateTime defaultValue = default) => PlayerPrefsUtils.GetDateTime(key, defaultValue);

    public static void SetString(string key, string value) => Set(key, ValueKind.Text, value);

    public static void SetFloat(string key, float value) => Set(key, ValueKind.Float, value);

    public static void SetInt(string key, int value) => Set(key, ValueKind.Int, value);

    public static void SetBool(string key, bool value) => Set(key, ValueKind.Bool, value);

    public static void SetLong(string key, long value) => Set(key, ValueKind.Long, value);

    public static void SetULong(string key, ulong value) => Set(key, ValueKind.ULong, value);

    public static void SetDouble(string key, double value) => Set(key, ValueKind.Double, value);

    public static void SetDateTime(string key, DateTime value) => Set(key, ValueKind.Moment, value);

    /// <summary>Stores the day without its time.</summary>
    public static void SetDate(string key, DateTime value) => Set(key, ValueKind.Date, value);

    public static void Set<T>(string key, ValueKind<T> kind, T value)
    {
        kind.Set(key, value);
        // The records of players have no kind for unsigned numbers.
        Record(key, kind == ValueKind.ULong ? ValueKind.Long : kind);
    }

    public static void DeleteKey(string key)
    {
        // The record has to be read first, as it may be what is deleted.
        bool wasRecorded = KeyData.Remove(key);
        Preferences.Delete(key);
        if (wasRecorded)
            WriteKeyData();
    }

    /// <summary>Deletes everything in the store, recorded or not.</summary>
    public static void DeleteAll()
    {
        bool hasRecord = KeyData.Count > 0;
        Preferences.DeleteAll();
        KeyData.Clear();
        if (hasRecord)
            WriteKeyData();
    }

    /// <summary>Writes all recorded values, and the record itself, as one JSON object.</summary>
    public static string SerializePlayerPrefs(bool pretty = false) =>
        JsonEditing.ToJson(
            writer =>
            {
                writer.WriteStartObject();
                foreach (var (key, kind) in KeyData)
                    kind?.Export(writer, key);
                writer.WriteEndObject();
            },
            pretty
        );

    /// <summary>Sets every value that the document records. Values that are missing there, or of another kind, are logged.</summary>
    public static void DeserializePlayerPrefs(string text)
    {
        if (JsonLookups.LoadJson(text) is not { } data)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Failed to load json string: {text}");
            return;
        }
        if (data is not JsonObject)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Unexpected json structure: {text}");
            return;
        }
        string record = data.TryGetString(KeyDataKey, "");
        if (record.Length == 0)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Missing key data: {text}");
            return;
        }
        if (ReadKeyData(record) is not { } keyData)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Failed to deserialize key data: {record}");
            return;
        }
        _keyData = keyData;
        foreach (var (key, kind) in keyData.ToArray())
            if (kind?.TryImport(data.TryGet(key), key) == false)
                Log.Error(
                    kind == ValueKind.Moment && data.TryGet(key, JsonKind.String) is { } moment
                        ? $"{LogTag}DeserializePlayerPrefs: Failed to read string as DateTime: {key}, {moment}"
                        : $"{LogTag}DeserializePlayerPrefs: Failed to read key as: {key}, {kind}"
                );
    }

    /// <summary>Writes the export as UTF-8. The stream stays open.</summary>
    public static void SerializeToStream(Stream stream)
    {
        using var writer = new StreamWriter(stream, leaveOpen: true);
        writer.Write(SerializePlayerPrefs());
    }

    /// <inheritdoc cref="DeserializePlayerPrefs"/>
    public static void DeserializeFromStream(Stream stream)
    {
        using var reader = new StreamReader(stream, leaveOpen: true);
        DeserializePlayerPrefs(reader.ReadToEnd());
    }

    public static void DebugLogPlayerPrefs()
    {
        Log.Info($"{LogTag}Player prefs:");
        Log.Info(SerializePlayerPrefs(pretty: true));
    }

    /// <summary>Writes the export next to the player's data, for people to read.</summary>
    public static void DebugDumpPlayerPrefs()
    {
        string step = $"create directory '{Application.DataFolder}'";
        try
        {
            Directory.CreateDirectory(Application.DataFolder);
            Log.Info($"{LogTag}Dumping player prefs to '{DumpPath}'");
            step = $"write file '{DumpPath}'";
            File.WriteAllText(DumpPath, SerializePlayerPrefs(pretty: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{LogTag}Can not dump player prefs: failed to {step}: {exception.Message}");
        }
    }

    private static void Record(string key, ValueKind kind)
    {
        if (KeyData.TryGetValue(key, out var known) && known?.Name == kind.Name)
            return;
        KeyData[key] = kind.Recorded;
        WriteKeyData();
    }

    /// <summary>The record is a preference like any other and so names itself.</summary>
    private static void WriteKeyData() =>
        SetString(
            KeyDataKey,
            JsonEditing.ToJson(writer =>
            {
                writer.WriteStartObject();
                foreach (var (key, kind) in KeyData)
                    writer.WriteString(key, kind?.ToString() ?? UnknownKind);
                writer.WriteEndObject();
            })
        );

    /// <summary>Null if there is no record or, with a line in the log, if it is damaged.</summary>
    private static OrderedDictionary<string, ValueKind?>? ReadKeyData(string text)
    {
        if (text.Length == 0)
            return null;
        var json = JsonLookups.LoadJson(text);
        if (json is not JsonObject record)
        {
            Log.Error(
                LogTag
                    + (json is null
                        ? $"Can not deserialize key data: failed to load json string: {text}"
                        : $"Can not deserialize key data: unexpected json type: type={json.GetKind()}, json={text}")
            );
            return null;
        }
        var keyData = new OrderedDictionary<string, ValueKind?>();
        foreach (var (key, value) in record)
            if (value.TryGetStringValue(out string kind))
                keyData[key] = ValueKind.Find(kind);
        return keyData;
    }

    /// <summary>Save data in the preference store, with a record of all its keys.</summary>
    public sealed class SaveDataHandler : SaveDataBackendPlayerPrefs
    {
        public override string Id => nameof(PlayerPrefsFacade);

        /// <summary>Moments in save data are recorded as texts.</summary>
        public override void Set<T>(string key, ValueKind<T> kind, T value)
        {
            if (kind is ValueKind<DateTime>)
                SetString(key, kind.ToText(value));
            else
                PlayerPrefsFacade.Set(key, kind, value);
        }

        public override void DeleteKey(string key) => PlayerPrefsFacade.DeleteKey(key);
    }
}
