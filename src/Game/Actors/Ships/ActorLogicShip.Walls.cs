using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The boards beside the road push the wings back.</summary>
public sealed partial class ActorLogicShip
{
    private const float PushRate = 25;

    /// <summary>From the middle to a wing tip.</summary>
    public float HalfSpan;

    /// <summary>By whoever moves the ship along the track, after each step.</summary>
    internal void KeepBetweenWalls(float seconds)
    {
        if (TrackData is not { } track)
            return;
        var middle = (track.PosTrackBoundaryLeft + track.PosTrackBoundaryRight) / 2;
        float beside = Vector3.Dot(Position - middle, track.DirTrackRight);
        float room = MathF.Max(0, track.TrackWidth / 2 - HalfSpan);
        float beyond = beside - Scalars.Clamp(beside, -room, room);
        Position -= track.DirTrackRight * (beyond * (1 - MathF.Exp(-PushRate * seconds)));
    }
}
