namespace Quennarvolt.Game.Actors.Words;

/// <summary>What floats over the world, in the order in which it chooses its place.</summary>
public enum WordRank
{
    Result,
    Remark,
    Sign,
    Noise,
}
