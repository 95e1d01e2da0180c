using System.Globalization;
using System.Numerics;
using System.Text.Json;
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
    private const string DumpFileName = "PlayerPrefsOutput.txt";

    private static OrderedDictionary<string, ValueType>? _keyData;

    static PlayerPrefsFacade() => StaticState.OnReset(() => _keyData = null);

    /// <summary>The names stand in the records of players.</summary>
    public enum ValueType
    {
        NULL,
        STRING,
        FLOAT,
        INT,
        BOOL,
        LONG,
        DOUBLE,
        DATE_TIME,
        ULONG,
    }

    private static OrderedDictionary<string, ValueType> KeyData =>
        _keyData ??= ReadKeyData(Preferences.GetString(KeyDataKey)) ?? [];

    public static string GetString(string key, string defaultValue = "") => Preferences.GetString(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0) => Preferences.GetFloat(key, defaultValue);

    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static bool GetBool(string key, bool defaultValue = false) => PlayerPrefsUtils.GetBool(key, defaultValue);

    public static long GetLong(string key, long defaultValue = 0) => PlayerPrefsUtils.GetLong(key, defaultValue);

    public static double GetDouble(string key, double defaultValue = 0) => PlayerPrefsUtils.GetDouble(key, defaultValue);

    public static DateTime GetDateTime(string key, DateTime defaultValue = default) => PlayerPrefsUtils.GetDateTime(key, defaultValue);

    public static void SetString(string key, string value) => Write(key, ValueType.STRING, value, Preferences.SetString);

    public static void SetFloat(string key, float value) => Write(key, ValueType.FLOAT, value, Preferences.SetFloat);

    public static void SetInt(string key, int value) => Write(key, ValueType.INT, value, Preferences.SetInt);

    public static void SetBool(string key, bool value) => Write(key, ValueType.BOOL, value, PlayerPrefsUtils.SetBool);

    public static void SetLong(string key, long value) => Write(key, ValueType.LONG, value, PlayerPrefsUtils.SetLong);

    public static void SetULong(string key, ulong value) => Write(key, ValueType.LONG, value, PlayerPrefsUtils.SetULong);

    public static void SetDouble(string key, double value) => Write(key, ValueType.DOUBLE, value, PlayerPrefsUtils.SetDouble);

    public static void SetDateTime(string key, DateTime value) => Write(key, ValueType.DATE_TIME, value, PlayerPrefsUtils.SetDateTime);

    public static void DeleteKey(string key)
    {
        Preferences.Delete(key);
        if (KeyData.Remove(key))
            WriteKeyData();
    }

    /// <summary>Everything in the store, recorded or not.</summary>
    public static void DeleteAll()
    {
        bool hasRecord = KeyData.Count > 0;
        Preferences.DeleteAll();
        KeyData.Clear();
        if (hasRecord)
            WriteKeyData();
    }

    /// <summary>All recorded values, and the record itself, as one JSON object.</summary>
    public static string SerializePlayerPrefs(bool pretty = false) =>
        JsonEditing.ToJson(
            writer =>
            {
                writer.WriteStartObject();
                foreach (var (key, type) in KeyData)
                    Export(writer, key, type);
                writer.WriteEndObject();
            },
            pretty
        );

    /// <summary>Takes over every value that the document records. Those that it lacks, or has as another kind, are logged.</summary>
    public static void DeserializePlayerPrefs(string text)
    {
        var data = JsonLookups.LoadJson(text);
        if (ReadKeyData(data.TryGetString(KeyDataKey, "")) is not { } keyData)
        {
            Log.Error($"{LogTag}DeserializePlayerPrefs: Missing key data: {text}");
            return;
        }
        _keyData = keyData;
        foreach (var (key, type) in keyData.ToArray())
            if (type is not (ValueType.NULL or ValueType.ULONG) && !TryImport(data.TryGet(key), key, type))
                Log.Error($"{LogTag}DeserializePlayerPrefs: Failed to read key as: {key}, {type}");
    }

    /// <summary>Writes the export next to the player's data, for people to read.</summary>
    public static void DebugDumpPlayerPrefs()
    {
        string path = Path.Combine(Application.DataFolder, DumpFileName);
        Log.Info($"{LogTag}Dumping player prefs to '{path}'");
        try
        {
            File.WriteAllText(path, SerializePlayerPrefs(pretty: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{LogTag}{exception.Message}");
        }
    }

    private static void Write<T>(string key, ValueType type, T value, Action<string, T> write)
    {
        write(key, value);
        Record(key, type);
    }

    private static void Export(Utf8JsonWriter writer, string key, ValueType type)
    {
        switch (type)
        {
            case ValueType.STRING:
                writer.WriteString(key, GetString(key));
                break;
            case ValueType.FLOAT:
                ExportDecimal(writer, key, GetFloat(key));
                break;
            case ValueType.INT:
                writer.WriteNumber(key, GetInt(key));
                break;
            case ValueType.BOOL:
                writer.WriteBoolean(key, GetBool(key));
                break;
            case ValueType.LONG:
                writer.WriteNumber(key, GetLong(key));
                break;
            case ValueType.DOUBLE:
                ExportDecimal(writer, key, GetDouble(key));
                break;
            case ValueType.DATE_TIME:
                writer.WriteString(key, StoredText.Of(GetDateTime(key)));
                break;
        }
    }

    /// <summary>An endless one as text.</summary>
    private static void ExportDecimal<T>(Utf8JsonWriter writer, string key, T value)
        where T : INumber<T>
    {
        string text = value.ToString(null, CultureInfo.InvariantCulture);
        writer.WritePropertyName(key);
        if (T.IsFinite(value))
            writer.WriteRawValue(text);
        else
            writer.WriteStringValue(text);
    }

    private static bool TryImport(JsonNode? value, string key, ValueType type)
    {
        switch (type)
        {
            case ValueType.STRING when value.TryGetStringValue(out string text):
                SetString(key, text);
                return true;
            case ValueType.FLOAT when value.TryGetFloatValue(out float number, allowString: true):
                SetFloat(key, number);
                return true;
            case ValueType.INT when value.TryGetIntValue(out int number, allowDouble: true):
                SetInt(key, number);
                return true;
            case ValueType.BOOL when value.TryGetBoolValue(out bool isOn):
                SetBool(key, isOn);
                return true;
            case ValueType.LONG when value.TryGetLongValue(out long number, allowDouble: true):
                SetLong(key, number);
                return true;
            case ValueType.DOUBLE when value.TryGetDoubleValue(out double number, allowString: true):
                SetDouble(key, number);
                return true;
            case ValueType.DATE_TIME when value.TryGetStringValue(out string text) && StoredText.TryRead(text, out var moment):
                SetDateTime(key, moment);
                return true;
            default:
                return false;
        }
    }

    private static void Record(string key, ValueType type)
    {
        if (KeyData.TryGetValue(key, out var known) && known == type)
            return;
        KeyData[key] = type;
        WriteKeyData();
    }

    /// <summary>The record is a preference like any other and so names itself.</summary>
    private static void WriteKeyData() =>
        SetString(
            KeyDataKey,
            JsonEditing.ToJson(writer =>
            {
                writer.WriteStartObject();
                foreach (var (key, type) in KeyData)
                    writer.WriteValue(key, type);
                writer.WriteEndObject();
            })
        );

    /// <summary>None for no record and, with a line in the log, for a damaged one.</summary>
    private static OrderedDictionary<string, ValueType>? ReadKeyData(string text)
    {
        if (text.Length == 0)
            return null;
        if (JsonLookups.LoadJson(text) is not JsonObject record)
        {
            Log.Error($"{LogTag}Can not deserialize key data: failed to load json string: {text}");
            return null;
        }
        var keyData = new OrderedDictionary<string, ValueType>();
        foreach (var (key, name) in record)
            keyData[key] = Enum.TryParse<ValueType>(name?.ToString(), out var type) ? type : ValueType.NULL;
        return keyData;
    }

    /// <summary>Save data in the store, with all its keys recorded.</summary>
    public sealed class SaveDataHandler : SaveDataBackendPlayerPrefs
    {
        public override void SetBool(string key, bool value) => PlayerPrefsFacade.SetBool(key, value);

        public override void SetInt(string key, int value) => PlayerPrefsFacade.SetInt(key, value);

        public override void SetLong(string key, long value) => PlayerPrefsFacade.SetLong(key, value);

        public override void SetULong(string key, ulong value) => PlayerPrefsFacade.SetULong(key, value);

        public override void SetFloat(string key, float value) => PlayerPrefsFacade.SetFloat(key, value);

        public override void SetDouble(string key, double value) => PlayerPrefsFacade.SetDouble(key, value);

        public override void SetString(string key, string value) => PlayerPrefsFacade.SetString(key, value);

        public override void DeleteKey(string key) => PlayerPrefsFacade.DeleteKey(key);
    }
}
