using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>Shows the values of another store. Whatever is changed here is forgotten when the program ends.</summary>
public sealed class ForgetfulValues(IStoredValues kept) : IStoredValues
{
    /// <summary>What was set here, as text. Null for a deleted value.</summary>
    private readonly Dictionary<string, string?> _changed = [];

    public string Id => $"Forgetful{kept.Id}";

    public bool HasKey(string key) => _changed.TryGetValue(key, out string? value) ? value is not null : kept.HasKey(key);

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) =>
        !_changed.TryGetValue(key, out string? text) ? kept.Get(key, kind, defaultValue)
        : text is not null && kind.FromText(text, out var value) ? value
        : defaultValue;

    public void Set<T>(string key, ValueKind<T> kind, T value) => _changed[key] = kind.ToText(value);

    public void DeleteKey(string key) => _changed[key] = null;

    public void Save() => kept.Save();
}
