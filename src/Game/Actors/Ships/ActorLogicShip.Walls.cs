using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Keeps the ship's wings out of the boards beside the road.</summary>
public sealed partial class ActorLogicShip
{
    private const float PushRate = 25;

    /// <summary>Room that pilots leave between wings and boards, enough for any bend.</summary>
    private const float Clearance = 2;

    /// <summary>Distance from the ship's middle to a wing tip.</summary>
    public float HalfSpan;

    /// <summary>Keeps wings off the boards even in the outer lanes of a large pack.</summary>
    float ITrackFollower.RoomAtEdges => HalfSpan + Clearance;

    /// <summary>How deep a wing is in the boards: above 0 on the right, below 0 on the left, and 0 where both are free.</summary>
    internal float DepthInWall
    {
        get
        {
            if (TrackData is not { } track)
                return 0;
            float beside = Vector3.Dot(Position - track.PosTrackBoundaryLeft, track.DirTrackRight) - track.TrackWidth / 2;
            float room = MathF.Max(track.TrackWidth / 2 - HalfSpan, 0);
            return beside - Scalars.Clamp(beside, -room, room);
        }
    }

    /// <summary>Pushes the ship back between the boards. Whatever moves it along the track calls this after each step.</summary>
    internal void KeepBetweenWalls(float seconds)
    {
        if (DepthInWall is not 0 and var depth)
            Position -= TrackData!.DirTrackRight * (depth * (1 - MathF.Exp(-PushRate * seconds)));
    }
}
