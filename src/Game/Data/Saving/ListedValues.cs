using System.Diagnostics.CodeAnalysis;
using System.Text;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// A group of values in a store. It keeps a list of their keys and kinds, so that they can be deleted without all others. In the store,
/// their keys begin with the name of the group.
/// </summary>
public sealed class ListedValues : IStoredValues
{
    private const string KeyListKey = "SDGKLK";
    private const string UnknownKind = "UNKNOWN";
    private const char TextSeparator = '|';
    private const char KeySeparator = ';';
    private const char KindSeparator = ':';

    private static readonly SimpleDataSerializer KeyList = new(KeySeparator, KindSeparator, nullValue: "null");

    private readonly string _prefix;
    private readonly string _logTag;

    private KeyRecord _keys;
    private IStoredValues? _ownStore;
    private bool _isDeleted;

    internal ListedValues(string name, bool hasPrefix, IStoredValues? ownStore = null)
    {
        _ownStore = ownStore;
        Id = name;
        _prefix = hasPrefix ? $"{name}_" : "";
        _logTag = $"[SaveDataGroup({name})] ";
        ReadKeyList();
    }

    /// <summary>Raised before the values are saved: handlers write their state now.</summary>
    public event Action? Saving;

    /// <summary>Raised when the game is opened: handlers read their state now.</summary>
    public event Action? Loading;

    public string Id { get; }

    /// <summary>False while the values are in the <see cref="SaveData.DefaultStore"/>.</summary>
    public bool HasOwnStore => _ownStore is not null;

    internal IStoredValues Store => _ownStore ?? SaveData.DefaultStore;

