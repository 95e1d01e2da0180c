/*
 * Ties a stored value's key check, deletion and saving to the preference store, while reads and
 * writes go through the caller's delegates, which must therefore use that same store.
 */
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>A value that is kept directly in the preference store.</summary>
public sealed class PlayerPrefsValue<T>(
    string key,
    Func<string, T, T> getValue,
    Action<string, T> setValue,
    Func<T> getDefaultValue,
    bool saveOnSet = false
) : StoredValue<T>(key, getValue, setValue, getDefaultValue, saveOnSet)
{
    /// <summary>
    /// Captures the default once, so a reference type yields the same instance each time.
    /// </summary>
    public PlayerPrefsValue(
        string key,
        Func<string, T, T> getValue,
        Action<string, T> setValue,
        T defaultValue,
        bool saveOnSet = false
    )
        : this(key, getValue, setValue, () => defaultValue, saveOnSet) { }

    protected override bool HasKey(string key) => Preferences.Has(key);

    /// <summary>
    /// Goes straight to the store, leaving the key record of PreferenceValues as it is.
    /// </summary>
    protected override void DeleteKey(string key) => Preferences.Delete(key);

    /// <summary>
    /// Saves the whole store, not just this key.
    /// </summary>
    protected override void Save() => Preferences.Save();
}
