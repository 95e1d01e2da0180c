using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Lets developers change the members of an object that are marked with <see cref="ExposeAttribute"/> while the game runs. The
/// original values can be restored, and slots keep sets of values for later.
/// </summary>
/// <param name="find">Finds the object. Null while there is none.</param>
/// <param name="slot">The slot whose values each new object gets. Null: new objects stay as they are.</param>
public sealed class ExposedValues(string name, Func<object?> find, Func<ListedValues?> slot)
{
    private const string ObjectKey = "of";

    private readonly Dictionary<string, object?> _originals = [];
    private object? _owner;

    public int ChangedCount => Find().Count(IsChanged);

    public DeveloperGroup Group => new(name, [.. Find().Select(RowOf)]);

    /// <summary>Lets the screen list the values, as long as there is an object that has them.</summary>
    public void ListOn(ScreenExposedValues screen)
    {
        if (find() is { } owner)
            screen.AddRootObject(name, owner);
        else
            screen.RemoveRootObject(name);
    }

    public void Restore()
    {
        foreach (var value in Find())
            value.Value = _originals[value.Path];
    }

    /// <summary>Takes the values from the slot. Values that the slot lacks stay as they are.</summary>
    public void Load()
    {
        if (slot() is { } kept)
            foreach (var value in Find().Where(value => kept.HasKey(KeyOf(value))))
                value.TrySet(kept.Get(KeyOf(value), ValueKind.Text, ""));
    }

    public void Save()
    {
        if (slot() is { } kept)
            foreach (var value in Find())
                kept.Set(KeyOf(value), ValueKind.Text, $"{value}");
    }

    /// <summary>Takes the values that the document has under the names of the members.</summary>
    public void Read(JsonNode? document)
    {
        if (find() is { } owner)
            ExposeJson.ReadJsonObject(owner, document);
    }

    /// <summary>Has to be called in each frame, to find new objects.</summary>
    public void Watch()
    {
        if (find() is not { } owner || ReferenceEquals(owner, _owner))
            return;
        _owner = owner;
        _originals.Clear();
        foreach (var value in ExposedValue.FindIn(owner))
            _originals.Add(value.Path, value.Value);
        Load();
    }

    /// <summary>The name of the object, and all values that differ from the original ones.</summary>
    public IEnumerable<KeyValuePair<string, string?>> DescribeChanges() =>
        Find().Where(IsChanged).Select(static value => KeyValuePair.Create(value.Path, (string?)$"{value}")).Prepend(KeyValuePair.Create(ObjectKey, (string?)name));

    /// <summary>Takes over changes that were described for an object of that name.</summary>
    public void TakeChanges(IReadOnlyCollection<KeyValuePair<string, string?>> changes)
    {
        if (!changes.Contains(KeyValuePair.Create(ObjectKey, (string?)name)))
            return;
        foreach (var value in Find())
            if (changes.FirstOrDefault(change => change.Key == value.Path).Value is { } text)
                value.TrySet(text);
    }

    private bool IsChanged(ExposedValue value) => !Equals(value.Value, _originals[value.Path]);

    private string KeyOf(ExposedValue value) => $"{name}.{value.Path}";

    private IEnumerable<ExposedValue> Find()
    {
        Watch();
        return find() is { } owner ? ExposedValue.FindIn(owner) : [];
    }

    private DeveloperRow RowOf(ExposedValue value)
    {
        string title = MemberNames.ToWords(value.Path);
        if (value.Type == typeof(bool))
            return new FlagRow(title, () => value.Value is true, isOn => value.Value = isOn);
        if (value.Type == typeof(string))
            return new TextFieldRow(title, value.ToString, text => value.Value = text);
        if (value.Type.IsEnum)
            return new PageRow(ChoicePage(title, value));
        float original = Convert.ToSingle(_originals[value.Path], CultureInfo.InvariantCulture);
        return new NumberRow(
            title,
            () => Convert.ToSingle(value.Value, CultureInfo.InvariantCulture),
            number => value.Value = Convert.ChangeType(number, value.Type, CultureInfo.InvariantCulture),
            Min: 0,
            Max: original > 0 ? original * 2 : 1,
            IsWhole: value.Type != typeof(float) && value.Type != typeof(double)
        );
    }

    private DeveloperPage ChoicePage(string title, ExposedValue value) =>
        new("format-list-bulleted", title, () => [new("Choose", [.. Enum.GetNames(value.Type).Select(choice => ChoiceRow(value, choice))])])
        {
            State = value.ToString,
        };

    private ActionRow ChoiceRow(ExposedValue value, string choice) =>
        new(choice, () => value.Value = Enum.Parse(value.Type, choice)) { State = () => value.ToString() == choice ? "chosen" : "" };
}
