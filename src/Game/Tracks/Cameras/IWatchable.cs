using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>A ship or a projectile as the cameras see it.</summary>
public interface IWatchable
{
    /// <summary>What a camera looks at.</summary>
    Transform TargetTrans { get; }

    TrackDataCollector? TrackData { get; }

    Vector3 Velocity { get; }

    /// <summary>On the player's side.</summary>
    bool IsPlayers { get; }

    /// <summary>Higher for a better ship.</summary>
    int Level { get; }

    /// <summary>The ship that fired this projectile.</summary>
    IWatchable? FiredBy { get; }

    /// <summary>Whom this projectile will hit, or this ship aims at.</summary>
    IWatchable? HeadsFor { get; }

    /// <summary>This projectile is for somebody behind.</summary>
    bool IsDropped { get; }

    /// <summary>This projectile has hit a ship, and stays with it for a while.</summary>
    bool HasHit { get; }
}
