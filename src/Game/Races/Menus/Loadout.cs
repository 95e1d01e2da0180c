using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Races.Menus;

public enum SelectionPhase
{
    Ship,
    Weapon,
    Boosts,
}

/// <summary>
/// What the player takes into a race, chosen in phases: a ship for each round, weapons as long as there are any, and perhaps a
/// boost for the whole race.
/// </summary>
public sealed class Loadout(int rounds, IReadOnlyList<Ship> ships, IReadOnlyList<OwnedWeapon> weapons)
{
    public int Rounds => rounds;

    public SelectionPhase Phase { get; private set; }

    /// <summary>The player's best ship, if the race doesn't admit it.</summary>
    public Ship? BarredShip { get; private init; }

    public RoundChoice<Ship> Ships { get; } = new(ships, rounds);

    public RoundChoice<OwnedWeapon> Weapons { get; } = new(weapons, rounds);

    public StatTier? Boost { get; private set; }

    /// <summary>Factor on the stats of the player's ships.</summary>
    public float BoostMultiplier => Boost is { } boost ? GameData.Instance.GetStatBoostMultiplier((int)boost) : 1;

    /// <summary>The chosen boost, if the player has to buy it first.</summary>
    public StatTier? BoostToBuy => Boost is { } boost && !RaceBoosts.HasTier(boost) ? boost : null;

    /// <summary>Ships and weapons by round. Each round has to have a ship.</summary>
    public Racer[] Racers => [.. Enumerable.Range(0, rounds).Select(RacerOf)];

    /// <summary>The choice of the current phase; null for boosts, which count for all rounds.</summary>
    public RoundChoice? Choice =>
        Phase switch
        {
            SelectionPhase.Ship => Ships,
            SelectionPhase.Weapon => Weapons,
            SelectionPhase.Boosts => null,
        };

    public bool CanConfirm =>
        Phase switch
        {
            SelectionPhase.Ship => Ships.IsFull,
            SelectionPhase.Weapon => Weapons.IsComplete,
            SelectionPhase.Boosts => true,
        };

    /// <summary>Whether there are enough ships for all rounds.</summary>
    public bool CanBeFilled => Ships.Count >= rounds;

    /// <summary>The phase that follows. Without any weapon left to choose, that is the one for boosts.</summary>
    public SelectionPhase NextPhase => Phase == SelectionPhase.Ship && !Weapons.IsComplete ? SelectionPhase.Weapon : SelectionPhase.Boosts;

    /// <summary>Whether there is a choice to take back, or a phase to return to.</summary>
    public bool CanUndo => Phase != SelectionPhase.Ship || !Ships.IsEmpty;

    /// <summary>The round for which the player chooses next; null when nothing is left to choose.</summary>
    public int? NextRound => Choice is { IsComplete: false } choice ? choice.NextRound : null;

    /// <summary>Offers all that the player owns and the race admits, the best first.</summary>
    public static Loadout For(Race race, RaceCriterion criterion)
    {
        int rounds = race.Challenges.Length;
        Ship[] ships = [.. GameData.Instance.ShipData.Ships.Reverse().Where(static ship => KnownShips.IsUnlocked(ship.ItemId))];
        return new(rounds, [.. ships.Where(criterion.Admits)], [.. OwnedWeapon.All().Where(weapon => criterion.Admits(weapon.Type))])
        {
            BarredShip = ships.FirstOrDefault() is { } best && !criterion.Admits(best) ? best : null,
        };
    }

    public void Confirm() => Phase = NextPhase;

    /// <summary>Chooses everything anew: the best ship left for each round, and random weapons of different types.</summary>
    public void Fill(Race race)
    {
        Ships.ClearAll();
        Weapons.ClearAll();
        while (!Ships.IsComplete && Ships.NextRound is { } round)
            Ships.Choose(Ships.Free.MaxBy(ship => ship.GetStat(race.Challenges[round].Stat))!, round);
        while (Weapons.NextRound is { } round && FindOtherWeapons() is { Length: > 0 } others)
            Weapons.Choose(others.GetRandom()!, round);
    }

    /// <summary>Takes the last choice back, or returns to the phase before.</summary>
    /// <returns>Whether the phase has changed.</returns>
    public bool Undo()
    {
        switch (Phase)
        {
            case SelectionPhase.Ship:
                Ships.ClearLast();
                return false;
            case SelectionPhase.Weapon when Weapons.ClearLast():
                return false;
            case SelectionPhase.Boosts when Boost is not null:
                Boost = null;
                return false;
            default:
                // With fewer weapons than rounds there was hardly a choice, so the phase of the weapons is left out.
                Phase = Phase == SelectionPhase.Boosts && Weapons.Count >= rounds ? SelectionPhase.Weapon : SelectionPhase.Ship;
                return true;
        }
    }

    /// <summary>Chooses a boost, or takes it off if it is already chosen.</summary>
    public void Toggle(StatTier boost) => Boost = Boost == boost ? null : boost;

    /// <summary>The best weapon of each type that no round has yet.</summary>
    private OwnedWeapon[] FindOtherWeapons()
    {
        var flown = Enumerable.Range(0, rounds).Select(round => Weapons[round]?.Type).ToArray();
        return [.. Weapons.Free.Where(weapon => !flown.Contains(weapon.Type)).DistinctBy(static weapon => weapon.Type)];
    }

    private Racer RacerOf(int round)
    {
        var ship = Ships[round]!.ItemId;
        var (weapon, level) = Weapons[round] is { } owned ? (owned.Type, owned.Level) : (WeaponType.NONE, 1);
        return new Racer(ship, ShipUpgrades.GetShipLevel(ship), weapon, level, BoostMultiplier);
    }
}
