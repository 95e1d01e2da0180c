namespace Quennarvolt.Game.Framework.Pools;

/// <summary>The short-lived objects of a race, which are made before it begins.</summary>
public enum PooledObjectType
{
    ACTOR_MISSILE_01,
    FX_IMPACT_MISSILE_01,
    FX_SHIP_EXPLODE,
    ACTOR_ROCKET_01,
    ACTOR_PLASMA_01,
    FX_CHARGE_PLASMA_01,
    ACTOR_MINE_01,
    FX_IMPACT_PLASMA_01,
    FX_IMPACT_MINE_01,
    ACTOR_BOMB_01,
    FX_IMPACT_BOMB_01,
    FX_LEECH_LINK,
    FX_LEECH_TIP,
    FX_CANNON_SEMI_01,
    FX_CANNON_AUTO_01,
    FX_IMPACT_CANNON_01,
    ACTOR_QUAKE,
    FX_SHOCKWAVE_PROJECTILE,
    FX_SHOCKWAVE_EFFECT,
    FX_COLLISION,
    SHIP_MARKER,
    SHIP_DESPAWN,
    SPEECH_BUBBLE,
    SHIP_LAUNCH,
    WORD_HIT,
    WORD_EXPLOSION,
    WORD_SPEED,

    /// <summary>Stands for objects that aren't pooled.</summary>
    INVALID,
    NUM_TYPES = INVALID,
}
