using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Arms ships. It knows which weapon a type stands for, and how a computer pilot uses it.</summary>
public static class WeaponFactory
{
    private const string DebugLogPrefix = "ActorLogicShip - ";

    /// <summary>Arms the ship. False if it has a weapon already.</summary>
    /// <param name="isPilotToFire">Whether a computer pilot decides when to fire.</param>
    public static bool AttachWeapon(this ActorLogicShip ship, WeaponType type, int level, bool isPilotToFire = true)
    {
        if (ship.Weapon is not null)
        {
            Log.Info($"{DebugLogPrefix}already has weapon, request to attach new one ignored.", ship);
            return false;
        }
        if (Create(type, ship, level) is not var (weapon, attackBehaviour))
        {
            Log.Warning($"{DebugLogPrefix}AttachWeapon - attachment failed. {type}", ship);
            return false;
        }
        ship.Carry(weapon, isPilotToFire ? attackBehaviour : BehaviourProject.NONE);
        return true;
    }

    private static (WeaponBase Weapon, BehaviourProject AttackBehaviour)? Create(WeaponType type, ActorLogicShip owner, int level) =>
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
