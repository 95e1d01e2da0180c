namespace GameDefines;

public enum eWeaponType
{
    MISSILE,
    ROCKET,
    PLASMA,
    QUAKE,
    MINES,
    CANNON,
    BOMB,
    LEECH,
    SHOCK,
    CLOAK,
    NUM_WEAPONS,
    NONE,
}

public enum ePickupType
{
    WEAPON,
    SPEED_BOOST,
    NUM_PICKUPS,
    INVALID = 2,
}

public enum eDamageTypeCore
{
    DEFAULT,
    FIRE,
    BULLET,
    IMPACT,
    PROJECTILE,
    NUM_DAMAGE_TYPES_CORE,
}

/// <summary>Goes on where the core's damage types end.</summary>
public enum eDamageTypeProject
{
    LAZER = 5,
    CANNON,
    MISSILE,
    MINE,
    ENERGY,
    SEISMIC,
}
