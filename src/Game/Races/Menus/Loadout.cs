using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using StatTier = Quennarvolt.Game.Races.Championship.ControllerRaceStatBoost.StatTier;

namespace Quennarvolt.Game.Races.Menus;

public enum SelectionPhase
{
    Ship,
    Weapon,
    Boosts,
}

/// <summary>
/// What the player takes into a race, chosen one phase after the other: a ship for each round, weapons as far as there are
/// any, and a boost for the whole race, if the player wants one.
/// </summary>
public sealed class Loadout(int rounds, IReadOnlyList<Ship> ships, IReadOnlyList<OwnedWeapon> weapons)
{
    public int Rounds => rounds;

    public SelectionPhase Phase { get; private set; }

    /// <summary>The player's best one, if the race admits only lesser ships.</summary>
    public Ship? BarredShip { get; private init; }

    public RoundChoice<Ship> Ships { get; } = new(ships, rounds);

    /// <summary>The only one for the only round is taken along unasked.</summary>
    public RoundChoice<OwnedWeapon> Weapons { get; } = TakeOnlyOne(new(weapons, rounds));

    public StatTier? Boost { get; private set; }

    /// <summary>What it makes of the player's values.</summary>
    public float BoostMultiplier => Boost is { } boost ? GameData.Instance.GetStatBoostMultiplier((int)boost) : 1;

    /// <summary>The player has chosen a boost that must be bought first.</summary>
    public StatTier? BoostToBuy => Boost is { } boost && !ControllerRaceStatBoost.HasTier(boost) ? boost : null;

    /// <summary>By round; each needs a ship.</summary>
    public Racer[] Racers => [.. Enumerable.Range(0, rounds).Select(RacerOf)];

    /// <summary>What this phase hands out to the rounds; boosts count for all of them.</summary>
    public RoundChoice? Choice =>
        Phase switch
        {
            SelectionPhase.Ship => Ships,
            SelectionPhase.Weapon => Weapons,
            _ => null,
        };

    public bool CanConfirm =>
        Phase switch
        {
            SelectionPhase.Ship => Ships.IsFull,
            SelectionPhase.Weapon => Weapons.IsComplete,
            _ => true,
        };

    /// <summary>Each round can have a ship.</summary>
    public bool CanBeFilled => Ships.Count >= rounds;

    /// <summary>Nobody chooses weapons who has none, or one and nowhere else to take it.</summary>
    public SelectionPhase NextPhase => Phase == SelectionPhase.Ship && !Weapons.IsComplete ? SelectionPhase.Weapon : SelectionPhase.Boosts;

    /// <summary>There is something to take back, or a phase to go back to.</summary>
    public bool CanUndo => Phase != SelectionPhase.Ship || !Ships.IsEmpty;

    /// <summary>The one that the player is asked about.</summary>
    public int? NextRound => Choice is { IsComplete: false } choice ? choice.NextRound : null;

    /// <summary>With all that the player owns and the race admits, the best first. Of weapons that are alike each round can use one.</summary>
    public static Loadout For(Race race, RaceCriterion criterion)
    {
        int rounds = race.Challenges.Length;
        var weapons = OwnedWeapon.All().Where(weapon => criterion.Admits(weapon.Type)).GroupBy(static weapon => weapon).SelectMany(alike => alike.Take(rounds));
        Ship[] ships = [.. GameData.Instance.ShipData.Ships.Reverse().Where(static ship => ControllerProgression.GetShipUnlocked(ship.ItemLevel))];
        return new(rounds, [.. ships.Where(criterion.Admits)], [.. weapons])
        {
            BarredShip = ships.FirstOrDefault() is { } best && !criterion.Admits(best) ? best : null,
        };
    }

    public void Confirm() => Phase = NextPhase;

    /// <summary>What the player hasn't chosen yet: the best that is left for each round, and no boost that would have to be bought.</summary>
    public void Fill(Race race)
    {
        while (!Ships.IsComplete && Ships.NextRound is { } round)
            Ships.Choose(Ships.Free.MaxBy(ship => ship.GetStat(race.Challenges[round].Stat))!, round);
        while (!Weapons.IsComplete && Weapons.NextRound is { } round)
            Weapons.Choose(Weapons.Free.MaxBy(weapon => weapon.ChanceAgainst(race.Opponent.WeaponsForChallenges[round]))!, round);
        if (BoostToBuy is not null)
            Boost = null;
    }

    /// <summary>Takes the last choice back, or leads to the phase before.</summary>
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
                Phase = Phase == SelectionPhase.Boosts && Weapons is { Count: > 0, LeavesNoChoice: false } ? SelectionPhase.Weapon : SelectionPhase.Ship;
                return true;
        }
    }

    /// <summary>A second time takes it off.</summary>
    public void Toggle(StatTier boost) => Boost = Boost == boost ? null : boost;

    /// <summary>Goes on where the player was, with all that is still there.</summary>
    public void Resume(Loadout before)
    {
        for (int round = 0; round < rounds; round++)
        {
            if (before.Ships[round] is { } ship)
                Ships.Choose(ship, round);
            if (before.Weapons[round] is { } weapon)
                Weapons.Choose(weapon, round);
        }
        (Phase, Boost) = (before.Phase, before.Boost);
    }

    private static RoundChoice<OwnedWeapon> TakeOnlyOne(RoundChoice<OwnedWeapon> weapons)
    {
        if (weapons.LeavesNoChoice)
            weapons.Put(0, 0);
        return weapons;
    }

    private Racer RacerOf(int round)
    {
        var ship = Ships[round]!.ItemId;
        var (weapon, level) = Weapons[round] is { } owned ? (owned.Type, owned.Level) : (WeaponType.NONE, 1);
        return new Racer(ship, ControllerShipUpgrades.GetShipLevel(ship), weapon, level, BoostMultiplier);
    }
}
