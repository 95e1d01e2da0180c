using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Weapons;

/// <summary>Arms ships.</summary>
public static class WeaponFactory
{
    private const string LogTag = "ActorLogicShip - ";

    /// <summary>Arms the ship. False if it has a weapon already.</summary>
    /// <param name="isPilotToFire">Whether a computer pilot decides when to fire.</param>
    public static bool AttachWeapon(this ActorLogicShip ship, WeaponType type, int level, bool isPilotToFire = true)
    {
        if (ship.Weapon is not null)
        {
            Log.Info($"{LogTag}already has weapon, request to attach new one ignored.", ship);
            return false;
        }
        if (WeaponKind.Of(type) is not { } kind)
        {
            Log.Warning($"{LogTag}AttachWeapon - attachment failed. {type}", ship);
            return false;
        }
        ship.Carry(kind.Create(ship, level), isPilotToFire ? kind.Pilot : BehaviourName.NONE);
        return true;
    }
}
