/*
 * Moves a projectile by one step per update, in one of two ways that the brain's homing flag and
 * target choose between. Both get the same step length and largest turn, worked out beforehand
 * from speed, turn rate and track time.
 */
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Flies a shot over the track at a constant height. Close behind its target it flies straight at it.</summary>
public sealed class BehaveMoveProjectile : BehaveBase
{
    public override BehaviourName BehaviourType => BehaviourName.MOVE_PROJECTILE;

    public override void OnUpdate()
    {
        var projectile = (ActorLogicProjectile)OwnerActor;
        var brain = (BrainProjectile)OwnerBrain!;
        float time = TrackClock.Delta;
        float step = projectile.SpeedData!.Speed * time;
        float turn = projectile.ActorDataSpliner.AngVelRad * time;
        if (brain is { ShouldHomeInOnThreat: true, TargetInfo: { } target })
            HomeIn(projectile, target, step, turn);
        else
            FollowTrack(projectile, step, turn);
    }

    private static void HomeIn(ActorLogicProjectile projectile, TargetInfo target, float step, float turn)
    {
        projectile.Forward = Vectors.TurnTowards(projectile.Forward, target.DirToTarget, turn);
        // Goes straight to the target position wherever the nose points; the turn limit holds back
        // only the facing.
        projectile.Position = Vectors.MoveTowards(projectile.Position, target.ActorTarget.TargetPos, step);
    }

    private static void FollowTrack(ActorLogicProjectile projectile, float step, float turn)
    {
        var position = projectile.Position;
        // The step follows the heading after the limited turn, so a sharp bend is flown as a
        // curve.
        var forward = Vectors.TurnTowards(projectile.Forward, Vectors.Normalise(projectile.PosLookAhead - position), turn);
        projectile.Forward = forward;
        position += forward * step;
        // Replaces the height that the step gave, so a shot that points up or down still keeps its
        // offset over the track.
        if (!projectile.IsOnOrApproachingMagLock && projectile.TrackData is { } track)
            position.Y = track.PosTrack.Y + projectile.ActorDataSpliner.YOffsetDesired;
        projectile.Position = position;
    }
}
