using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// The way to keep a value: <c>private static readonly Saved&lt;int&gt; _level = Saved.Int("CP_PL", 1);</c>. Keys stand in the
/// files of players. What belongs to the device and not to the player's progress stays when that is deleted.
/// </summary>
public static class Saved
{
    static Saved() => StaticState.OnReset(static () => Device = new SaveDataBackendPlayerPrefs());

    internal static IStoredValues Device { get; private set; } = new SaveDataBackendPlayerPrefs();

    public static Saved<bool> Bool(string key, bool initially = false, bool ofDevice = false) => new(key, () => initially, ofDevice, ValueKind.Bool);

    public static Saved<int> Int(string key, int initially = 0, bool ofDevice = false) => Int(key, () => initially, ofDevice);

    public static Saved<int> Int(string key, Func<int> initially, bool ofDevice = false) => new(key, initially, ofDevice, ValueKind.Int);

    public static Saved<long> Long(string key, long initially = 0) => new(key, () => initially, false, ValueKind.Long);

    public static Saved<float> Float(string key, float initially = 0, bool ofDevice = false) => new(key, () => initially, ofDevice, ValueKind.Float);

    public static Saved<double> Double(string key, double initially = 0) => Double(key, () => initially);

    public static Saved<double> Double(string key, Func<double> initially) => new(key, initially, false, ValueKind.Double);

    /// <summary>An exact number, for sums of money.</summary>
    public static Saved<decimal> Decimal(string key) => new(key, static () => 0, ofDevice: true, ValueKind.Decimal);

    public static Saved<string> Text(string key, string initially = "", bool ofDevice = false) => new(key, () => initially, ofDevice, ValueKind.Text);

    /// <summary>
    /// A text that can't be read or changed in passing by somebody who opens the file. It may have been written openly by an
    /// earlier version.
    /// </summary>
    /// <param name="scramblingKey">See <see cref="TextScrambler"/>.</param>
    public static Saved<string> ScrambledText(string key, string scramblingKey)
    {
        // The plain text is kept, because it is read far more often than it changes.
        var (known, plain) = ("", "");
        return new(key, static () => "", false, ValueKind.Text with { Get = Read, Set = (name, value) => ValueKind.Text.Set(name, TextScrambler.Scramble(value, scramblingKey)) });

        string Read(string name, string fallback)
        {
            string text = ValueKind.Text.Get(name, fallback);
            if (text != known)
                (known, plain) = (text, TextScrambler.Unscramble(text, scramblingKey) ?? text);
            return plain;
        }
    }

    /// <summary>A moment in UTC, to the second.</summary>
    public static Saved<DateTime> Moment(string key, bool ofDevice = false) => new(key, static () => default, ofDevice, ValueKind.Moment);

    /// <summary>A day without its time.</summary>
    public static Saved<DateTime> Date(string key) => new(key, static () => default, ofDevice: true, ValueKind.Date);
}

/// <summary>
/// A value that is always read where it is stored, and only written when it changes. Whoever has read the initial value and
/// gives it back changes nothing, so that it isn't kept.
/// </summary>
public sealed class Saved<T>
{
    private readonly string _key;
    private readonly Func<T> _initially;
    private readonly Func<IStoredValues> _store;
    private readonly ValueKind<T> _kind;

    /// <summary>The store from which the value was read in this run; none before that.</summary>
    private IStoredValues? _readFrom;

    internal Saved(string key, Func<T> initially, bool ofDevice, ValueKind<T> kind)
        : this(key, initially, ofDevice ? static () => Saved.Device : static () => SaveDataFacade.Values, kind) { }

    private Saved(string key, Func<T> initially, Func<IStoredValues> store, ValueKind<T> kind) =>
        (_key, _initially, _store, _kind) = (key, initially, store, kind);

    public T Value
    {
        get
        {
            _readFrom = Store;
            return _readFrom.Get(_key, _kind, _initially());
        }
        set
        {
            bool isKnown = IsStored || ReferenceEquals(_readFrom, Store);
            if (!isKnown || !EqualityComparer<T>.Default.Equals(Value, value))
                Store.Set(_key, _kind, value);
        }
    }

    /// <summary>False as long as the value is the initial one.</summary>
    public bool IsStored => Store.HasKey(_key);

    private IStoredValues Store => _store();

    /// <summary>The same as a value of a group, see <see cref="SaveDataFacade.Group"/>.</summary>
    public Saved<T> In(string group) => new(_key, _initially, () => SaveDataFacade.Group(group), _kind);

    public void Delete()
    {
        Store.DeleteKey(_key);
        _readFrom = null;
    }
}
