namespace Quennarvolt.Game.Data.Saving;

/// <summary>Shows the values of another store. Whatever is changed here is forgotten when the program ends.</summary>
public sealed class ForgetfulValues(IStoredValues kept) : IStoredValues
{
    /// <summary>What was set here. Null for a deleted value.</summary>
    private readonly Dictionary<string, object?> _changed = [];

    public string Id => $"Forgetful{kept.Id}";

    public bool HasKey(string key) => _changed.TryGetValue(key, out object? value) ? value is not null : kept.HasKey(key);

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) =>
        !_changed.TryGetValue(key, out object? value) ? kept.Get(key, kind, defaultValue)
        : value is T changed ? changed
        : defaultValue;

    public void Set<T>(string key, ValueKind<T> kind, T value) => _changed[key] = value;

    public void DeleteKey(string key) => _changed[key] = null;

    public void Save() => kept.Save();
}
