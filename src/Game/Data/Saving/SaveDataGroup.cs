/*
 * Puts a typed key list between callers and a back end. Getters go through Find, which turns a
 * short key into the back end's key or gives null; setters go through Write and Claim, which list
 * the key with its type before the value is written. Changes to the list are bracketed by BeginJob
 * and EndJob on a counter that holds WriteKeyList, and the list is stored beside the values under
 * a key of its own. ReadKeyList restores it at construction and when the group's own back end
 * changes.
 */
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// Typed values over one back end. The group keeps a list of the keys it has written, with their types, next to the
/// values; so it can delete and export all that is its own.
/// </summary>
public sealed partial class SaveDataGroup : ISaveDataGroup
{
    /// <summary>
    /// The list is stored under this key, with the group's prefix if it has one. Lists already
    /// stored are only found as long as it stays the same.
    /// </summary>
    private const string KeyListKey = "SDGKLK";

    private static readonly SimpleDataSerializer KeyListSerializer = new(';', ':', "null");

    /// <summary>
    /// UNKNOWN stays in, because keys can be listed with it. The word "NULL" is treated as
    /// unreadable in key lists and imports.
    /// </summary>
    private static readonly Dictionary<string, ValueType> TypesByWord = Enum.GetValues<ValueType>()
        .Where(type => type != ValueType.NULL)
        .ToDictionary(type => type.ToString());

    private readonly string _groupId;
    private readonly bool _isPrefixKeys;
    /// <summary>
    /// Short keys, without the prefix. A key in here is taken to exist in the back end, so Find
    /// doesn't ask again.
    /// </summary>
    private readonly OrderedDictionary<string, ValueType> _keyDataList = [];
    private readonly JobCounter _keyListChanges;
    private ISaveDataBackend? _nonDefaultBackend;

    public SaveDataGroup(string groupId, bool prefixKeys, ISaveDataBackend? nonDefaultBackend = null)
    {
        _groupId = groupId;
        _isPrefixKeys = prefixKeys;
        // The counter must exist before ReadKeyList runs, which uses it.
        _keyListChanges = new JobCounter(WriteKeyList);
        _nonDefaultBackend = nonDefaultBackend;
        ReadKeyList();
    }

    /// <summary>Handlers write their state now.</summary>
    public event Action? Saving;

    public event Action? Loading;

    /// <summary>The names stand in the key lists and exports of players.</summary>
    public enum ValueType
    {
        /// <summary>
        /// For a value that was found in the back end without being listed. The next write settles
        /// its type.
        /// </summary>
        UNKNOWN = -1,
        NULL,
        INT,
        FLOAT,
        STRING,
        BOOL,
        LONG,
        ULONG,
        DOUBLE,
        DATE_TIME,
    }

    public string GroupId => _groupId;

    /// <summary>None: the facade's. Values stay where they are when this changes.</summary>
    public ISaveDataBackend? NonDefaultBackend
    {
        get => _nonDefaultBackend;
        set
        {
            if (_nonDefaultBackend == value)
                return;
            _nonDefaultBackend = value;
            // The list describes one back end. Kept from the old one, it would make Find report
            // keys that the new one may not have.
            ReadKeyList();
        }
    }

    /// <summary>
    /// Looked up on each access, so a group without its own back end follows a change of the
    /// default.
    /// </summary>
    public ISaveDataBackend Backend => _nonDefaultBackend ?? SaveDataFacade.DefaultBackend;

    /// <summary>Whoever still holds a deleted group reads defaults from it and writes nothing.</summary>
    public bool IsDeleted { get; private set; }

    private string LogTag => $"[SaveDataGroup({_groupId})] ";

    public bool HasKey(string key) => Find(key) is not null;

