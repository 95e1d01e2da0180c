using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>A ship or a projectile as the cameras see it.</summary>
public interface IWatchable
{
    string Name { get; }

    /// <summary>What a camera looks at.</summary>
    Transform TargetTrans { get; }

    TrackDataCollector? TrackData { get; }

    Vector3 Velocity { get; }

    bool IsDead { get; }

    /// <summary>On the player's side.</summary>
    bool IsPlayers { get; }

    /// <summary>The ship that fired this projectile.</summary>
    IWatchable? FiredBy { get; }

    /// <summary>Whom this projectile will hit, or this ship aims at.</summary>
    IWatchable? HeadsFor { get; }
}
