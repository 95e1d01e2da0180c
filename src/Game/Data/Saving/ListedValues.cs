using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// A group of typed values in a store, with a list of their keys and types next to them; so they can be deleted without all
/// others. In the store, the name of the group comes before their keys.
/// </summary>
public sealed class ListedValues : IStoredValues
{
    private const string LogTag = "[SaveData] ";
    private const string KeyListKey = "SDGKLK";
    private const char TextSeparator = '|';

    private static readonly SeparatedText Entries = new(';');
    private static readonly SeparatedText Entry = new(':');

    private readonly IStoredValues _store;
    private readonly string _prefix;
    private readonly OrderedDictionary<string, ValueType> _types = [];
    private readonly JobCounter _keyListChanges;

    internal ListedValues(IStoredValues store, string name = "")
    {
        _store = store;
        _prefix = name.Length > 0 ? $"{name}_" : "";
        _keyListChanges = new JobCounter(WriteKeyList);
        ReadKeyList();
    }

    /// <summary>Handlers write their state now.</summary>
    public event Action? Saving;

    /// <summary>The names stand in the key lists of players.</summary>
    private enum ValueType
    {
        UNKNOWN,
        INT,
        FLOAT,
        STRING,
        BOOL,
        LONG,
        ULONG,
        DOUBLE,
        DATE_TIME,
    }

    /// <summary>A value that others wrote to the store joins the list.</summary>
    public bool HasKey(string key)
    {
        if (_types.ContainsKey(key))
            return true;
        if (!_store.HasKey(_prefix + key))
            return false;
        List(key, ValueType.UNKNOWN);
        return true;
    }

    public bool GetBool(string key, bool defaultValue) => HasKey(key) ? _store.GetBool(_prefix + key, defaultValue) : defaultValue;

    public int GetInt(string key, int defaultValue) => HasKey(key) ? _store.GetInt(_prefix + key, defaultValue) : defaultValue;

    public long GetLong(string key, long defaultValue) => HasKey(key) ? _store.GetLong(_prefix + key, defaultValue) : defaultValue;

    public ulong GetULong(string key, ulong defaultValue) => HasKey(key) ? _store.GetULong(_prefix + key, defaultValue) : defaultValue;

    public float GetFloat(string key, float defaultValue) => HasKey(key) ? _store.GetFloat(_prefix + key, defaultValue) : defaultValue;

    public double GetDouble(string key, double defaultValue) => HasKey(key) ? _store.GetDouble(_prefix + key, defaultValue) : defaultValue;

    public string GetString(string key, string defaultValue) => HasKey(key) ? _store.GetString(_prefix + key, defaultValue) : defaultValue;

    public DateTime GetDateTime(string key, DateTime defaultValue) => HasKey(key) ? _store.GetDateTime(_prefix + key, defaultValue) : defaultValue;

    public void SetBool(string key, bool value) => Write(key, ValueType.BOOL, value, _store.SetBool);

    public void SetInt(string key, int value) => Write(key, ValueType.INT, value, _store.SetInt);

    public void SetLong(string key, long value) => Write(key, ValueType.LONG, value, _store.SetLong);

    public void SetULong(string key, ulong value) => Write(key, ValueType.ULONG, value, _store.SetULong);

    public void SetFloat(string key, float value) => Write(key, ValueType.FLOAT, value, _store.SetFloat);

    public void SetDouble(string key, double value) => Write(key, ValueType.DOUBLE, value, _store.SetDouble);

    public void SetString(string key, string value) => Write(key, ValueType.STRING, value, _store.SetString);

    public void SetDateTime(string key, DateTime value) => Write(key, ValueType.DATE_TIME, value, _store.SetDateTime);

    public void DeleteKey(string key)
    {
        if (!HasKey(key))
            return;
        _store.DeleteKey(_prefix + key);
        _keyListChanges.BeginJob();
        _types.Remove(key);
        _keyListChanges.EndJob();
    }

    /// <summary>Everything that is on the key list, the list itself included.</summary>
    public void DeleteAll()
    {
        foreach (string key in _types.Keys)
            _store.DeleteKey(_prefix + key);
        _types.Clear();
    }

    public void Save()
    {
        Saving.Raise();
        _store.Save();
    }

    /// <summary>A line for each value, with its key and type, for people to keep or to give away.</summary>
    public string Export() =>
        string.Join(
            '\n',
            from entry in _types
            where entry.Key != KeyListKey
            select string.Join(TextSeparator, entry.Key, entry.Value, TextOf(entry.Key, entry.Value))
        );

    /// <summary>What isn't in the text stays.</summary>
    public void Import(string text)
    {
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (
                line.Split(TextSeparator, 3) is not [var key, var word, var value]
                || !Enum.TryParse<ValueType>(word, out var type)
                || !TryRead(key, type, value)
            )
                Log.Error($"{LogTag}A line can't be read: {line}");
    }

    private void Write<T>(string key, ValueType type, T value, Action<string, T> write)
    {
        ListAs(key, type);
        write(_prefix + key, value);
    }

    private string TextOf(string key, ValueType type) =>
        type switch
        {
            ValueType.INT => StoredText.Of(GetInt(key, 0)),
            ValueType.FLOAT => StoredText.Of(GetFloat(key, 0)),
            ValueType.BOOL => $"{GetBool(key, false)}",
            _ => GetString(key, ""),
        };

    private bool TryRead(string key, ValueType type, string text)
    {
        switch (type)
        {
            case ValueType.INT when StoredText.TryRead(text, out int number):
                SetInt(key, number);
                return true;
            case ValueType.FLOAT when StoredText.TryRead(text, out float number):
                SetFloat(key, number);
                return true;
            case ValueType.BOOL when bool.TryParse(text, out bool isOn):
                SetBool(key, isOn);
                return true;
            case ValueType.UNKNOWN or ValueType.INT or ValueType.FLOAT or ValueType.BOOL:
                return false;
            default:
                Write(key, type, text, _store.SetString);
                return true;
        }
    }

    private void ListAs(string key, ValueType type)
    {
        if (!HasKey(key))
        {
            List(key, type);
        }
        else if (_types[key] == ValueType.UNKNOWN)
        {
            _types[key] = type;
        }
        else if (_types[key] != type)
        {
            Log.Error($"{LogTag}Value type mismatch for key: {key}({_types[key]} != {type})");
            List(key, type);
        }
    }

    /// <summary>At the end of the list.</summary>
    private void List(string key, ValueType type)
    {
        _keyListChanges.BeginJob();
        _types.Remove(key);
        _types.Add(key, type);
        _keyListChanges.EndJob();
    }

    private void WriteKeyList()
    {
        if (_types.Count > 0)
            SetString(KeyListKey, Entries.Write(_types.Select(static entry => Entry.Write<object>([entry.Key, entry.Value]))));
    }

    /// <summary>Entries whose value has gone are dropped; values that a damaged list doesn't name are found when they are asked for.</summary>
    private void ReadKeyList()
    {
        string text = _store.GetString(_prefix + KeyListKey, "");
        if (text.Length == 0)
            return;
        _keyListChanges.BeginJob();
        foreach (string? entry in Entries.Read(text))
            if (Entry.Read(entry!) is not [{ } key, var word] || !Enum.TryParse<ValueType>(word, out var type))
                Log.Error($"{LogTag}The key list is damaged: {entry}");
            else if (_store.HasKey(_prefix + key))
                _types[key] = type;
        _keyListChanges.EndJob();
    }
}
