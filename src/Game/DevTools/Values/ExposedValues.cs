using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Lets developers change the members of an object that are marked with <see cref="ExposeAttribute"/> while the game runs. Slots keep sets
/// of values. The one that was last loaded or saved is also used for new objects and at later starts.
/// </summary>
/// <param name="key">The preferences of the slots begin with it.</param>
/// <param name="find">Finds the object. Null while there is none.</param>
/// <param name="slotCount">With 0, or without a key, nothing is kept.</param>
/// <param name="mark">The page shows only members with that kind of <see cref="ExposeAttribute"/>. Null: all that are marked.</param>
public sealed class ExposedValues(string name, string key, Func<object?> find, int slotCount = 3, Type? mark = null)
{
    /// <summary>The slot with the values that the object had before anybody changed them.</summary>
    private const string OriginalSlot = "0";

    /// <summary>Names the object among the changes.</summary>
    private const string ObjectKey = "of";

    /// <summary>The texts of all values, before a slot was loaded.</summary>
    private readonly Dictionary<string, string> _originals = [];

    private object? _owner;

    /// <summary>The object whose values the page was drawn with.</summary>
    private object? _shown;

    private bool _isPageOpen;

    public DeveloperPage Page =>
        new("tune-variant", name, () => HasSlots ? [Values, Slots] : [Values])
        {
            State = () => ChangedCount is > 0 and var count ? $"{count} changed" : "",
            Shown = () => _isPageOpen = true,
            Hidden = () => _isPageOpen = false,
        };

    public int ChangedCount => Find().Count(IsChanged);

    private bool HasSlots => slotCount > 0 && key.Length > 0;

    private string LastSlotKey => $"EXDM_{key}_SLOT";

    private KeyValuePair<string, string?> OwnName => KeyValuePair.Create(ObjectKey, (string?)name);

    private DeveloperGroup Values
    {
        get
        {
            _shown = find();
            return new(name, [.. Find().Select(RowOf)]);
        }
    }

    private DeveloperGroup Slots =>
        new(
            "Slots",
            [
                new ActionRow("Restore", Restore) { ChangesPage = true },
                .. Enumerable.Range(1, slotCount).Select(slot => new PageRow(SlotPage($"{slot}"))),
            ]
        );

    /// <summary>Lets the screen list the values, as long as there is an object that has them.</summary>
    public void ListOn(ScreenExposedValues screen)
    {
        if (find() is { } owner)
            screen.AddRootObject(name, owner);
        else
            screen.RemoveRootObject(name);
    }

    /// <summary>Takes the values that the document has under the names of the members.</summary>
    public void Read(JsonNode? document)
    {
        if (find() is { } owner)
            ExposeJson.ReadJsonObject(owner, document);
    }

    /// <summary>Has to be called in each frame, to find new objects. The open page goes on with the values of the new one.</summary>
    public void Watch()
    {
        TakeNewOwner();
        if (_isPageOpen && !ReferenceEquals(find(), _shown))
            ScreenDeveloper.Instance?.Redraw();
    }

    /// <summary>The name of the object, and all values that differ from the original ones.</summary>
    public IEnumerable<KeyValuePair<string, string?>> DescribeChanges() =>
        Find().Where(IsChanged).Select(static value => KeyValuePair.Create(value.Path, (string?)$"{value}")).Prepend(OwnName);

    /// <summary>Takes over changes that were described for an object of that name.</summary>
    public void TakeChanges(IReadOnlyCollection<KeyValuePair<string, string?>> changes)
    {
        if (!changes.Contains(OwnName))
            return;
        foreach (var value in Find())
            if (changes.FirstOrDefault(change => change.Key == value.Path).Value is { } text)
                value.TrySet(text);
    }

    private void TakeNewOwner()
    {
        if (find() is not { } owner || ReferenceEquals(owner, _owner))
            return;
        _owner = owner;
        _originals.Clear();
        foreach (var value in ExposedValue.FindIn(owner))
            _originals.TryAdd(value.Path, $"{value}");
        if (!HasSlots)
            return;
        ExposePreferences.SaveObject(SlotKey(OriginalSlot), owner);
        if (Preferences.Has(LastSlotKey))
            ExposePreferences.LoadObject(SlotKey(Preferences.GetString(LastSlotKey)), owner);
    }

    private DeveloperPage SlotPage(string slot) =>
        new(
            "content-save",
            $"Slot {slot}",
            () =>
                [
                    Values,
                    new("Slot", new ActionRow("LOAD", () => Load(slot)) { ChangesPage = true }, new ActionRow("SAVE", () => Save(slot))),
                ]
        )
        {
            State = () => Preferences.GetString(LastSlotKey) == slot ? "used last" : "",
        };

    private void Restore()
    {
        Load(OriginalSlot);
        // The slot lacks values that have appeared since it was filled.
        foreach (var value in Find().Where(IsChanged).ToArray())
            value.TrySet(_originals[value.Path]);
    }

    /// <summary>Values that the slot lacks stay as they are.</summary>
    private void Load(string slot)
    {
        Preferences.SetString(LastSlotKey, slot);
        if (find() is { } owner)
            ExposePreferences.LoadObject(SlotKey(slot), owner);
    }

    private void Save(string slot)
    {
        Preferences.SetString(LastSlotKey, slot);
        if (find() is { } owner)
            ExposePreferences.SaveObject(SlotKey(slot), owner);
    }

    private string SlotKey(string slot) => $"{key}_{slot}";

    /// <summary>A value that has appeared since, such as another element of a list, is original at first.</summary>
    private bool IsChanged(ExposedValue value)
    {
        string text = $"{value}";
        return !_originals.TryAdd(value.Path, text) && text != _originals[value.Path];
    }

    private IEnumerable<ExposedValue> Find()
    {
        TakeNewOwner();
        return find() is { } owner ? ExposedValue.FindIn(owner, mark ?? typeof(ExposeAttribute)) : [];
    }

    private DeveloperRow RowOf(ExposedValue value)
    {
        string title = $"{name}.{value.Path}";
        return value.Type == typeof(bool)
            ? new FlagRow(title, () => value.Value is true, isOn => value.Value = isOn)
            : new TextFieldRow(title, value.ToString, text => value.TrySet(text)) { SetsAtOnce = true };
    }
}
