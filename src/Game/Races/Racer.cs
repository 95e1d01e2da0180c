using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Races;

/// <summary>One side of a race: the ship, what it carries and how much its stats are boosted.</summary>
/// <param name="Pilot">Who is named over the ship; null for nobody.</param>
/// <param name="Hue">Turn of a rival's ship round the colour circle, from 0 to 1. The player's ships have their own paint.</param>
public readonly record struct Racer(
    ItemId Ship,
    int ShipLevel,
    WeaponType Weapon = WeaponType.NONE,
    int WeaponLevel = 1,
    float StatBoost = 1,
    PilotCard? Pilot = null,
    float Hue = 0
)
{
    /// <summary>The ship's value with its upgrades and the boost.</summary>
    public float GetStat(ShipStat stat) => GameData.Instance.GetShipData(Ship)!.GetStat(stat, ShipLevel) * StatBoost;
}
