using Quennarvolt.Platform.Diagnostics;

namespace OrvikEngine.SaveData;

/// <summary>
/// Typed values over one back end. The group keeps a list of the keys it has written, with their types, next to the
/// values; so it can delete and export all that is its own.
/// </summary>
public sealed partial class SaveDataGroup : ISaveDataGroup
{
    private const string KEY_LIST_KEY = "SDGKLK";

    private static readonly SimpleDataSerializer s_keyListSerializer = new(';', ':', "null");

    private static readonly Dictionary<string, EValueType> TypesByWord = Enum.GetValues<EValueType>()
        .Where(type => type != EValueType.NULL)
        .ToDictionary(type => type.ToString());

    private readonly string _groupId;
    private readonly bool _isPrefixKeys;
    private readonly OrderedDictionary<string, EValueType> _keyDataList = [];
    private readonly JobCounter _keyListChanges;
    private ISaveDataBackend? _nonDefaultBackend;

    public SaveDataGroup(string groupId, bool prefixKeys, ISaveDataBackend? nonDefaultBackend = null)
    {
        _groupId = groupId;
        _isPrefixKeys = prefixKeys;
        _keyListChanges = new JobCounter(WriteKeyList);
        _nonDefaultBackend = nonDefaultBackend;
        ReadKeyList();
    }

    /// <summary>Handlers write their state now.</summary>
    public event Action? _OnSave;

    public event Action? _OnLoad;

    /// <summary>The names stand in the key lists and exports of players.</summary>
    public enum EValueType
    {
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

    public string _pGroupId => _groupId;

    /// <summary>None: the facade's. Values stay where they are when this changes.</summary>
    public ISaveDataBackend? _pNonDefaultBackend
    {
        get => _nonDefaultBackend;
        set
        {
            if (_nonDefaultBackend == value)
                return;
            _nonDefaultBackend = value;
            ReadKeyList();
        }
    }

    public ISaveDataBackend _pBackend => _nonDefaultBackend ?? SaveDataFacade._pDefaultBackend;

    /// <summary>Whoever still holds a deleted group reads defaults from it and writes nothing.</summary>
    public bool _pIsDeleted { get; private set; }

    private string LOG_TAG => $"[SaveDataGroup({_groupId})] ";

    public bool HasKey(string key) => Find(key) is not null;

