/*
 * Converts between the ship numbers from 1 used here and the game's ItemId from 0, for racers and
 * for a rival's rounds.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.RaceBalance;

/// <summary>A ship, numbered from 1 to 60, and what it carries. Level 0 is a ship without a weapon.</summary>
internal readonly record struct Entry(int Ship, int ShipLevel, WeaponType Weapon = WeaponType.NONE, int WeaponLevel = 0)
{
    /// <summary>
    /// Without a weapon the racer still gets weapon level 1: ship 5 becomes ItemId 4, NONE, 1,
    /// which Of turns back into 5 and level 0.
    /// </summary>
    public Racer Racer => new((ItemId)(Ship - 1), ShipLevel, WeaponLevel > 0 ? Weapon : WeaponType.NONE, Math.Max(1, WeaponLevel));

    public static Entry Of(Racer racer) =>
        new((int)racer.Ship + 1, racer.ShipLevel, racer.Weapon, racer.Weapon == WeaponType.NONE ? 0 : racer.WeaponLevel);

    /// <summary>
    /// The round counts from 0 and must exist in all four lists.
    /// </summary>
    public static Entry OfRival(Race race, int round)
    {
        var rival = race.Opponent;
        return new(
            (int)rival.ShipIdsForChallenges[round] + 1,
            rival.ShipLevelsForChallenges[round],
            rival.WeaponsForChallenges[round],
            rival.WeaponLevelsForChallenges[round]
        );
    }
}
