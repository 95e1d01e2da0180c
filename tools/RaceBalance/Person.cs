using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.RaceBalance;

/// <summary>Fires a ship's weapon as people do: a moment after it is ready and the rival is where it reaches.</summary>
internal sealed class Person(ActorLogicShip ship, ActorLogicShip rival)
{
    private const float SecondsToReact = 0.5f;

    /// <summary>In waypoints. Nobody fires ahead at a ship that is level.</summary>
    private const int ClearlyAhead = 3;

    private float _seconds;
    private int _shotsLeft;

    /// <summary>How often this person decided to fire.</summary>
    public int Shots { get; private set; }

    public void Play()
    {
        if (ship.Weapon is not WeaponBase weapon)
            return;
        // A charged bolt leaves by itself.
        bool isStillHeld = _seconds >= SecondsToReact && (weapon.Type == WeaponType.CANNON || weapon.ShotsLeft == _shotsLeft);
        _shotsLeft = weapon.ShotsLeft;
        bool canFire = weapon.Status.Phase is WeaponPhase.Ready or WeaponPhase.Charging;
        _seconds = canFire && IsWorthIt(weapon) && (isStillHeld || _seconds < SecondsToReact) ? _seconds + Clock.Delta : 0;
        if (_seconds < SecondsToReact)
            return;
        if (weapon.IsHeldToFire)
        {
            weapon.FireHold();
            Shots += isStillHeld ? 0 : 1;
        }
        else if (weapon.FireTap(null))
        {
            Shots++;
            _seconds = 0;
        }
    }

    private bool IsWorthIt(WeaponBase weapon)
    {
        if (weapon.Type == WeaponType.CLOAK)
            return rival.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire);
        int distance = ship.BrainShip?.KnowledgeSysSpliner?.WaypointsTo(rival) ?? 0;
        return weapon switch
        {
            WeaponBeam => true,
            { FireRangeMax: > 0 } => distance >= ClearlyAhead && distance <= weapon.FireRangeMax,
            _ => distance < 0 && distance >= weapon.FireRangeMin,
        };
    }
}
