namespace Quennarvolt.Game.Framework.Pools;

/// <summary>Whether a pool has the right size, for developers.</summary>
public interface IPoolUsage
{
    int Size { get; }

    /// <summary>How many are out now.</summary>
    int Out { get; }

    /// <summary>The most that were ever out at the same time.</summary>
    int MostOut { get; }

    /// <summary>How often somebody wanted one while all were out.</summary>
    int Shortages { get; }
}
