using System.Globalization;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// The members of an object that are marked with <see cref="ExposeAttribute"/>, to be changed while the game runs. They keep
/// what they were, and slots keep sets of values for other days.
/// </summary>
/// <param name="find">None while there is no such object.</param>
/// <param name="onChanged">A developer has changed a value.</param>
public sealed class ExposedValues(string name, Func<object?> find, Action<ExposedValues> onChanged)
{
    private readonly Dictionary<string, object> _originals = [];
    private object? _owner;

    public int ChangedCount => Find().Count(value => !value.Value.Equals(_originals[value.Path]));

    public DeveloperGroup Group => new(name, [.. Find().Select(RowOf)]);

    public void Restore()
    {
        foreach (var value in Find())
            value.Value = _originals[value.Path];
    }

    public void Save(int slot)
    {
        foreach (var value in Find())
            Preferences.SetString(KeyOf(slot, value), Convert.ToString(value.Value, CultureInfo.InvariantCulture)!);
    }

    /// <summary>What the slot doesn't have stays.</summary>
    public void Load(int slot)
    {
        foreach (var value in Find())
            value.SetFromText(Preferences.GetString(KeyOf(slot, value)));
    }

    private string KeyOf(int slot, ExposedValue value) => $"DEV_{slot}_{name}.{value.Path}";

    private List<ExposedValue> Find()
    {
        object? owner = find();
        if (owner is null)
            return [];
        List<ExposedValue> values = [.. ExposedValue.FindIn(owner)];
        if (!ReferenceEquals(owner, _owner))
        {
            _owner = owner;
            _originals.Clear();
            foreach (var value in values)
                _originals.Add(value.Path, value.Value);
        }
        return values;
    }

    private void Set(ExposedValue value, object changed)
    {
        value.Value = changed;
        onChanged(this);
    }

    private DeveloperRow RowOf(ExposedValue value)
    {
        if (value.Type == typeof(bool))
            return new FlagRow(value.Path, () => (bool)value.Value, isOn => Set(value, isOn));
        float original = Convert.ToSingle(_originals[value.Path], CultureInfo.InvariantCulture);
        return new NumberRow(
            value.Path,
            () => Convert.ToSingle(value.Value, CultureInfo.InvariantCulture),
            number => Set(value, Convert.ChangeType(number, value.Type, CultureInfo.InvariantCulture)),
            Min: 0,
            Max: original > 0 ? original * 2 : 1,
            IsWhole: value.Type == typeof(int)
        );
    }
}
