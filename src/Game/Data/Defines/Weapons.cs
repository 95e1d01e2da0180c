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

/// <summary>The kinds of damage that weapons do.</summary>
public enum DamageType
{
    None,
    Blast,
    Wave,
    Bullet,
}