    /// <summary>If other code has written the value to the store, it is added to the list.</summary>
    public bool HasKey(string key)
    {
        if (!CanBeUsed())
            return false;
        if (_keys.ContainsKey(key))
            return true;
        if (!CanBeListed(key) || !Store.HasKey(_prefix + key))
            return false;
        _keys.Add(key, null);
        _keys.Write();
        return true;
    }

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) =>
        HasKey(key) ? Store.Get(_prefix + key, kind, defaultValue) : defaultValue;

    /// <summary>Does nothing but log an error if the key contains one of the list's separators.</summary>
    public void Set<T>(string key, ValueKind<T> kind, T value)
    {
        if (!CanBeUsed())
            return;
        if (!CanBeListed(key))
        {
            Log.Error($"{_logTag}No key may contain '{KeySeparator}' or '{KindSeparator}': {key}");
            return;
        }
        if (List(key, kind))
            _keys.Write();
        // A store gets a moment as a text, and records it as one.
        if (kind is ValueKind<DateTime>)
            Store.Set(_prefix + key, ValueKind.Text, kind.ToText(value));
        else
            Store.Set(_prefix + key, kind, value);
    }

    public void DeleteKey(string key)
    {
        if (!HasKey(key))
            return;
        Store.DeleteKey(_prefix + key);
        _keys.Remove(key);
        _keys.Write();
    }

    /// <summary>Deletes everything that is on the key list, and the list itself.</summary>
    public void DeleteAll()
    {
        if (!CanBeUsed())
            return;
        foreach (string key in _keys.Keys)
            Store.DeleteKey(_prefix + key);
        _keys.Clear();
    }

    public void Save()
    {
        if (!CanBeUsed())
            return;
        Saving.Raise();
        Store.Save();
    }

    public void Load() => Loading.Raise();

    /// <summary>Reads and writes another store from now on. The values of the old one stay there.</summary>
    /// <param name="store">Null: the <see cref="SaveData.DefaultStore"/> again.</param>
    public void SetStore(IStoredValues? store)
    {
        if (_ownStore == store)
            return;
        _ownStore = store;
        ReadKeyList();
    }

    /// <summary>
    /// Writes a line for each value with its key and kind, for people to keep or to give away. Line breaks within a value are escaped.
    /// </summary>
    public string Export()
    {
        var lines = new StringBuilder();
        foreach (var (index, (key, kind)) in _keys.Index())
            if (TryExport(key, kind) is { } value)
                lines.AppendJoin(TextSeparator, key, kind, OnOneLine(value)).Append('\n');
            else
                Log.Error($"{_logTag}Serialize: Failed to serialize entry: {index}: {key}");
        return $"{lines}";
    }

    /// <summary>Sets the values that the text names.</summary>
    /// <param name="isWhole">Deletes all others, if the text has any value.</param>
    public void Import(string text, bool isWhole = false)
    {
        var lines = new StringReader(text);
        var named = new HashSet<string>();
        while (lines.ReadLine() is { } line)
            if (TryImport(line))
                named.Add(line.Split(TextSeparator)[0]);
            else
                Log.Error($"{_logTag}Deserialize: Failed to deserialize entry: {line}");
        if (isWhole && named.Count > 0)
            foreach (string key in _keys.Keys.Except(named).ToArray())
                DeleteKey(key);
        // The text contains a key list, too, which has taken the place of this one.
        _keys.Write();
    }

    private static string OnOneLine(string value) => value.Replace("\\", @"\\").Replace("\n", @"\n").Replace("\r", @"\r");

    private static string OnItsLines(string line) =>
        string.Join('\\', line.Split(@"\\").Select(static part => part.Replace(@"\n", "\n").Replace(@"\r", "\r")));

    /// <summary>Null for a value of an unknown kind, and for a text that others have deleted. The log says which.</summary>
    private string? TryExport(string key, ValueKind? kind)
    {
        if (kind is null)
            Log.Error($"{_logTag}GetValue: Unexpected value type: {UnknownKind}");
        else if (kind != ValueKind.Text || Store.HasKey(_prefix + key))
            return kind.GetText(this, key);
        Log.Info($"{_logTag}SerializeEntry: Failed to get value string for key: {key}");
        return null;
    }

    /// <summary>The log says what is wrong with the line.</summary>
    private bool TryImport(string line)
    {
        string[] parts = line.Split(TextSeparator, 3);
        if (parts is not [{ Length: > 0 }, { Length: > 0 }, _])
            return Refuse($"Failed to find {(parts.Length == 1 || parts[0].Length == 0 ? "key" : "value type")} string in entry: {line}");
        var (key, word, value) = (parts[0], parts[1], OnItsLines(parts[2]));
        if (word == UnknownKind)
            Log.Error($"{_logTag}SetValue: Unexpected value type: {word}");
        else if (ValueKind.Find(word) is not { } kind)
            return Refuse($"Failed to find value type: '{word}' for entry '{line}'");
        else if (kind.TrySetText(this, key, value))
            return true;
        else
            Log.Error(
                $"{_logTag}SetValue: Failed to parse value as {(kind == ValueKind.Moment ? nameof(DateTime) : word.ToLowerInvariant())}: {value}"
            );
        return false;

        bool Refuse(string why)
        {
            Log.Error($"[SaveDataGroup] DeserializeEntry: {why}");
            Log.Error($"{_logTag}DeserializeEntry: Failed to deserialize entry: {line}");
            return false;
        }
    }

    /// <summary>Deletes all values of the group. Code that still holds the group can't write to it any more.</summary>
    internal void Delete()
    {
        DeleteAll();
        _isDeleted = true;
    }

    private bool CanBeUsed()
    {
        if (_isDeleted)
            Log.Error($"{_logTag}Group has been deleted: {Id}");
        return !_isDeleted;
    }

    private static bool CanBeListed(string key) => !key.AsSpan().ContainsAny(KeySeparator, KindSeparator);

    /// <summary>Puts a key on the list. One whose kind has changed goes to its end.</summary>
    /// <returns>False if the list says so already.</returns>
    private bool List(string key, ValueKind? kind)
    {
        if (kind is not null && _keys.GetValueOrDefault(key) is { } known && known.Name != kind.Name)
        {
            Log.Error($"{_logTag}EnsureKeyData: Value type mismatch for key: {key}({known} != {kind})");
            _keys.Remove(key);
        }
        return _keys.Put(key, kind);
    }

    /// <summary>
    /// Drops entries whose value has gone. Values that are missing on a damaged list are added when they are asked for.
    /// </summary>
    [MemberNotNull(nameof(_keys))]
    private void ReadKeyList()
    {
        _keys = new(this, KeyListKey, UnknownKind, KeyList.SerializePairs);
        string text = Store.Get(_prefix + KeyListKey, ValueKind.Text, "");
        if (text.Length == 0)
            return;
        try
        {
            foreach (var (key, word) in KeyList.DeserializePairs(text))
            {
                var kind = ValueKind.Find(word);
                if (kind is null && word != UnknownKind)
                    Log.Error($"{_logTag}DeserializeKeyList: Failed to find value type data for deserialized value type: {word}");
                else if (Store.HasKey(_prefix + key))
                    List(key, kind);
            }
        }
        catch (FormatException exception)
        {
            Log.Error($"{_logTag}The key list is damaged: {exception.Message}");
        }
        if ($"{_keys}" != text)
            _keys.Write();
        // The list's own key is a part of it as soon as the list is written again.
        _keys.TryAdd(KeyListKey, ValueKind.Text);
    }
}
