using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Data.Saving;

/// <summary>
/// The way to keep a value: <c>private static readonly Saved&lt;int&gt; _level = Saved.Int("CP_PL", 1);</c>. Keys stand in the
/// files of players. What belongs to the device and not to the player's progress stays when that is deleted.
/// </summary>
public static class Saved
{
    public static Saved<bool> Bool(string key, bool initially = false, bool ofDevice = false) =>
        new(key, () => initially, ofDevice, ValueKind.Bool);

    public static Saved<int> Int(string key, int initially = 0, bool ofDevice = false) => Int(key, () => initially, ofDevice);

    public static Saved<int> Int(string key, Func<int> initially, bool ofDevice = false) => new(key, initially, ofDevice, ValueKind.Int);

    public static Saved<long> Long(string key, long initially = 0) => new(key, () => initially, false, ValueKind.Long);

    public static Saved<float> Float(string key, float initially = 0, bool ofDevice = false) =>
        new(key, () => initially, ofDevice, ValueKind.Float);

    public static Saved<double> Double(string key, double initially = 0) => Double(key, () => initially);

    public static Saved<double> Double(string key, Func<double> initially) => new(key, initially, false, ValueKind.Double);

    /// <summary>An exact number, for sums of money. It belongs to the device.</summary>
    public static Saved<decimal> Decimal(string key) => new(key, static () => 0, ofDevice: true, ValueKind.Decimal);

    public static Saved<string> Text(string key, string initially = "", bool ofDevice = false) =>
        new(key, () => initially, ofDevice, ValueKind.Text);

    /// <summary>A text that can't be read or changed in passing by somebody who opens the file. One that was written openly, or is damaged, is logged and counts for nothing.</summary>
    /// <param name="scramblingKey">See <see cref="TextScrambler"/>.</param>
    public static Saved<string> ScrambledText(string key, string scramblingKey)
    {
        return new(key, static () => "", false, ValueKind.Text with { Get = Read, Set = Write });

        string Read(string name, string fallback)
        {
            try
            {
                return TextScrambler.Unscramble(ValueKind.Text.Get(name, ""), scramblingKey);
            }
            catch (FormatException exception)
            {
                Log.Error($"[{nameof(Saved)}] {nameof(ScrambledText)}: The saved text of {name} can't be read: {exception.Message}");
                return fallback;
            }
        }

        void Write(string name, string value) => ValueKind.Text.Set(name, TextScrambler.Scramble(value, scramblingKey));
    }

    /// <summary>A moment in UTC, to the second.</summary>
    public static Saved<DateTime> Moment(string key, bool ofDevice = false) => new(key, static () => default, ofDevice, ValueKind.Moment);

    /// <summary>A day without its time. It belongs to the device.</summary>
    public static Saved<DateTime> Date(string key) => new(key, static () => default, ofDevice: true, ValueKind.Date);
}

/// <summary>
/// A value that is read from the store once. From then on others can't change it there, until it is deleted here. It is only written
/// when it changes, so setting the value that it already has stores nothing.
/// </summary>
public sealed class Saved<T>
{
    private readonly string _key;
    private readonly Func<T> _initially;
    private readonly Func<IStoredValues> _store;
    private readonly ValueKind<T> _kind;

    /// <summary>The store that the known value belongs to; none before it is read or set. Each run of the game has a new one.</summary>
    private IStoredValues? _knownIn;

    private T _known = default!;

    internal Saved(string key, Func<T> initially, bool ofDevice, ValueKind<T> kind)
        : this(key, initially, ofDevice ? static () => PreferenceValues.Unrecorded : static () => SaveData.Values, kind) { }

    private Saved(string key, Func<T> initially, Func<IStoredValues> store, ValueKind<T> kind) =>
        (_key, _initially, _store, _kind) = (key, initially, store, kind);

    /// <summary>The value as long as none is stored.</summary>
    public T DefaultValue => _initially();

    public T Value
    {
        get
        {
            var store = Store;
            if (store != _knownIn)
                (_known, _knownIn) = (store.HasKey(_key) ? store.Get(_key, _kind, DefaultValue) : DefaultValue, store);
            return _known;
        }
        set
        {
            if (Store != _knownIn || !EqualityComparer<T>.Default.Equals(_known, value))
                Write(value);
        }
    }

    /// <summary>False as long as the value is the initial one.</summary>
    public bool IsStored => Store.HasKey(_key);

    private IStoredValues Store => _store();

    /// <summary>The value that a group has under this key, see <see cref="SaveData.Group"/>. It ends with the group.</summary>
    public Saved<T> In(string group)
    {
        ListedValues? values = null;
        StaticState.OnReset(() => values = null);
        return new(_key, _initially, () => values ??= SaveData.Group(group), _kind);
    }

    /// <summary>
    /// The value among the recorded preferences. Like one of the device it stays when the player's progress is deleted, but it is exported.
    /// </summary>
    public Saved<T> InPreferences() => new(_key, _initially, static () => PreferenceValues.Recorded, _kind);

    /// <summary>Stores the value even if it is the initial one, which may be another in the next version of the game.</summary>
    public void Write(T value)
    {
        (_known, _knownIn) = (value, Store);
        _knownIn.Set(_key, _kind, value);
    }

    public void Delete()
    {
        Store.DeleteKey(_key);
        _knownIn = null;
    }
}
