using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Configuration;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Everything that is exposed. A slot keeps what is changed while it is chosen, also for later starts; without one the values last
/// until the game ends.
/// </summary>
public sealed class ValuesPage
{
    private const int SlotCount = 3;
    private const string Group = "DEV";

    private static readonly Saved<int> Slot = Saved.Int("SLOT").In(Group);

    private readonly ExposedValues[] _values =
    [
        new("Player's ship", static () => ActorDataShip.GetPlayerShip().OrNone()?.ActorDataShip, static () => Kept),
        new("Player's weapon", static () => ActorDataShip.GetPlayerShip().OrNone()?.Weapon, static () => Kept),
        new("Rules", static () => RemoteConfigFacade.AreValuesExpected ? null : GameData.Instance, static () => Kept),
    ];

    private static ListedValues? Kept => Slot.Value > 0 ? SaveDataFacade.Group($"{Group}_{Slot.Value}") : null;

    public DeveloperPage Make() =>
        new("tune-variant", "Values", FindGroups)
        {
            State = () => _values.Sum(static values => values.ChangedCount) is > 0 and var count ? $"{count} changed" : "",
            Tiles =
            [
                .. Enumerable.Range(1, SlotCount).Select(SlotTile),
                new("refresh", "RESTORE", static () => false, () => Choose(slot: 0)),
            ],
        };

    /// <summary>In every frame, so that new ships and weapons have the chosen values, too.</summary>
    public void Watch()
    {
        foreach (var values in _values)
            values.Watch();
    }

    private IEnumerable<DeveloperGroup> FindGroups()
    {
        foreach (var values in _values)
            yield return values.Group;
        if (Kept is { } slot)
            yield return new(
                "For others",
                new ActionRow("Copy what the slot has", () => Clipboard.Text = slot.Export()),
                new ActionRow("Paste into the slot", () => Change(() => slot.Import(Clipboard.Text))),
                new ActionRow("Empty the slot", () => Change(slot.DeleteAll))
            );
    }

    private void Change(Action slot)
    {
        slot();
        Choose(Slot.Value);
    }

    private DeveloperTile SlotTile(int slot) => new("content-save", $"SLOT {slot}", () => Slot.Value == slot, () => Choose(slot));

    private void Choose(int slot)
    {
        Slot.Value = slot;
        foreach (var values in _values)
        {
            values.Restore();
            values.Load();
        }
    }
}
