/*
 * Binds a StoredValue to a group or, without one, to the facade; getValue and setValue must work
 * on that same place, since only the overrides here choose by group.
 */
namespace Quennarvolt.Game.Data.Saving;

/// <summary>A value of the save data: of the given group, or of the global one.</summary>
public sealed class SaveDataValue<T>(
    string key,
    Func<string, T, T> getValue,
    Action<string, T> setValue,
    Func<T> getDefaultValue,
    ISaveDataGroup? group = null,
    bool saveOnSet = false
) : StoredValue<T>(key, getValue, setValue, getDefaultValue, saveOnSet)
{
    public SaveDataValue(
        string key,
        Func<string, T, T> getValue,
        Action<string, T> setValue,
        T defaultValue,
        ISaveDataGroup? group = null,
        bool saveOnSet = false
    )
        : this(key, getValue, setValue, () => defaultValue, group, saveOnSet) { }

    /// <summary>
    /// The facade is asked only when there is no group; a group's false is not null and stands.
    /// </summary>
    protected override bool HasKey(string key) => group?.HasKey(key) ?? SaveDataFacade.HasKey(key);

    protected override void DeleteKey(string key)
    {
        if (group is null)
            SaveDataFacade.DeleteKey(key);
        else
            group.DeleteKey(key);
    }

    protected override void Save()
    {
        // Without a group this saves the global group and all others; with one, that group only.
        if (group is null)
            SaveDataFacade.Save();
        else
            group.Save();
    }
}
