namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>What the cameras need to know of a duel between two ships on the merge track. The duel registers itself as a facade.</summary>
public interface IDuel
{
    /// <summary>The player may fire now, or the outcome is being shown.</summary>
    bool IsStaged { get; }

    bool IsActive { get; }

    bool HasFired { get; }

    IWatchable? Attacker { get; }

    IWatchable? Victim { get; }

    /// <summary>On a ship that was hit meanwhile.</summary>
    void Explosion(IWatchable ship);
}
