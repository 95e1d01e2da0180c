using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Typed values in a store, with a list of their keys and types next to them; so they can be deleted without all others.</summary>
internal sealed class ListedValues : IStoredValues
{
    private const string LogTag = "[SaveData] ";
    private const string KeyListKey = "SDGKLK";

    private readonly IStoredValues _store;
    private readonly OrderedDictionary<string, ValueType> _types = [];
    private readonly JobCounter _keyListChanges;

    public ListedValues(IStoredValues store)
    {
        _store = store;
        _keyListChanges = new JobCounter(WriteKeyList);
        ReadKeyList();
    }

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
        if (!_store.HasKey(key))
            return false;
        List(key, ValueType.UNKNOWN);
        return true;
    }

    public bool GetBool(string key, bool defaultValue) => HasKey(key) ? _store.GetBool(key, defaultValue) : defaultValue;

    public int GetInt(string key, int defaultValue) => HasKey(key) ? _store.GetInt(key, defaultValue) : defaultValue;

    public long GetLong(string key, long defaultValue) => HasKey(key) ? _store.GetLong(key, defaultValue) : defaultValue;

    public ulong GetULong(string key, ulong defaultValue) => HasKey(key) ? _store.GetULong(key, defaultValue) : defaultValue;

    public float GetFloat(string key, float defaultValue) => HasKey(key) ? _store.GetFloat(key, defaultValue) : defaultValue;

    public double GetDouble(string key, double defaultValue) => HasKey(key) ? _store.GetDouble(key, defaultValue) : defaultValue;

    public string GetString(string key, string defaultValue) => HasKey(key) ? _store.GetString(key, defaultValue) : defaultValue;

    public DateTime GetDateTime(string key, DateTime defaultValue) => HasKey(key) ? _store.GetDateTime(key, defaultValue) : defaultValue;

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
        _store.DeleteKey(key);
        _keyListChanges.BeginJob();
        _types.Remove(key);
        _keyListChanges.EndJob();
    }

    /// <summary>Everything that is on the key list, the list itself included.</summary>
    public void DeleteAll()
    {
        foreach (string key in _types.Keys)
            _store.DeleteKey(key);
        _types.Clear();
    }

    public void Save() => _store.Save();

    private void Write<T>(string key, ValueType type, T value, Action<string, T> write)
    {
        ListAs(key, type);
        write(key, value);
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
            SetString(KeyListKey, string.Join(';', _types.Select(entry => $"{entry.Key}:{entry.Value}")));
    }

    /// <summary>Entries whose value has gone are dropped; values that a damaged list doesn't name are found when they are asked for.</summary>
    private void ReadKeyList()
    {
        string text = _store.GetString(KeyListKey, "");
        if (text.Length == 0)
            return;
        _keyListChanges.BeginJob();
        foreach (string entry in text.Split(';'))
            if (entry.Split(':') is not [var key, var word] || !Enum.TryParse<ValueType>(word, out var type))
                Log.Error($"{LogTag}The key list is damaged: {entry}");
            else if (_store.HasKey(key))
                _types[key] = type;
        _keyListChanges.EndJob();
    }
}
