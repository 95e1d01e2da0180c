using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Mathematics;
using CriterionType = Quennarvolt.Game.Races.Championship.RaceCriterion.CriterionType;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// Who may race in an event, and how that is saved as numbers. For a rule that was drawn the player always has a ship and a weapon, but
/// may need a higher rank.
/// </summary>
internal static class EventRules
{
    /// <summary>Number of saved numbers: the kind of the rule, and then its limit or all that it allows.</summary>
    public const int Numbers = 1 + TeamsAllowed;

    private const int BestShips = 5;
    private const int TeamsAllowed = 3;

    private static int Rank => PilotProgress.PlayerLevel;

    public static RaceCriterion Draw(Cup cup) =>
        Enum.GetValues<CriterionType>().Select(type => Draw(type, cup)).ToArray().GetRandom(CanBeMet)!;

    /// <summary>The rule that the table names, also if the player can't meet it.</summary>
    public static RaceCriterion Of(EventRule planned, Cup cup)
    {
        return planned switch
        {
            { Weapon: { } weapon } => Rule(CriterionType.WeaponType) with { WeaponType = weapon },
            { Teams: [_, ..] teams } => Rule(CriterionType.Team) with { Teams = teams },
            { LowestShip: { } ship } => Rule(CriterionType.MinShipNumber) with { ShipNumber = ship },
            { HighestShip: { } ship } => Rule(CriterionType.MaxShipNumber) with { ShipNumber = ship },
            { LowestRank: { } rank } => Rule(CriterionType.MinPlayerLevel) with { PlayerLevel = rank },
            { HighestRank: { } rank } => Rule(CriterionType.MaxPlayerLevel) with { PlayerLevel = rank },
            _ => Rule(CriterionType.Open),
        };

        RaceCriterion Rule(CriterionType type) => new(type, cup.MaxShipClass);
    }

    public static IEnumerable<int> ToNumbers(RaceCriterion rule) =>
        rule.Type switch
        {
            // A missing number would stand for the first team of all, so fewer teams are saved more than once.
            CriterionType.Team =>
            [
                (int)rule.Type,
                .. Enumerable.Range(0, TeamsAllowed).Select(place => (int)rule.Teams![place % rule.Teams.Count]),
            ],
            CriterionType.WeaponType => [(int)rule.Type, (int)rule.WeaponType],
            CriterionType.MinShipNumber or CriterionType.MaxShipNumber => [(int)rule.Type, rule.ShipNumber],
            CriterionType.MinPlayerLevel or CriterionType.MaxPlayerLevel => [(int)rule.Type, rule.PlayerLevel],
            _ => [(int)rule.Type],
        };

    public static RaceCriterion Read(int[] numbers, ShipClass maxShipClass)
    {
        var rule = new RaceCriterion((CriterionType)numbers[0], maxShipClass);
        return rule.Type switch
        {
            CriterionType.Team => rule with { Teams = [.. numbers[1..].Select(static team => (Team)team).Distinct()] },
            CriterionType.WeaponType => rule with { WeaponType = (WeaponType)numbers[1] },
            CriterionType.MinPlayerLevel or CriterionType.MaxPlayerLevel => rule with { PlayerLevel = numbers[1] },
            _ => rule with { ShipNumber = numbers[1] },
        };
    }

    private static bool CanBeMet(RaceCriterion rule) =>
        rule.Type switch
        {
            CriterionType.WeaponType => rule.WeaponType.IsValid(),
            CriterionType.MinPlayerLevel => true,
            _ => rule.DoesPlayerMeetCriterion,
        };

    private static RaceCriterion Draw(CriterionType type, Cup cup)
    {
        var rule = new RaceCriterion(type, cup.MaxShipClass);
        return type switch
        {
            CriterionType.Team => rule with { Teams = DrawTeams(cup.MaxShipClass) },
            CriterionType.WeaponType => rule with
            {
                WeaponType = OwnedWeapons.GetOwnedWeaponTypes() is { Length: > 0 } types ? types.GetRandom() : WeaponType.NONE,
            },
            CriterionType.MinShipNumber => RaceCriterion.ForBestShips(cup.MaxShipClass, BestShips),
            // The cup's own pilots keep to this limit, too.
            CriterionType.MaxShipNumber => rule with { ShipNumber = GameData.Instance.GetShipData(cup.BossShip)!.Number },
            CriterionType.MinPlayerLevel => rule with
            {
                PlayerLevel = Math.Min(Rank + SharedRandom.Range(-3, 2), GameData.Instance.LevelData.MaxLevel),
            },
            CriterionType.MaxPlayerLevel => rule with { PlayerLevel = Rank + SharedRandom.Range(1, 4) },
            _ => rule,
        };
    }

    /// <summary>Draws from the teams of the player's best ships, so that there is a good one for each round.</summary>
    private static Team[] DrawTeams(ShipClass maxShipClass)
    {
        var ships = GameData.Instance.ShipData.Ships.Where(ship => ship.Class <= maxShipClass && KnownShips.IsUnlocked(ship.ItemId));
        var teams = ships.TakeLast(2 * TeamsAllowed).Select(static ship => ship.Team).Distinct().ToArray();
        return teams.GetRandom(Math.Min(TeamsAllowed, teams.Length));
    }
}
