namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// The way to keep a value: <c>private static readonly Saved&lt;int&gt; _level = Saved.Int("CP_PL", 1);</c>. Keys stand in the
/// files of players. What belongs to the device and not to the player's progress stays when that is deleted.
/// </summary>
public static class Saved
{
    public static Saved<bool> Bool(string key, bool initially = false, bool ofDevice = false) =>
        new(key, () => initially, ofDevice, (store, name, fallback) => store.GetBool(name, fallback), (store, name, value) => store.SetBool(name, value));

    public static Saved<int> Int(string key, int initially = 0, bool ofDevice = false) => Int(key, () => initially, ofDevice);

    public static Saved<int> Int(string key, Func<int> initially, bool ofDevice = false) =>
        new(key, initially, ofDevice, (store, name, fallback) => store.GetInt(name, fallback), (store, name, value) => store.SetInt(name, value));

    public static Saved<long> Long(string key, long initially = 0) =>
        new(key, () => initially, false, (store, name, fallback) => store.GetLong(name, fallback), (store, name, value) => store.SetLong(name, value));

    public static Saved<float> Float(string key, float initially = 0, bool ofDevice = false) =>
        new(key, () => initially, ofDevice, (store, name, fallback) => store.GetFloat(name, fallback), (store, name, value) => store.SetFloat(name, value));

    public static Saved<double> Double(string key, double initially = 0) => Double(key, () => initially);

    public static Saved<double> Double(string key, Func<double> initially) =>
        new(key, initially, false, (store, name, fallback) => store.GetDouble(name, fallback), (store, name, value) => store.SetDouble(name, value));

    public static Saved<string> Text(string key, string initially = "", bool ofDevice = false) =>
        new(key, () => initially, ofDevice, (store, name, fallback) => store.GetString(name, fallback), (store, name, value) => store.SetString(name, value));

    /// <summary>Not to be read or changed by whoever opens the file. One that an earlier version has written openly is read, too.</summary>
    /// <param name="scramblingKey">See <see cref="TextScrambler"/>.</param>
    public static Saved<string> ScrambledText(string key, string scramblingKey)
    {
        // It is read far more often than it changes.
        var (known, plain) = ("", "");
        return new(key, static () => "", false, Read, (store, name, value) => store.SetString(name, TextScrambler.Scramble(value, scramblingKey)));

        string Read(IStoredValues store, string name, string fallback)
        {
            string text = store.GetString(name, fallback);
            if (text != known)
                (known, plain) = (text, TextScrambler.Unscramble(text, scramblingKey) ?? text);
            return plain;
        }
    }

    /// <summary>In UTC, to the second.</summary>
    public static Saved<DateTime> Moment(string key, bool ofDevice = false) =>
        new(key, () => default, ofDevice, (store, name, fallback) => store.GetDateTime(name, fallback), (store, name, value) => store.SetDateTime(name, value));
}

/// <summary>A value that is always read where it is stored, and only written when it changes.</summary>
public sealed class Saved<T>
{
    private static readonly IStoredValues Device = new SaveDataBackendPlayerPrefs();

    private readonly string _key;
    private readonly Func<T> _initially;
    private readonly Func<IStoredValues> _store;
    private readonly Func<IStoredValues, string, T, T> _read;
    private readonly Action<IStoredValues, string, T> _write;

    internal Saved(string key, Func<T> initially, bool ofDevice, Func<IStoredValues, string, T, T> read, Action<IStoredValues, string, T> write)
        : this(key, initially, ofDevice ? static () => Device : static () => SaveDataFacade.Values, read, write) { }

    private Saved(string key, Func<T> initially, Func<IStoredValues> store, Func<IStoredValues, string, T, T> read, Action<IStoredValues, string, T> write) =>
        (_key, _initially, _store, _read, _write) = (key, initially, store, read, write);

    public T Value
    {
        get => _read(Store, _key, _initially());
        set
        {
            if (!IsStored || !EqualityComparer<T>.Default.Equals(Value, value))
                _write(Store, _key, value);
        }
    }

    /// <summary>Otherwise the value is what it was initially.</summary>
    public bool IsStored => Store.HasKey(_key);

    private IStoredValues Store => _store();

    /// <summary>The same as a value of a group, see <see cref="SaveDataFacade.Group"/>.</summary>
    public Saved<T> In(string group) => new(_key, _initially, () => SaveDataFacade.Group(group), _read, _write);

    public void Delete() => Store.DeleteKey(_key);
}
