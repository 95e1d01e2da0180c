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
