using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>One round of a race on any open cup, each time somewhere else and against somebody else, who is about as good as the player.</summary>
public static class QuickRaces
{
    /// <summary>The rival's ship, counted from the player's best one.</summary>
    private const int WeakestShip = -2;
    private const int StrongestShip = 1;

    /// <summary>For players who still learn when to start and to fire.</summary>
    private const int StrongestShipAtFirst = -1;
    private const int WinsOfBeginner = 4;

    private static (Challenge.ChallengeIcon Stretch, string Rival, string Taunt)? _last;

    static QuickRaces() => StaticState.OnReset(static () => _last = null);

    public static Race Draw(Cup cup)
    {
        var race = ControllerChampionship.GetRandomRace(cup);
        var stretch = race.Challenges.GetRandom(static stretch => stretch.Icon != _last?.Stretch)!;
        var rival = cup.Races.GetRandom(static race => !race.IsBoss && race.Opponent.NameNode != _last?.Rival && !HasPlayersFace(race.Opponent))!.Opponent;
        string taunt = GameData.Instance.QuickRaceTauntNodes.GetRandomExcept(_last?.Taunt) ?? "";
        _last = (stretch.Icon, rival.NameNode, taunt);
        return race with { Challenges = [stretch], Opponent = Match(rival with { TauntNode = taunt }, cup.MaxShipClass, FindPlayersShip(race, cup, stretch)) };
    }

    /// <summary>The player may choose the face of any pilot.</summary>
    public static bool HasPlayersFace(Opponent rival) => rival.Avatar == ControllerRace.Player.Avatar;

    /// <summary>The one that a quick start takes.</summary>
    private static Ship? FindPlayersShip(Race race, Cup cup, Challenge stretch)
    {
        race = race with { Challenges = [stretch] };
        var loadout = Loadout.For(race, new RaceCriterion(RaceCriterion.CriterionType.Open, cup.MaxShipClass));
        if (loadout.CanBeFilled)
            loadout.Fill(race);
        return loadout.Ships[0];
    }

    /// <summary>
    /// Nobody brings a better ship than to the cup itself, or a weapon against somebody who has none, and the rank is one for such a
    /// ship. Two ships of a kind could hardly be told apart.
    /// </summary>
    private static Opponent Match(Opponent rival, ShipClass maxClass, Ship? playersShip)
    {
        var strongest = GameData.Instance.GetShipData(rival.ShipIdsForChallenges[0])!;
        int best = Enumerable.Range(0, (int)maxClass + 1).Max(static shipClass => ControllerProgression.GetHighestUnlockedShipLevel((ShipClass)shipClass));
        var players = GameData.Instance.GetShipData(Math.Max(1, best))!;
        int most = ControllerProgression.NumQuickRaceWins < WinsOfBeginner ? StrongestShipAtFirst : StrongestShip;
        int level = Math.Clamp(players.ItemLevel + SharedRandom.Range(WeakestShip, most + 1), 1, strongest.ItemLevel);
        if (level == playersShip?.ItemLevel)
            level += level > 1 ? -1 : 1;
        return rival with
        {
            Level = Math.Max(1, ControllerProgression.PlayerLevel + level - players.ItemLevel),
            ShipIdsForChallenges = [GameData.Instance.GetShipData(level)!.ItemId],
            ShipLevelsForChallenges = [Math.Min(ControllerShipUpgrades.GetShipLevel(players.ItemId), rival.ShipLevelsForChallenges[0])],
            WeaponsForChallenges = [OwnedWeapon.All().Any() ? rival.WeaponsForChallenges[0] : WeaponType.NONE],
            WeaponLevelsForChallenges = [rival.WeaponLevelsForChallenges[0]],
        };
    }
}
