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
    private const string UnknownKind = "UNKNOWN";
    private const char TextSeparator = '|';

    private static readonly SeparatedText Entries = new(';');
    private static readonly SeparatedText Entry = new(':');

    private readonly IStoredValues _store;
    private readonly string _prefix;

    /// <summary>None for a value that others wrote to the store.</summary>
    private readonly OrderedDictionary<string, ValueKind?> _kinds = [];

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

    /// <summary>A value that others wrote to the store joins the list.</summary>
    public bool HasKey(string key)
    {
        if (_kinds.ContainsKey(key))
            return true;
        if (!_store.HasKey(_prefix + key))
            return false;
        List(key, null);
        return true;
    }

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) => HasKey(key) ? _store.Get(_prefix + key, kind, defaultValue) : defaultValue;

    public void Set<T>(string key, ValueKind<T> kind, T value)
    {
        ListAs(key, kind);
        _store.Set(_prefix + key, kind, value);
    }

    public void DeleteKey(string key)
    {
        if (!HasKey(key))
            return;
        _store.DeleteKey(_prefix + key);
        _keyListChanges.BeginJob();
        _kinds.Remove(key);
        _keyListChanges.EndJob();
    }

    /// <summary>Everything that is on the key list, the list itself included.</summary>
    public void DeleteAll()
    {
        foreach (string key in _kinds.Keys)
            _store.DeleteKey(_prefix + key);
        _kinds.Clear();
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
            from entry in _kinds
            where entry.Key != KeyListKey && entry.Value is not null
            select string.Join(TextSeparator, entry.Key, entry.Value, entry.Value.Export(this, entry.Key))
        );

    /// <summary>What isn't in the text stays.</summary>
    public void Import(string text)
    {
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (
                line.Split(TextSeparator, 3) is not [var key, var word, var value]
                || ValueKind.Find(word)?.TryImport(this, key, value) != true
            )
                Log.Error($"{LogTag}A line can't be read: {line}");
    }

    private void ListAs(string key, ValueKind kind)
    {
        if (!HasKey(key))
        {
            List(key, kind);
        }
        else if (_kinds[key] is not { } known)
        {
            _kinds[key] = kind;
        }
        else if (known.Name != kind.Name)
        {
            Log.Error($"{LogTag}Value type mismatch for key: {key}({known} != {kind})");
            List(key, kind);
        }
    }

    /// <summary>At the end of the list.</summary>
    private void List(string key, ValueKind? kind)
    {
        _keyListChanges.BeginJob();
        _kinds.Remove(key);
        _kinds.Add(key, kind);
        _keyListChanges.EndJob();
    }

    private void WriteKeyList()
    {
        if (_kinds.Count > 0)
            Set(KeyListKey, ValueKind.Text, Entries.Write(_kinds.Select(static entry => Entry.Write<object>([entry.Key, entry.Value?.ToString() ?? UnknownKind]))));
    }

    /// <summary>Entries whose value has gone are dropped; values that a damaged list doesn't name are found when they are asked for.</summary>
    private void ReadKeyList()
    {
        string text = _store.Get(_prefix + KeyListKey, ValueKind.Text, "");
        if (text.Length == 0)
            return;
        _keyListChanges.BeginJob();
        foreach (string? entry in Entries.Read(text))
            if (Entry.Read(entry!) is not [{ } key, var word] || (ValueKind.Find(word) is null && word != UnknownKind))
                Log.Error($"{LogTag}The key list is damaged: {entry}");
            else if (_store.HasKey(_prefix + key))
                _kinds[key] = ValueKind.Find(word);
        _keyListChanges.EndJob();
    }
}
