using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>A ship or a projectile as the cameras see it.</summary>
public interface IWatchable
{
    string Name { get; }

    /// <summary>Where it is. Cameras look at <see cref="TargetTrans"/>.</summary>
    Transform Transform { get; }

    /// <summary>What a camera looks at.</summary>
    Transform TargetTrans { get; }

    TrackDataCollector? TrackData { get; }

    Vector3 Velocity { get; }

    bool IsDead { get; }

    /// <summary>Whether it is on the player's side.</summary>
    bool IsPlayers { get; }

    /// <summary>The ship that fired it; null for a ship.</summary>
    IWatchable? FiredBy { get; }

    /// <summary>The projectile that is about to hit this ship; null for a projectile.</summary>
    IWatchable? AboutToBeHitBy { get; }
}
