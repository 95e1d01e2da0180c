using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// One stored value, usually in a static field of its owner: read once and then remembered, written only when it changes.
/// </summary>
public abstract class StoredValue<T>(
    string key,
    Func<string, T, T> getValue,
    Action<string, T> setValue,
    Func<T> getDefaultValue,
    bool saveOnSet
)
{
    private T? _value;
    private int _knownInRun = -1;

    public T DefaultValue => getDefaultValue();

    public T Value
    {
        get
        {
            if (!HasValue)
                Remember(HasKey(key) ? getValue(key, DefaultValue) : DefaultValue);
            return _value!;
        }
        set
        {
            if (HasValue && EqualityComparer<T>.Default.Equals(_value, value))
                return;
            Remember(value);
            setValue(key, value);
            SaveIfWanted();
        }
    }

    private bool HasValue => _knownInRun == StoredValueRun.Number;

    /// <summary>Forgets the value here and in the store.</summary>
    public void Delete()
    {
        _value = default;
        _knownInRun = -1;
        DeleteKey(key);
        SaveIfWanted();
    }

    protected abstract bool HasKey(string key);

    protected abstract void DeleteKey(string key);

    protected abstract void Save();

    private void Remember(T value)
    {
        _value = value;
        _knownInRun = StoredValueRun.Number;
    }

    private void SaveIfWanted()
    {
        if (saveOnSet)
            Save();
    }
}

/// <summary>Counts the starts of the game in this process: what was remembered in an earlier one no longer holds.</summary>
internal static class StoredValueRun
{
    static StoredValueRun() => StaticState.OnReset(() => Number++);

    public static int Number { get; private set; }
}
