using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>What cameras and pilots need to know of a duel on the merge track. The duel registers itself as a service.</summary>
public interface IDuel
{
    /// <summary>Whether the player may fire, or has just done so.</summary>
    bool IsStaged { get; }

    bool IsActive { get; }

    bool HasFired { get; }

    IWatchable? Attacker { get; }

    IWatchable? Victim { get; }

    bool IsAttacker(int actorId);

    /// <summary>Whether the actor is one of the two ships.</summary>
    bool IsShipInvolvedWithQte(int actorId);

    /// <summary>The duel that is going on, or null.</summary>
    static IDuel? Current => Service<IDuel>.Instance.OrNone() is { IsActive: true } duel ? duel : null;

    /// <summary>Shows the explosion of a shot that has hit a ship.</summary>
    void Explosion(IWatchable ship);
}
