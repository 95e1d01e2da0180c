using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Actors;

/// <summary>Tells a ship what enters the trigger around it.</summary>
public sealed class CollisionMonitor : Component, ITriggerListener
{
    private ActorLogicShip Owner { get; set; } = null!;

    public void OnTriggerEntered(Collider other)
    {
        if (Owner._pIsDead)
            return;
        switch (other.Object.Layer)
        {
            case GlobalDefines.LAYER_SHIP when other.GetInParents<ActorLogicShip>() is { } ship:
                BumpInto(ship);
                break;
            case GlobalDefines.LAYER_PROJECTILE when other.GetInParents<ActorLogicProjectile>() is { } projectile:
                if (IsHitBy(projectile))
                    projectile.Detonate(Owner);
                break;
            case GlobalDefines.LAYER_COLLISION:
                Owner._pMovementSystem?.PlayMove(MoveShipCrashAnim.MOVE_STATIC_HASH, abortCurrentIfPoss: true, queueOtherwise: false);
                break;
            case GlobalDefines.LAYER_MERGE_MODE_LAP_COMPLETE:
                Owner.MergeModeLapCompleted();
                break;
        }
    }

    protected override void OnCreated() => Owner = GetInParents<ActorLogicShip>(includeInactive: true)!;

    /// <summary>Of two ships the higher-ranked one handles the bump and the other one slows; the player's ship always handles its own.</summary>
    private void BumpInto(ActorLogicShip other)
    {
        if (other._pMergeItemId >= Owner._pMergeItemId && !Owner._pIsPlayer)
            return;
        other._pSpeedData?.ApplyModifier(eSpeedModifier.COLLISION_SHIP);
        var place = (Owner._pTargetPos + other._pTargetPos) / 2;
        SoundFacade._pInstance.OrNone()?.PlayOneShotSFX("COLLIDE_SHIP", place);
        var normal = Owner._pTrackData?._pDirTrackNormal ?? Vector3.UnitY;
        PooledEffects.Show(ePooledObjectType.FX_COLLISION, place, Rotations.FromTo(Vector3.UnitY, normal));
        Owner.ShowSpeechBubble(positive: false);
        other.ShowSpeechBubble(positive: false);
    }

    private bool IsHitBy(ActorLogicProjectile projectile) =>
        projectile._pOwnerActorId != Owner._pIdActor
        && (ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.MERGE || projectile._pAllegiance != Owner._pAllegiance);
}
