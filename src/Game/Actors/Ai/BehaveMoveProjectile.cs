using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Rides over the track at its own height; close behind its target it flies straight at it.</summary>
public sealed class BehaveMoveProjectile : BehaveBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.MOVE_PROJECTILE;

    public override void OnUpdate()
    {
        var projectile = (ActorLogicProjectile)_pOwnerActor;
        var brain = (BrainProjectile)_pOwnerBrain!;
        float time = Clock.Delta * GlobalDefines._timeScaleSpliner;
        float step = projectile._pSpeed * time;
        float turn = projectile._pActorDataSpliner._pAngVelRad * time;
        if (brain is { _pShouldHomeInOnThreat: true, _pHasTargetValid: true })
            HomeIn(projectile, brain._pTargetInfo, step, turn);
        else
            FollowTrack(projectile, step, turn);
    }

    private static void HomeIn(ActorLogicProjectile projectile, TargetInfo target, float step, float turn)
    {
        projectile._pForward = Vectors.TurnTowards(projectile._pForward, target._dirToTarget, turn);
        projectile._pPosition = Vectors.MoveTowards(projectile._pPosition, target._positionTarget, step);
    }

    private static void FollowTrack(ActorLogicProjectile projectile, float step, float turn)
    {
        var position = projectile._pPosition;
        var forward = Vectors.TurnTowards(projectile._pForward, Vectors.Normalise(projectile._pPosLookAhead - position), turn);
        projectile._pForward = forward;
        position += forward * step;
        if (!projectile._pIsOnOrApproachingMagLock && projectile._pTrackData is { } track)
            position.Y = track._pPosTrack.Y + projectile._pActorDataSpliner._pYOffsetDesired;
        projectile._pPosition = position;
    }
}
