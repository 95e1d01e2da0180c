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

/// <summary>The kinds of damage. Ships treat all alike.</summary>
public enum DamageType
{
    Default,
    Fire,
    Bullet,
    Impact,
    Projectile,
    Laser,
    Cannon,
    Missile,
    Mine,
    Energy,
    Seismic,
}