    /// <summary>
    /// This and the other getters return the default if the key is missing or the group is deleted.
    /// They don't compare the listed type with the one asked for.
    /// </summary>
    public bool GetBool(string key, bool defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetBool(fullKey, defaultValue) : defaultValue;

    public int GetInt(string key, int defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetInt(fullKey, defaultValue) : defaultValue;

    public long GetLong(string key, long defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetLong(fullKey, defaultValue) : defaultValue;

    public ulong GetULong(string key, ulong defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetULong(fullKey, defaultValue) : defaultValue;

    public float GetFloat(string key, float defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetFloat(fullKey, defaultValue) : defaultValue;

    public double GetDouble(string key, double defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetDouble(fullKey, defaultValue) : defaultValue;

    public string GetString(string key, string defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetString(fullKey, defaultValue) : defaultValue;

    public DateTime GetDateTime(string key, DateTime defaultValue) =>
        Find(key) is { } fullKey ? Backend.GetDateTime(fullKey, defaultValue) : defaultValue;

    public void SetBool(string key, bool value) => Write(key, ValueType.BOOL, value, Backend.SetBool);

    public void SetInt(string key, int value) => Write(key, ValueType.INT, value, Backend.SetInt);

    public void SetLong(string key, long value) => Write(key, ValueType.LONG, value, Backend.SetLong);

    public void SetULong(string key, ulong value) => Write(key, ValueType.ULONG, value, Backend.SetULong);

    public void SetFloat(string key, float value) => Write(key, ValueType.FLOAT, value, Backend.SetFloat);

    public void SetDouble(string key, double value) => Write(key, ValueType.DOUBLE, value, Backend.SetDouble);

    public void SetString(string key, string value) => Write(key, ValueType.STRING, value, Backend.SetString);

    public void SetDateTime(string key, DateTime value) => Write(key, ValueType.DATE_TIME, value, Backend.SetDateTime);

    public void DeleteKey(string key)
    {
        if (Find(key) is not { } fullKey)
            return;
        // The back end has the prefixed key, the list below the short one.
        Backend.DeleteKey(fullKey);
        _keyListChanges.BeginJob();
        _keyDataList.Remove(key);
        _keyListChanges.EndJob();
    }

    /// <summary>Everything that is on the key list, the list itself included.</summary>
    public void DeleteAll()
    {
        if (IsGone())
            return;
        // Deletes straight in the back end, because this class's DeleteKey would change the list
        // while it is being enumerated.
        foreach (string key in _keyDataList.Keys)
            Backend.DeleteKey(FullKey(key));
        // Cleared without BeginJob and EndJob, so that this doesn't store a new list after the old
        // one was deleted.
        _keyDataList.Clear();
    }

    public void Save()
    {
        if (IsGone())
            return;
        // Handlers come first, so that what they write is part of the save that follows.
        Saving.Raise();
        Backend.Save();
    }

    /// <summary>
    /// Only raises the event; values are read from the back end when they are asked for.
    /// </summary>
    public void Load() => Loading.Raise();

    internal void Delete()
    {
        // This must come before the flag is set, since DeleteAll does nothing on a deleted group.
        DeleteAll();
        IsDeleted = true;
    }

    private void Write<T>(string key, ValueType type, T value, Action<string, T> write)
    {
        if (Claim(key, type) is { } fullKey)
            write(fullKey, value);
    }

    /// <summary>
    /// Key "level" in a prefixed group "shop" is stored as "shop_level"; in the global group it
    /// stays "level".
    /// </summary>
    private string FullKey(string key) => _isPrefixKeys ? $"{_groupId}_{key}" : key;

    private bool IsGone()
    {
        if (IsDeleted)
            Log.Error($"{LogTag}Group has been deleted: {_groupId}");
        return IsDeleted;
    }

    /// <summary>The key in the back end, if there is such a value. One that others wrote there joins the list.</summary>
    private string? Find(string key)
    {
        if (IsGone())
            return null;
        string fullKey = FullKey(key);
        if (_keyDataList.ContainsKey(key))
            return fullKey;
        if (!Backend.HasKey(fullKey))
            return null;
        // The type can't be told from the back end here, so it stays open until Claim gets one.
        List(key, ValueType.UNKNOWN);
        return fullKey;
    }

    /// <summary>The key in the back end, for a value of that type, whatever it was before.</summary>
    private string? Claim(string key, ValueType type)
    {
        if (IsGone())
            return null;
        // Deleted groups were ruled out above, so null now means that there is no such value yet.
        string? fullKey = Find(key);
        if (fullKey is null)
        {
            List(key, type);
        }
        else if (_keyDataList[key] == ValueType.UNKNOWN)
        {
            // Changes the type in place; List would move the key to the end.
            _keyDataList[key] = type;
        }
        else if (_keyDataList[key] != type)
        {
            // A mismatch doesn't stop the write: setting a string under a key listed as INT logs
            // this, lists the key as STRING and overwrites the value.
            Log.Error($"{LogTag}EnsureKeyData: Value type mismatch for key: {key}({_keyDataList[key]} != {type})");
            List(key, type);
        }
        return fullKey ?? FullKey(key);
    }

    /// <summary>At the end of the list.</summary>
    private void List(string key, ValueType type)
    {
        _keyListChanges.BeginJob();
        // Add throws if the key is already there, so it is removed first. A missing key does no
        // harm.
        _keyDataList.Remove(key);
        _keyDataList.Add(key, type);
        _keyListChanges.EndJob();
    }

    /// <summary>
    /// SetString claims KeyListKey like any other key, so the list gets an entry for itself.
    /// Through that entry DeleteAll removes the stored list too.
    /// </summary>
    private void WriteKeyList()
    {
        if (_keyDataList.Count > 0)
            SetString(
                KeyListKey,
                KeyListSerializer.SerializePairs(
                    _keyDataList.Select(entry => KeyValuePair.Create(entry.Key, (string?)entry.Value.ToString()))
                )
            );
    }

    /// <summary>Entries whose value has gone are dropped; values that a damaged list doesn't name are found when they are asked for.</summary>
    private void ReadKeyList()
    {
        _keyDataList.Clear();
        // Asks the back end directly: GetString would list this key first, and storing that nearly
        // empty list could replace the text about to be read.
        string text = Backend.GetString(FullKey(KeyListKey), "");
        if (text.Length == 0)
            return;
        // The whole rebuild counts as one job, so the list isn't written for each entry.
        _keyListChanges.BeginJob();
        try
        {
            foreach (var (key, word) in KeyListSerializer.DeserializePairs(text))
                if (word is null || !TypesByWord.TryGetValue(word, out var type))
                    Log.Error($"{LogTag}DeserializeKeyList: Failed to find value type data for deserialized value type: {word}");
                else if (Backend.HasKey(FullKey(key)))
                    _keyDataList[key] = type;
        }
        catch (FormatException exception)
        {
            Log.Error($"{LogTag}The key list is damaged: {exception.Message}");
        }
        _keyListChanges.EndJob();
    }
}
