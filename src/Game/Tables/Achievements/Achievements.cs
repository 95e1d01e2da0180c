using GameDefines;

namespace Quennarvolt.Game.Meta.Achievements;

public sealed class Achievement_MergeShips : Achievement
{
    /// <summary>UNDEFINED: any.</summary>
    public eItemID _pShipId { get; init; } = eItemID.UNDEFINED;

    /// <summary>NUM_TRACKS: any.</summary>
    public eTrackID _pOnTrack { get; init; } = eTrackID.NUM_TRACKS;
}

public sealed class Achievement_CompleteRaces : Achievement
{
    /// <summary>UNDEFINED: any.</summary>
    public eItemID _pWithShipId { get; init; } = eItemID.UNDEFINED;

    /// <summary>NUM_TRACKS: any.</summary>
    public eTrackID _pOnTrack { get; init; } = eTrackID.NUM_TRACKS;
}

public sealed class Achievement_DefeatBoss : Achievement
{
    public eCupID _pCup { get; init; }
}

public sealed class Achievement_BuyShipsFromGarage : Achievement;

public sealed class Achievement_CompleteChampionshipRaces : Achievement;

public sealed class Achievement_CompleteQuickRaces : Achievement;

public sealed class Achievement_FireWeaponsInRace : Achievement;

public sealed class Achievement_FuseWeapons : Achievement;

public sealed class Achievement_GoldenShip : Achievement;

public sealed class Achievement_PrintCrates : Achievement;

public sealed class Achievement_QTE : Achievement;

public sealed class Achievement_UpgradeShipsInGarage : Achievement;

public sealed class Achievement_ViewCards : Achievement;

public sealed class Achievement_VisitTheStore : Achievement;
