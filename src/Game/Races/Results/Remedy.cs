using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Races.Results;

/// <summary>Something that the player owns already, and would do better with in the round that was lost.</summary>
/// <param name="Name">As the player knows it.</param>
/// <param name="Racer">The same one with it.</param>
public sealed record Remedy(string Name, Racer Racer)
{
    /// <summary>In races of a hundred. Less isn't worth a word.</summary>
    private const int LeastGain = 5;

    public static Remedy? For(Setback? setback) =>
        setback switch
        {
            HitsTaken => FindWeapon(),
            WeakerShip weaker => FindShip(weaker),
            _ => null,
        };

    private static Remedy? FindWeapon()
    {
        var lost = ControllerRace.GetRacer(isPlayer: true);
        var rivals = ControllerRace.GetRacer(isPlayer: false).Weapon;
        int chance = lost.Weapon == WeaponType.NONE ? 0 : new OwnedWeapon(lost.Weapon, lost.WeaponLevel).ChanceAgainst(rivals);
        return Choices.Weapons.Options.MaxBy(weapon => weapon.ChanceAgainst(rivals)) is { } best && best.ChanceAgainst(rivals) >= chance + LeastGain
            ? new Remedy(best.Type.ToStringPretty(), lost with { Weapon = best.Type, WeaponLevel = best.Level })
            : null;
    }

    private static Remedy? FindShip(WeakerShip weaker)
    {
        var lost = ControllerRace.GetRacer(isPlayer: true);
        return Choices.Ships.Options.MaxBy(ship => ship.GetStat(weaker.Stat)) is { } best
            && best.GetStat(weaker.Stat) > GameData.Instance.GetShipData(lost.Ship)!.GetStat(weaker.Stat)
            ? new Remedy(best.DisplayName, lost with { Ship = best.ItemId, ShipLevel = ControllerShipUpgrades.GetShipLevel(best.ItemId) })
            : null;
    }

    private static Loadout Choices => Loadout.For(ControllerRace.Race!, ControllerRace.Criterion);
}
