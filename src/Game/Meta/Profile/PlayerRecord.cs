using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>Counts what the player has done, and which ships and weapons the player likes best.</summary>
public static class PlayerRecord
{
    private const float MetresInKilometre = 1000;

    private static readonly UseCounts _ships = new("FAV_SHIPS", (int)ItemId.NUM_ITEM_IDS);
    private static readonly UseCounts _teams = new("FAV_TEAM", (int)Team.NUM_TEAMS);
    private static readonly UseCounts _weapons = new("FAV_WEAPONS", (int)WeaponType.NUM_WEAPONS);
    private static readonly Saved<int> _weaponsFired = Saved.Int("WEAPON_FIRED");
    private static readonly Saved<float> _distanceTravelled = Saved.Float("DIST_TRAVELLED");

    private static bool _hasFiredInThisRound;

    static PlayerRecord() => StaticState.OnReset(static () => _hasFiredInThisRound = false);

    /// <summary>Raised once in each round in which the player fires.</summary>
    public static event Action? FirstShotInRound;

    /// <summary>Null before the first race.</summary>
    public static ItemId? FavShip => (ItemId?)_ships.Favourite;

    public static Team? FavTeam => (Team?)_teams.Favourite;

    /// <summary>Null before the first race with a weapon.</summary>
    public static WeaponType? FavWeapon => (WeaponType?)_weapons.Favourite;

    /// <summary>Counts the weapons that were fired in races, over the merge track and with the orbital laser.</summary>
    public static int TotalWeaponsFired
    {
        get => _weaponsFired.Value;
        set => _weaponsFired.Value = value;
    }

    public static float MetresRaced
    {
        get => _distanceTravelled.Value;
        set => _distanceTravelled.Value = value;
    }

    public static int KilometresRaced => (int)(MetresRaced / MetresInKilometre);

    public static int TotalRacesWon => CupProgress.GetTotalRacesWon() + PilotProgress.NumQuickRaceWins;

    /// <summary>Begins to count.</summary>
    public static void Watch()
    {
        RaceSession.RoundDue += CountChoices;
        FinishLine.Approached += static distance => MetresRaced += distance;
        WeaponBase.FirstUsed += static ship =>
        {
            if (ship.Allegiance == Allegiance.Player)
                IncrementWeaponFired();
        };
        WeaponBase.Fired += static ship =>
        {
            if (ship.IsPlayer)
                NoteShotInRound();
        };
        RaceSession.RoundStarted += static () => _hasFiredInThisRound = false;
        GoldenShip.Fired += IncrementWeaponFired;
    }

    /// <summary>Counts what the player has chosen for a round.</summary>
    public static void CountChoice(ItemId ship, WeaponType weapon)
    {
        _ships.Count((int)ship);
        _teams.Count((int)GameData.Instance.GetShipData(ship)!.Team);
        if (weapon.IsValid())
            _weapons.Count((int)weapon);
    }

    /// <summary>Called for a weapon's first shot only, also if a pilot fires it over the merge track.</summary>
    private static void IncrementWeaponFired() => TotalWeaponsFired++;

    private static void NoteShotInRound()
    {
        if (_hasFiredInThisRound || !RaceSession.IsRaceInProgress)
            return;
        _hasFiredInThisRound = true;
        FirstShotInRound.Raise();
    }

    /// <summary>Counts what the player takes into a race. A weapon that is only lent wasn't chosen.</summary>
    private static void CountChoices()
    {
        if (RaceSession.Current!.RoundIndex > 0)
            return;
        foreach (var racer in RaceSession.Current.Choices)
            CountChoice(racer.Ship, racer.Weapon);
    }
}
