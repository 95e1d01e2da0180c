/*
 * Sorts what enters the ship's trigger by layer: another ship leads to a bump, a projectile
 * detonates if it may hit this ship, and the lap line completes a lap in merge mode. The ship is
 * looked up among the parents on creation, and nothing is handled once it has exploded.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Tells a ship what enters the trigger around it.</summary>
public sealed class CollisionMonitor : Component, ITriggerListener
{
    private ActorLogicShip _owner = null!;

    public void OnTriggerEntered(Collider other)
    {
        if (_owner.HasExploded)
            return;
        switch (other.Object.Layer)
        {
            case GameLayers.Ship when other.GetInParents<ActorLogicShip>() is { HasExploded: false } ship:
                BumpInto(ship);
                break;
            case GameLayers.Projectile when other.GetInParents<ActorLogicProjectile>() is { } projectile:
                if (projectile.CanHit(_owner))
                    projectile.Detonate(_owner);
                break;
            case GameLayers.LapLine:
                _owner.CompleteMergeModeLap();
                break;
        }
    }

    protected override void OnCreated() => _owner = GetInParents<ActorLogicShip>(includeInactive: true)!;

    /// <summary>
    /// Handles a bump, which both ships report: the higher-ranked one slows the other. The player's ship always handles its own.
    /// </summary>
    private void BumpInto(ActorLogicShip other)
    {
        // With ids 2 and 5, ship 5 goes on and slows ship 2, while ship 2 returns here. If ship 2
        // is the player's, it goes on too, so both are slowed and sound and effect come twice.
        if (other.ShipId >= _owner.ShipId && !_owner.IsPlayer)
            return;
        other.SpeedData?.ApplyModifier(SpeedModifierType.CollisionShip);
        var place = (_owner.TargetPos + other.TargetPos) / 2;
        Sounds.Play(SoundGroups.CollisionShip, place);
        // Without track data the effect stands upright in the world.
        var normal = _owner.TrackData?.DirTrackNormal ?? Vector3.UnitY;
        PooledEffects.Show(PooledObjectType.FX_COLLISION, place, Rotations.FromTo(Vector3.UnitY, normal));
        _owner.ShowSpeechBubble(positive: false);
        other.ShowSpeechBubble(positive: false);
    }
}
