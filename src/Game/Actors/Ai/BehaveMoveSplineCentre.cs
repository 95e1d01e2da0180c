/*
 * Turns the owner along the track and moves it towards the look-ahead waypoint; it does nothing
 * while speed, track data or a waypoint is missing.
 */
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Glides along the centre of the track.</summary>
public sealed class BehaveMoveSplineCentre : BehaveBase
{
    public override BehaviourName BehaviourType => BehaviourName.MOVE_SPLINE_CENTRE;

    public override void OnUpdate()
    {
        var owner = ((BrainSpliner)OwnerBrain!).OwnerSpliner;
        if (owner is not { SpeedData: not null, TrackData: { WayPointNext: not null, WayPointLookAhead: { } ahead } track })
            return;
        var along = Rotations.Look(track.DirTrackSpline, track.DirTrackNormal);
        owner.Rotation = Rotations.MoveTowards(owner.Rotation, along, owner.ActorDataSpliner.AngVelDeg * TrackClock.Delta);
        // Starts from the centre point and not from the owner, so a sideways offset isn't carried
        // on.
        owner.Position = Vectors.MoveTowards(track.PosTrackSpline, ahead.Position, owner.Speed * TrackClock.Delta);
    }
}
