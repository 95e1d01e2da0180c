using GameDefines;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;

namespace Quennarvolt.Game.Weapons;

/// <summary>Which weapon a type stands for, and how a computer pilot uses it.</summary>
internal static class WeaponFactory
{
    public static (WeaponBase Weapon, eBehaviourProject AttackBehaviour)? Create(eWeaponType type, ActorLogicShip owner, int level) =>
        type switch
        {
            eWeaponType.MISSILE => (new WeaponMissile(owner, level), eBehaviourProject.ATTACK_SHIP_MISSILE),
            eWeaponType.CANNON => (new WeaponCannon(owner, level), eBehaviourProject.ATTACK_SHIP_CANNON),
            eWeaponType.ROCKET => (new WeaponRocket(owner, level), eBehaviourProject.ATTACK_SHIP_ROCKET),
            eWeaponType.PLASMA => (new WeaponPlasma(owner, level), eBehaviourProject.ATTACK_SHIP_PLASMA),
            eWeaponType.QUAKE => (new WeaponQuake(owner, level), eBehaviourProject.ATTACK_SHIP_QUAKE),
            eWeaponType.MINES => (new WeaponMine(owner, level), eBehaviourProject.ATTACK_SHIP_TAILDROP),
            eWeaponType.BOMB => (new WeaponBomb(owner, level), eBehaviourProject.ATTACK_SHIP_TAILDROP),
            eWeaponType.LEECH => (new WeaponLeech(owner, level), eBehaviourProject.ATTACK_SHIP_LEECH),
            eWeaponType.SHOCK => (new WeaponShockwave(owner, level), eBehaviourProject.ATTACK_SHIP_SHOCK),
            eWeaponType.CLOAK => (new WeaponCloak(owner, level), eBehaviourProject.NONE),
            _ => null,
        };
}
