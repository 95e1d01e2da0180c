namespace Quennarvolt.Game.Hub.Moments;

/// <summary>What may keep the player busy on the hub. New things wait until it is over.</summary>
[Flags]
internal enum Busy
{
    Nothing = 0,

    /// <summary>An ad fills the window.</summary>
    Ad = 1 << 0,

    /// <summary>The player merges one pair after the other.</summary>
    Row = 1 << 1,

    /// <summary>Two ships become one. That may be a new one, whose celebration would break a lesson off.</summary>
    Merge = 1 << 2,

    /// <summary>A new ship waits for its celebration.</summary>
    ShipToReveal = 1 << 3,

    /// <summary>The player has got a new ship a moment ago, and first wants to see it.</summary>
    NewShip = 1 << 4,

    /// <summary>The camera follows a ship onto the track.</summary>
    ShipCamera = 1 << 5,

    /// <summary>The warning of a duel or a golden ship runs across the track.</summary>
    Warning = 1 << 6,

    /// <summary>Two ships fight, or are on their way to each other.</summary>
    Duel = 1 << 7,

    /// <summary>The player has a shot at another ship. A popup would take it away.</summary>
    Shot = 1 << 8,

    /// <summary>A golden ship flies on the track.</summary>
    GoldenShip = 1 << 9,
}
