namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Tells developers whether a pool has the right size.</summary>
public interface IPoolUsage
{
    int Size { get; }

    /// <summary>The number of objects that are in use.</summary>
    int Out { get; }

    /// <summary>The highest number of objects that were in use at the same time.</summary>
    int MostOut { get; }

    /// <summary>How often an object was wanted while all were in use.</summary>
    int Shortages { get; }
}
