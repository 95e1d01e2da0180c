using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Weapons;

/// <summary>Which weapon a type stands for, and how a computer pilot uses it.</summary>
internal static class WeaponFactory
{
    public static (WeaponBase Weapon, BehaviourProject AttackBehaviour)? Create(WeaponType type, ActorLogicShip owner, int level) =>
        type switch
        {
            WeaponType.MISSILE => (new WeaponMissile(owner, level), BehaviourProject.ATTACK_SHIP_MISSILE),
            WeaponType.CANNON => (new WeaponCannon(owner, level), BehaviourProject.ATTACK_SHIP_CANNON),
            WeaponType.ROCKET => (new WeaponRocket(owner, level), BehaviourProject.ATTACK_SHIP_ROCKET),
            WeaponType.PLASMA => (new WeaponPlasma(owner, level), BehaviourProject.ATTACK_SHIP_PLASMA),
            WeaponType.QUAKE => (new WeaponQuake(owner, level), BehaviourProject.ATTACK_SHIP_QUAKE),
            WeaponType.MINES => (new WeaponMine(owner, level), BehaviourProject.ATTACK_SHIP_TAILDROP),
            WeaponType.BOMB => (new WeaponBomb(owner, level), BehaviourProject.ATTACK_SHIP_TAILDROP),
            WeaponType.LEECH => (new WeaponLeech(owner, level), BehaviourProject.ATTACK_SHIP_LEECH),
            WeaponType.SHOCK => (new WeaponShockwave(owner, level), BehaviourProject.ATTACK_SHIP_SHOCK),
            WeaponType.CLOAK => (new WeaponCloak(owner, level), BehaviourProject.NONE),
            _ => null,
        };
}
