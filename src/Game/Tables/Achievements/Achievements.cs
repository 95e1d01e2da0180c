/*
 * Defines the concrete kinds of achievement, each of which adds a text to the base class and,
 * where required, a needed feature or filters such as a ship or track. Nothing is counted here:
 * the classes only describe a goal. Description is worked out at each read from the current texts
 * and tables, through DescribeCount where the number matters or Describe where the text has none.
 */
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>
/// Leaves NeededFeature at null, so this goal is open to everybody.
/// </summary>
public sealed class AchievementMergeShips : Achievement
{
    /// <summary>UNDEFINED: any ship.</summary>
    public ItemId ShipId { get; init; } = ItemId.UNDEFINED;

    /// <summary>NUM_TRACKS: any track.</summary>
    public TrackId OnTrack { get; init; } = TrackId.NUM_TRACKS;

    /// <summary>
    /// Relies on both lookups giving null for the UNDEFINED and NUM_TRACKS defaults. With a ship,
    /// no track and a TargetCount of 5, the key is MERGE.SHIP.PLURAL with 5 as {0} and the ship as
    /// {1}; with a TargetCount of 1 it is MERGE.SHIP.SINGLE and the ship moves to {0}.
    /// </summary>
    public override string Description =>
        (GameData.Instance.GetShipData(ShipId), GameData.Instance.TrackData.GetTrack(OnTrack)) switch
        {
            ({ } ship, { } track) => DescribeCount("MERGE.SHIP_AND_TRACK", ship.NameAndNumber, track.Name),
            ({ } ship, null) => DescribeCount("MERGE.SHIP", ship.NameAndNumber),
            (null, { } track) => DescribeCount("MERGE.AT_TRACK", track.Name),
            _ => DescribeCount("MERGE.ANY_SHIP_ANY_TRACK"),
        };
}

/// <summary>Counts rounds.</summary>
public sealed class AchievementCompleteRaces : Achievement
{
    /// <summary>UNDEFINED: any ship.</summary>
    public ItemId WithShipId { get; init; } = ItemId.UNDEFINED;

    /// <summary>NUM_TRACKS: any track.</summary>
    public TrackId OnTrack { get; init; } = TrackId.NUM_TRACKS;

    public override Feature? NeededFeature => Feature.RACE_AREA;

    /// <summary>
    /// With both filters set, the track comes before the ship, the reverse of the merge text, so
    /// the placeholders of SHIP_AND_TRACK must follow that order.
    /// </summary>
    public override string Description =>
        (GameData.Instance.GetShipData(WithShipId), GameData.Instance.TrackData.GetTrack(OnTrack)) switch
        {
            ({ } ship, { } track) => DescribeCount("COMPLETE_RACES.SHIP_AND_TRACK", track.Name, ship.NameAndNumber),
            ({ } ship, null) => DescribeCount("COMPLETE_RACES.WITH_SHIP", ship.NameAndNumber),
            (null, { } track) => DescribeCount("COMPLETE_RACES.AT_TRACK", track.Name),
            _ => DescribeCount("COMPLETE_RACES.ANY_SHIP_ANY_TRACK"),
        };
}

/// <summary>
/// Cup has to name a cup that exists: both the usual reward and the text dereference the lookup and
/// would throw on null. The reward sets Type to CARD because reading CardId under another type logs
/// an error.
/// </summary>
public sealed class AchievementDefeatBoss : Achievement
{
    public CupId Cup { get; init; }

    /// <summary>The card of the cup.</summary>
    protected override RewardData UsualReward => new() { Type = RewardData.Kind.CARD, CardId = GameData.Instance.GetCup(Cup)!.CardReward };

    public override Feature? NeededFeature => Feature.CHAMPIONSHIP;

    /// <summary>
    /// Uses the key as it stands, without SINGLE or PLURAL, and TargetCount isn't shown.
    /// </summary>
    public override string Description => Describe("COMPLETE_CUP", GameData.Instance.GetCup(Cup)!.Boss.Name);
}

public sealed class AchievementBuyShipsFromGarage : Achievement
{
    public override Feature? NeededFeature => Feature.GARAGE;

    public override string Description => DescribeCount("BUY_SHIPS_FROM_GARAGE");
}

public sealed class AchievementCompleteChampionshipRaces : Achievement
{
    public override Feature? NeededFeature => Feature.CHAMPIONSHIP;

    public override string Description => DescribeCount("COMPLETE_CHAMPIONSHIP_RACES");
}

public sealed class AchievementCompleteQuickRaces : Achievement
{
    public override Feature? NeededFeature => Feature.QUICK_RACE;

    public override string Description => DescribeCount("COMPLETE_QUICK_RACES");
}

/// <summary>Counts each round in which the player fires once.</summary>
public sealed class AchievementFireWeaponsInRace : Achievement
{
    public override Feature? NeededFeature => Feature.RACE_AREA;

    public override string Description => DescribeCount("FIRE_WEAPONS_IN_RACE");
}

public sealed class AchievementFuseWeapons : Achievement
{
    public override Feature? NeededFeature => Feature.WEAPON_RESEARCH_LAB;

    public override string Description => DescribeCount("FUSE_WEAPONS");
}

/// <summary>
/// Depends on SPY_SHIP; the feature goes by another name than the text key.
/// </summary>
public sealed class AchievementGoldenShip : Achievement
{
    public override Feature? NeededFeature => Feature.SPY_SHIP;

    public override string Description => DescribeCount("GOLDEN_SHIP");
}

public sealed class AchievementPrintCrates : Achievement
{
    public override Feature? NeededFeature => Feature.PRINTER_ROOM;

    public override string Description => DescribeCount("PRINT_CRATES");
}

public sealed class AchievementQTE : Achievement
{
    public override Feature? NeededFeature => Feature.QTE;

    public override string Description => DescribeCount("QTE");
}

public sealed class AchievementUpgradeShipsInGarage : Achievement
{
    public override Feature? NeededFeature => Feature.GARAGE;

    public override string Description => DescribeCount("UPGRADE_SHIPS_IN_GARAGE");
}

/// <summary>Counts cards that the player looks at for the first time.</summary>
public sealed class AchievementViewCards : Achievement
{
    public override Feature? NeededFeature => Feature.CARD_COLLECTION;

    public override string Description => DescribeCount("VIEW_CARDS");
}

/// <summary>
/// Describe adds no count, so the text stays the same whatever TargetCount is.
/// </summary>
public sealed class AchievementVisitTheStore : Achievement
{
    public override Feature? NeededFeature => Feature.PREMIUM_STORE;

    public override string Description => Describe("VISIT_THE_STORE");
}
