using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Tables.Achievements;

public sealed class AchievementMergeShips : Achievement
{
    /// <summary>UNDEFINED: any.</summary>
    public ItemId ShipId { get; init; } = ItemId.UNDEFINED;

    /// <summary>NUM_TRACKS: any.</summary>
    public TrackId OnTrack { get; init; } = TrackId.NUM_TRACKS;
}

public sealed class AchievementCompleteRaces : Achievement
{
    /// <summary>UNDEFINED: any.</summary>
    public ItemId WithShipId { get; init; } = ItemId.UNDEFINED;

    /// <summary>NUM_TRACKS: any.</summary>
    public TrackId OnTrack { get; init; } = TrackId.NUM_TRACKS;
}

public sealed class AchievementDefeatBoss : Achievement
{
    public CupId Cup { get; init; }
}

public sealed class AchievementBuyShipsFromGarage : Achievement;

public sealed class AchievementCompleteChampionshipRaces : Achievement;

public sealed class AchievementCompleteQuickRaces : Achievement;

public sealed class AchievementFireWeaponsInRace : Achievement;

public sealed class AchievementFuseWeapons : Achievement;

public sealed class AchievementGoldenShip : Achievement;

public sealed class AchievementPrintCrates : Achievement;

public sealed class AchievementQTE : Achievement;

public sealed class AchievementUpgradeShipsInGarage : Achievement;

public sealed class AchievementViewCards : Achievement;

public sealed class AchievementVisitTheStore : Achievement;
