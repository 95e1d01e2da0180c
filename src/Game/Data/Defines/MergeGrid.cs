/*
 * Lists the states of a merge slot and the crate kinds.
 */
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
