namespace Quennarvolt.Game.Data.Saving;

/// <summary>A store of values with keys.</summary>
public interface IStoredValues
{
    /// <summary>The name of the store.</summary>
    string Id { get; }

    bool HasKey(string key);

    /// <summary>Returns the default for a missing key.</summary>
    T Get<T>(string key, ValueKind<T> kind, T defaultValue);

    void Set<T>(string key, ValueKind<T> kind, T value);

    void DeleteKey(string key);

    /// <summary>Writes everything to the disk.</summary>
    void Save();
}
