using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.RaceBalance;

/// <summary>Fires a ship's weapon as people do: a moment after its button tells that a shot can hit.</summary>
internal sealed class Person(ActorLogicShip ship, ActorLogicShip rival, float secondsToReact = Person.UsualReaction)
{
    /// <summary>Seconds from the moment at which a shot can hit until this person fires.</summary>
    public const float UsualReaction = 0.5f;

    private float _seconds;
    private int _shotsLeft;

    /// <summary>How often this person decided to fire.</summary>
    public int Shots { get; private set; }

    public void Play()
    {
        if (ship.Weapon is not WeaponBase weapon)
            return;
        // A charged bolt leaves by itself, which ends the press.
        bool isStillHeld = _seconds >= secondsToReact && (weapon.Type == WeaponType.CANNON || weapon.ShotsLeft == _shotsLeft);
        _shotsLeft = weapon.ShotsLeft;
        _seconds = IsWorthIt(weapon) && (isStillHeld || _seconds < secondsToReact) ? _seconds + Clock.Delta : 0;
        if (_seconds < secondsToReact)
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

    /// <summary>Whether a press makes a difference at this moment.</summary>
    public bool IsWorthIt(WeaponBase weapon) =>
        weapon.Type == WeaponType.CLOAK
            ? rival.ActorDataShip.CheckFlagShip(ShipFlags.AboutToFire)
            : weapon.Status.Phase is WeaponPhase.Ready or WeaponPhase.Charging;
}
