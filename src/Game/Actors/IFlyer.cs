using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>An actor that flies along the track, as its speed and its banking see it.</summary>
public interface IFlyer : ITrackFollower
{
    Transform Transform { get; }

    TrackDataCollector? TrackData { get; }

    FlightValues FlightValues { get; }

    /// <summary>Whether a pilot steers the actor and looks ahead.</summary>
    bool HasBrain { get; }

    /// <summary>Whether the actor has to wait, such as on the starting grid of a race.</summary>
    bool IsHeld { get; }

    bool IsInPack { get; }

    /// <summary>The farthest that the pilot may look ahead, such as to a target.</summary>
    float DistFollowPointForcedMax { get; }
}

/// <summary>A flyer that slows down for bends.</summary>
public interface IFlyingShip : IFlyer
{
    /// <summary>Degrees by which the track ahead bends.</summary>
    float AngleBetweenTurnAndLookAt { get; }

    /// <summary>How much of its speed the ship keeps in bends: 0 for the worst handling, 1 for the best.</summary>
    float StatBasedSpeedOnTurnProportion { get; }
}

/// <summary>The tuning of an actor's flight. Speeds are in units a second.</summary>
public readonly record struct FlightValues(
    float SpeedIdle,
    float SpeedMax,
    float Accel,
    float Decel,
    float DistLookAheadMin,
    float DistLookAheadMax
);
