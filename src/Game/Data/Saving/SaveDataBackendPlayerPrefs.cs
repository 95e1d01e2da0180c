using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>Keeps save data in the preference store and records nothing about it.</summary>
public class SaveDataBackendPlayerPrefs : IStoredValues
{
    public virtual string Id => "PlayerPrefs";

    public bool HasKey(string key) => Preferences.Has(key);

    public T Get<T>(string key, ValueKind<T> kind, T defaultValue) => kind.Get(key, defaultValue);

    public virtual void Set<T>(string key, ValueKind<T> kind, T value) => kind.Set(key, value);

    public virtual void DeleteKey(string key) => Preferences.Delete(key);

    public void Save() => Preferences.Save();
}
