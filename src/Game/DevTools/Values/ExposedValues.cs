using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// The members of an object that are marked with <see cref="ExposeAttribute"/>, to be changed while the game runs. They keep
/// what they were, and slots keep sets of values for other days.
/// </summary>
/// <param name="find">None while there is no such object.</param>
/// <param name="slot">What it has goes to each new object; none if that stays as it is.</param>
public sealed class ExposedValues(string name, Func<object?> find, Func<ListedValues?> slot)
{
    private readonly Dictionary<string, object?> _originals = [];
    private object? _owner;

    public int ChangedCount => Find().Count(value => !Equals(value.Value, _originals[value.Path]));

    public DeveloperGroup Group => new(name, [.. Find().Select(RowOf)]);

    public void Restore()
    {
        foreach (var value in Find())
            value.Value = _originals[value.Path];
    }

    /// <summary>What the slot doesn't have stays.</summary>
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

    /// <summary>What the document has under the names of the members.</summary>
    public void Read(JsonNode? document)
    {
        if (find() is { } owner)
            ExposeJson.ReadJsonObject(owner, document);
    }

    /// <summary>Looks whether there is a new object.</summary>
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
