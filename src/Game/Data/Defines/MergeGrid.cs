namespace Quennarvolt.Game.Data.Defines;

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

/// <summary>Drawing order of the merge grid's layers.</summary>
public enum MergeCanvasOrder
{
    Panel = 0,
    Icon = 2,
    IconFront = 4,
    InPlay = 6,
    Selector = 6,
    Crate = 8,
    Merge2 = 10,
    Merge1 = 12,
    Coinburst = 14,
    Fx = 16,
    Navigation = 100,
    Drag = 200,
}
