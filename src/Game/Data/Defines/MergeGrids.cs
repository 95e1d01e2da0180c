namespace Quennarvolt.Game.Data.Defines;

/// <summary>What lies on merge grids.</summary>
public enum MergeableType
{
    UNDEFINED = -1,
    SHIP,
    NUM_MERGEABLE_TYPES,
}

/// <summary>How far what belongs to the grid is drawn in front of its screen.</summary>
public enum MergeCanvasOrder
{
    PANEL = 0,
    ICON = 2,
    ICON_FRONT = 4,
    INPLAY = 6,
    SELECTOR = 6,
    CRATE = 8,
    MERGE2 = 10,
    MERGE1 = 12,
    COINBURST = 14,
    FX = 16,
    NAVIGATION = 100,
    DRAG = 200,
}

public enum MergeSlotState
{
    Empty,
    Full,
    InPlay,
    Merging,
    Locked,
    Crate,
}

public enum CrateType
{
    STANDARD,
    GOLD,
    PURCHASED,
    TIMED,
}
