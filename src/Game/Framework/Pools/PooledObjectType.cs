namespace Quennarvolt.Game.Framework.Pools;

/// <summary>The short-lived objects of a race, which are made before it begins.</summary>
public enum PooledObjectType
{
    ACTOR_MISSILE_01 = 0,
    FX_IMPACT_MISSILE_01 = 1,
    FX_SHIP_EXPLODE = 2,
    ACTOR_ROCKET_01 = 3,
    ACTOR_PLASMA_01 = 4,
    FX_CHARGE_PLASMA_01 = 5,
    ACTOR_MINE_01 = 6,
    FX_IMPACT_PLASMA_01 = 7,
    FX_IMPACT_MINE_01 = 8,
    ACTOR_BOMB_01 = 9,
    FX_IMPACT_BOMB_01 = 10,
    FX_LEECH_LINK = 11,
    FX_LEECH_TIP = 12,
    FX_CANNON_SEMI_01 = 13,
    FX_CANNON_AUTO_01 = 14,
    FX_IMPACT_CANNON_01 = 15,
    ACTOR_QUAKE = 16,
    FX_SHOCKWAVE_PROJECTILE = 17,
    FX_SHOCKWAVE_EFFECT = 18,
    FX_COLLISION = 19,
    SHIP_MARKER = 20,
    SHIP_DESPAWN = 21,
    SPEECH_BUBBLE = 22,
    SHIP_LAUNCH = 23,
    WORD_HIT = 24,
    WORD_EXPLOSION = 25,
    WORD_SPEED = 26,

    /// <summary>Stands for objects that aren't pooled.</summary>
    INVALID = 27,
    NUM_TYPES = 27,
}
