using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Everything that is exposed. A slot keeps what is changed while it is chosen; without one the values last until the game
/// ends.
/// </summary>
public sealed class ValuesPage
{
    private const int SlotCount = 3;

    private readonly ExposedValues[] _values;
    private int _slot;

    private ValuesPage() =>
        _values =
        [
            new("Player's ship", static () => ActorDataShip.GetPlayerShip().OrNone()?.ActorDataShip, KeepInSlot),
            new("Player's weapon", static () => ActorDataShip.GetPlayerShip().OrNone()?.Weapon, KeepInSlot),
            new("Rules", static () => GameData.Instance, KeepInSlot),
        ];

    public static DeveloperPage Make()
    {
        var page = new ValuesPage();
        return new DeveloperPage("tune-variant", "Values", page.FindGroups)
        {
            State = () => page._values.Sum(static values => values.ChangedCount) is > 0 and var count ? $"{count} changed" : "",
            Tiles =
            [
                .. Enumerable.Range(1, SlotCount).Select(page.SlotTile),
                new("refresh", "RESTORE", static () => false, () => page.Choose(slot: 0)),
            ],
        };
    }

    private IEnumerable<DeveloperGroup> FindGroups() => _values.Select(static values => values.Group).Where(static group => group.Rows.Count > 0);

    private DeveloperTile SlotTile(int slot) => new("content-save", $"SLOT {slot}", () => _slot == slot, () => Choose(slot));

    private void Choose(int slot)
    {
        _slot = slot;
        foreach (var values in _values)
        {
            values.Restore();
            values.Load(slot);
        }
    }

    private void KeepInSlot(ExposedValues changed)
    {
        if (_slot > 0)
            changed.Save(_slot);
    }
}
