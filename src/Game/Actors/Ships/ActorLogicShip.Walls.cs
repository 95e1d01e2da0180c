using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The boards beside the road push the wings back, and so do the wings of a rival.</summary>
public sealed partial class ActorLogicShip
{
    private const float PushRate = 25;

    private const float SidestepRate = 30;

    /// <summary>Along the way: from so far on a ship begins to step aside, and so near it is beside the other one.</summary>
    private const float FarFromRival = 34;
    private const float BesideRival = 16;

    /// <summary>Wing tips may cross.</summary>
    private const float ShareOfSpans = 0.85f;

    /// <summary>On another level of the road.</summary>
    private const float FarAbove = 12;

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
        // Nobody is pushed through the boards.
        float sidestep = beyond == 0 ? Scalars.Clamp(beside + SidestepFromRival(track, seconds), -room, room) - beside : 0;
        Position += track.DirTrackRight * (sidestep - beyond * (1 - MathF.Exp(-PushRate * seconds)));
    }

    private float SidestepFromRival(TrackDataCollector track, float seconds)
    {
        if (Fight.Rival.OrNone() is not { } rival)
            return 0;
        var way = Position - rival.Position;
        float beside = Vector3.Dot(way, track.DirTrackRight);
        float above = Vector3.Dot(way, track.DirTrackNormal);
        float along = (way - beside * track.DirTrackRight - above * track.DirTrackNormal).Length();
        float missing = (HalfSpan + rival.HalfSpan) * ShareOfSpans - MathF.Abs(beside);
        if (missing <= 0 || MathF.Abs(above) > FarAbove)
            return 0;
        float urgency = Scalars.Clamp01((FarFromRival - along) / (FarFromRival - BesideRival));
        return MathF.CopySign(missing * (1 - MathF.Exp(-SidestepRate * urgency * seconds)), beside);
    }
}
