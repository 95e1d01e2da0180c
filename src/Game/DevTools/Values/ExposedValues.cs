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

    public int ChangedCount => Find().Count(value => !value.Value!.Equals(_originals[KeyOf(value)]));

    public DeveloperGroup Group => new(name, [.. Find().Select(RowOf)]);

    public void Restore()
    {
        foreach (var value in Find())
            value.Value = _originals[KeyOf(value)];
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
            if (Expose.TryGetValueFromString(Preferences.GetString(KeyOf(slot, value)), value.Type, out object? kept))
                value.Value = kept;
    }

    private static string KeyOf(ObjectData value) => value.DisplayPath.ToString()!;

    private string KeyOf(int slot, ObjectData value) => $"DEV_{slot}_{name}.{KeyOf(value)}";

    private List<ObjectData> Find()
    {
        object? owner = find();
        if (owner is null)
            return [];
        var values = new Finder();
        ExposeUI.BuildObjectUI<ExposeAttribute>(name, owner, values);
        if (!ReferenceEquals(owner, _owner))
        {
            _owner = owner;
            _originals.Clear();
            foreach (var value in values.Found)
                _originals.Add(KeyOf(value), value.Value!);
        }
        return values.Found;
    }

    private void Set(ObjectData value, object changed)
    {
        value.Value = changed;
        onChanged(this);
    }

    private DeveloperRow RowOf(ObjectData value)
    {
        string label = KeyOf(value);
        if (value.Type == typeof(bool))
            return new FlagRow(label, () => (bool)value.Value!, isOn => Set(value, isOn));
        float original = Convert.ToSingle(_originals[label], CultureInfo.InvariantCulture);
        return new NumberRow(
            label,
            () => Convert.ToSingle(value.Value, CultureInfo.InvariantCulture),
            number => Set(value, Convert.ChangeType(number, value.Type, CultureInfo.InvariantCulture)),
            Min: 0,
            Max: original > 0 ? original * 2 : 1,
            IsWhole: value.Type == typeof(int)
        );
    }

    private sealed class Finder : ExposeUI.IBuilderEventHandler
    {
        public readonly List<ObjectData> Found = [];

        public void OnValueField(string rootObjectName, ObjectData currFieldData)
        {
            if (currFieldData.Type == typeof(bool) || currFieldData.Type == typeof(int) || currFieldData.Type == typeof(float))
                Found.Add(currFieldData);
        }

        public void OnArrayField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildElements) { }

        public void OnArrayElementsEnd(string rootObjectName, ObjectData currFieldData) { }

        public void OnObjectField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildFields) { }

        public void OnObjectFieldsEnd(string rootObjectName, ObjectData currFieldData) { }
    }
}
