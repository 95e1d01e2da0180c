namespace Quennarvolt.Game.Data.Defines;

public enum WeaponType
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

public enum DamageTypeCore
{
    Default,
    Fire,
    Bullet,
    Impact,
    Projectile,
    NumDamageTypesCore,
}

/// <summary>Goes on where the core's damage types end.</summary>
public enum DamageTypeProject
{
    Lazer = 5,
    Cannon,
    Missile,
    Mine,
    Energy,
    Seismic,
}