    public bool GetBool(string key, bool defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetBool(fullKey, defaultValue) : defaultValue;

    public int GetInt(string key, int defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetInt(fullKey, defaultValue) : defaultValue;

    public long GetLong(string key, long defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetLong(fullKey, defaultValue) : defaultValue;

    public ulong GetULong(string key, ulong defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetULong(fullKey, defaultValue) : defaultValue;

    public float GetFloat(string key, float defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetFloat(fullKey, defaultValue) : defaultValue;

    public double GetDouble(string key, double defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetDouble(fullKey, defaultValue) : defaultValue;

    public string GetString(string key, string defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetString(fullKey, defaultValue) : defaultValue;

    public DateTime GetDateTime(string key, DateTime defaultValue) =>
        Find(key) is { } fullKey ? _pBackend.GetDateTime(fullKey, defaultValue) : defaultValue;

    public void SetBool(string key, bool value) => Write(key, EValueType.BOOL, value, _pBackend.SetBool);

    public void SetInt(string key, int value) => Write(key, EValueType.INT, value, _pBackend.SetInt);

    public void SetLong(string key, long value) => Write(key, EValueType.LONG, value, _pBackend.SetLong);

    public void SetULong(string key, ulong value) => Write(key, EValueType.ULONG, value, _pBackend.SetULong);

    public void SetFloat(string key, float value) => Write(key, EValueType.FLOAT, value, _pBackend.SetFloat);

    public void SetDouble(string key, double value) => Write(key, EValueType.DOUBLE, value, _pBackend.SetDouble);

    public void SetString(string key, string value) => Write(key, EValueType.STRING, value, _pBackend.SetString);

    public void SetDateTime(string key, DateTime value) => Write(key, EValueType.DATE_TIME, value, _pBackend.SetDateTime);

    public void DeleteKey(string key)
    {
        if (Find(key) is not { } fullKey)
            return;
        _pBackend.DeleteKey(fullKey);
        _keyListChanges.BeginJob();
        _keyDataList.Remove(key);
        _keyListChanges.EndJob();
    }

    /// <summary>Everything that is on the key list, the list itself included.</summary>
    public void DeleteAll()
    {
        if (IsGone())
            return;
        foreach (string key in _keyDataList.Keys)
            _pBackend.DeleteKey(FullKey(key));
        _keyDataList.Clear();
    }

    public void Save()
    {
        if (IsGone())
            return;
        _OnSave.Raise();
        _pBackend.Save();
    }

    public void Load() => _OnLoad.Raise();

    internal void Delete()
    {
        DeleteAll();
        _pIsDeleted = true;
    }

    private void Write<T>(string key, EValueType type, T value, Action<string, T> write)
    {
        if (Claim(key, type) is { } fullKey)
            write(fullKey, value);
    }

    private string FullKey(string key) => _isPrefixKeys ? $"{_groupId}_{key}" : key;

    private bool IsGone()
    {
        if (_pIsDeleted)
            Log.Error($"{LOG_TAG}Group has been deleted: {_groupId}");
        return _pIsDeleted;
    }

    /// <summary>The key in the back end, if there is such a value. One that others wrote there joins the list.</summary>
    private string? Find(string key)
    {
        if (IsGone())
            return null;
        string fullKey = FullKey(key);
        if (_keyDataList.ContainsKey(key))
            return fullKey;
        if (!_pBackend.HasKey(fullKey))
            return null;
        List(key, EValueType.UNKNOWN);
        return fullKey;
    }

    /// <summary>The key in the back end, for a value of that type, whatever it was before.</summary>
    private string? Claim(string key, EValueType type)
    {
        if (IsGone())
            return null;
        string? fullKey = Find(key);
        if (fullKey is null)
        {
            List(key, type);
        }
        else if (_keyDataList[key] == EValueType.UNKNOWN)
        {
            _keyDataList[key] = type;
        }
        else if (_keyDataList[key] != type)
        {
            Log.Error($"{LOG_TAG}EnsureKeyData: Value type mismatch for key: {key}({_keyDataList[key]} != {type})");
            List(key, type);
        }
        return fullKey ?? FullKey(key);
    }

    /// <summary>At the end of the list.</summary>
    private void List(string key, EValueType type)
    {
        _keyListChanges.BeginJob();
        _keyDataList.Remove(key);
        _keyDataList.Add(key, type);
        _keyListChanges.EndJob();
    }

    private void WriteKeyList()
    {
        if (_keyDataList.Count > 0)
            SetString(
                KEY_LIST_KEY,
                s_keyListSerializer.SerializePairs(
                    _keyDataList.Select(entry => KeyValuePair.Create(entry.Key, (string?)entry.Value.ToString()))
                )
            );
    }

    /// <summary>Entries whose value has gone are dropped; values that a damaged list doesn't name are found when they are asked for.</summary>
    private void ReadKeyList()
    {
        _keyDataList.Clear();
        string text = _pBackend.GetString(FullKey(KEY_LIST_KEY), "");
        if (text.Length == 0)
            return;
        _keyListChanges.BeginJob();
        try
        {
            foreach (var (key, word) in s_keyListSerializer.DeserializePairs(text))
                if (word is null || !TypesByWord.TryGetValue(word, out var type))
                    Log.Error($"{LOG_TAG}DeserializeKeyList: Failed to find value type data for deserialized value type: {word}");
                else if (_pBackend.HasKey(FullKey(key)))
                    _keyDataList[key] = type;
        }
        catch (FormatException exception)
        {
            Log.Error($"{LOG_TAG}The key list is damaged: {exception.Message}");
        }
        _keyListChanges.EndJob();
    }
}
