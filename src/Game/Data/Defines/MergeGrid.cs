namespace GameDefines;

public enum eMergeSlotState
{
    EMPTY,
    FULL,
    INPLAY,
    MERGING,
    LOCKED,
    CRATE,
}

public enum eCrateType
{
    STANDARD,
    GOLD,
    PURCHASED,
    TIMED,
}

/// <summary>Drawing order of the merge grid's layers.</summary>
public enum eMergeCanvasOrder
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
