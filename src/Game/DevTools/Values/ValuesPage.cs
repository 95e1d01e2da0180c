using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Everything that is exposed. A slot keeps what is changed while it is chosen, also for later starts; without one the values last
/// until the game ends.
/// </summary>
public sealed class ValuesPage
{
    private const int SlotCount = 3;
    private const string SlotKey = "DEV_SLOT";

    private readonly ExposedValues[] _values =
    [
        new("Player's ship", static () => ActorDataShip.GetPlayerShip().OrNone()?.ActorDataShip, static () => Slot),
        new("Player's weapon", static () => ActorDataShip.GetPlayerShip().OrNone()?.Weapon, static () => Slot),
        new("Rules", static () => GameData.Instance, static () => Slot),
    ];

    private static int Slot => Preferences.GetInt(SlotKey);

    public DeveloperPage Make() =>
        new("tune-variant", "Values", () => _values.Select(static values => values.Group).Where(static group => group.Rows.Count > 0))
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

    private DeveloperTile SlotTile(int slot) => new("content-save", $"SLOT {slot}", () => Slot == slot, () => Choose(slot));

    private void Choose(int slot)
    {
        Preferences.SetInt(SlotKey, slot);
        foreach (var values in _values)
        {
            values.Restore();
            values.Load();
        }
    }
}
