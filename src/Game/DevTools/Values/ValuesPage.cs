using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Lets developers change all exposed values while the game runs. Slots keep sets of values. The slot that was last loaded or
/// saved is also used for new ships and at later starts.
/// </summary>
public sealed class ValuesPage
{
    private const int SlotCount = 3;
    private const string Group = "DEV";

    /// <summary>Writes changes as one line, which fits into a message to somebody else.</summary>
    private static readonly SimpleDataSerializer Changes = new();

    private static readonly Saved<int> LastSlot = Saved.Int("SLOT").In(Group);

    private readonly ExposedValues[] _values =
    [
        new("Player's ship", static () => ActorDataShip.GetPlayerShip().OrNone()?.ActorDataShip, static () => Kept),
        new("Player's weapon", static () => ActorDataShip.GetPlayerShip().OrNone()?.Weapon, static () => Kept),
        new("Rules", static () => RemoteConfigFacade.AreValuesExpected ? null : GameData.Instance, static () => Kept),
    ];

    private static ListedValues? Kept => LastSlot.Value > 0 ? Slot(LastSlot.Value) : null;

    public DeveloperPage Make() =>
        new(
            "tune-variant",
            "Values",
            () =>
                [
                    .. ValueGroups,
                    new(
                        "All of them",
                        new ActionRow("All in one list", ShowList) { LeavesMenu = true },
                        new ActionRow("Restore", Restore) { ChangesPage = true },
                        new ActionRow("Copy changes", CopyChanges),
                        new ActionRow("Paste changes", PasteChanges) { ChangesPage = true },
                        new ActionRow("Paste JSON", PasteJson) { ChangesPage = true }
                    ),
                    new("Slots", [.. Enumerable.Range(1, SlotCount).Select(slot => new PageRow(SlotPage(slot)))]),
                ]
        )
        {
            State = () => _values.Sum(static values => values.ChangedCount) is > 0 and var count ? $"{count} changed" : "",
        };

    private IEnumerable<DeveloperGroup> ValueGroups => _values.Select(static values => values.Group);

    /// <summary>Called in every frame, so that new ships and weapons get the chosen values, too.</summary>
    public void Watch()
    {
        foreach (var values in _values)
            values.Watch();
    }

    private static ListedValues Slot(int number) => SaveDataFacade.Group($"{Group}_{number}");

    private DeveloperPage SlotPage(int slot) =>
        new(
            "content-save",
            $"Slot {slot}",
            () =>
                [
                    .. ValueGroups,
                    new(
                        "Slot",
                        new ActionRow("LOAD", () => Load(slot)) { ChangesPage = true },
                        new ActionRow("SAVE", () => Save(slot)),
                        new ActionRow("Copy", () => Clipboard.Text = Slot(slot).Export()),
                        new ActionRow("Paste", () => Slot(slot).Import(Clipboard.Text)),
                        new ActionRow("Empty", () => SaveDataFacade.DeleteGroup(Slot(slot).Id))
                    ),
                ]
        )
        {
            State = () => LastSlot.Value == slot ? "used last" : "",
        };

    private void Load(int slot)
    {
        Restore();
        LastSlot.Value = slot;
        foreach (var values in _values)
            values.Load();
    }

    private void Save(int slot)
    {
        LastSlot.Value = slot;
        foreach (var values in _values)
            values.Save();
    }

    /// <summary>Reads values from a text such as <c>{"DelayBeforeFire": 2}</c>.</summary>
    private void PasteJson()
    {
        var document = JsonLookups.LoadJson(Clipboard.Text);
        Log.Info(document.ToDebug("Pasted values"));
        foreach (var values in _values)
            values.Read(document);
    }

    private void ShowList()
    {
        var screen = ScreenExposedValues.Instance!;
        foreach (var values in _values)
            values.ListOn(screen);
        Facades<ScreenFacade>.Instance.ShowOverAll(screen);
    }

    private void CopyChanges() => Clipboard.Text = Changes.SerializeRecords(_values.Select(static values => values.DescribeChanges()));

    private void PasteChanges()
    {
        try
        {
            foreach (KeyValuePair<string, string?>[] record in Changes.DeserializeRecords(Clipboard.Text).Select(Enumerable.ToArray).ToArray())
                Array.ForEach(_values, values => values.TakeChanges(record));
        }
        catch (FormatException exception)
        {
            Log.Warning($"These are no changes: {exception.Message}");
        }
    }

    private void Restore()
    {
        LastSlot.Value = 0;
        foreach (var values in _values)
            values.Restore();
    }
}
