using OrvikEngine;
using Quennarvolt.Game.App;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Actors;

/// <summary>Everything short-lived that ships need on a track, made while the scene starts.</summary>
public static class PooledObjects
{
    private static readonly (ePooledObjectType Type, int Count, Func<SceneObject> Build)[] Kinds =
    [
        (ePooledObjectType.ACTOR_MISSILE_01, 6, ProjectileTemplates.Missile),
        (ePooledObjectType.ACTOR_ROCKET_01, 9, ProjectileTemplates.Rocket),
        (ePooledObjectType.ACTOR_PLASMA_01, 3, ProjectileTemplates.Plasma),
        (ePooledObjectType.ACTOR_MINE_01, 12, ProjectileTemplates.Mine),
        (ePooledObjectType.ACTOR_BOMB_01, 3, ProjectileTemplates.Bomb),
        (ePooledObjectType.ACTOR_QUAKE, 3, ProjectileTemplates.Quake),
        (ePooledObjectType.FX_LEECH_LINK, 3, ActorEffects.LeechBeam),
        (ePooledObjectType.FX_SHOCKWAVE_PROJECTILE, 3, ActorEffects.ShockBall),
        (ePooledObjectType.FX_CHARGE_PLASMA_01, 3, ProjectileTemplates.PlasmaCharge),
        (ePooledObjectType.FX_IMPACT_MISSILE_01, 12, () => ActorEffects.Explosion(size: 1)),
        (ePooledObjectType.FX_IMPACT_PLASMA_01, 3, ActorEffects.PlasmaSplash),
        (ePooledObjectType.FX_IMPACT_MINE_01, 12, () => ActorEffects.Explosion(size: 0.8f)),
        (ePooledObjectType.FX_IMPACT_BOMB_01, 2, () => ActorEffects.Explosion(size: 2)),
        (ePooledObjectType.FX_SHIP_EXPLODE, 3, () => ActorEffects.Explosion(size: 2)),
        (ePooledObjectType.SHIP_DESPAWN, 15, ActorEffects.Despawn),
        (ePooledObjectType.FX_COLLISION, 12, ActorEffects.Sparks),
        (ePooledObjectType.FX_CANNON_SEMI_01, 12, ActorEffects.MuzzleFlash),
        (ePooledObjectType.FX_IMPACT_CANNON_01, 12, ActorEffects.Sparks),
        (ePooledObjectType.SPEECH_BUBBLE, 8, ShipLabels.SpeechBubble),
        (ePooledObjectType.SHIP_MARKER, 2, ShipLabels.Marker),
    ];

    public static void Register()
    {
        foreach (var (type, _, build) in Kinds)
            AssetLibrary.Register(type.ToString(), build);
    }

    internal static void AddToScene()
    {
        var hub = new SceneObject("Pooled objects").Add<PoolHubLocal>();
        hub._synchronousInit = true;
        foreach (var (type, count, _) in Kinds)
            hub._objectsToInstantiate.Add(new PoolInstantiationRequest(type, count, AssetLibrary.Find<SceneObject>(type.ToString())!));
        hub.Object.Add<InitialisationProxy>()._targetScript = hub;
    }
}
