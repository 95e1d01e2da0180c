using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>A ship with the upgrades of whoever flies it.</summary>
internal readonly record struct ShipOnSide(Ship Ship, int Level)
{
    public int this[ShipStat stat] => Ship.GetStat(stat, Level);

    /// <summary>A ship with the player's own upgrades.</summary>
    public static ShipOnSide Of(Ship ship) => new(ship, ShipUpgrades.GetShipLevel(ship.ItemId));
}
