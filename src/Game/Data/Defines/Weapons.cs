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

public static class WeaponTypes
{
    /// <summary>False for the values that name no weapon.</summary>
    public static bool IsValid(this WeaponType weapon) => weapon is not (WeaponType.NUM_WEAPONS or WeaponType.NONE);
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
