using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Actors;

/// <summary>What flying and fighting is like on a track. Its scene says whether that is as on the hub or as in a race.</summary>
public abstract class TrackRules : OneInScene<TrackRules>
{
    /// <summary>
    /// Factor on the times to charge and to lock on that pilots reckon with and developers read. The weapons themselves always take the
    /// whole time.
    /// </summary>
    public abstract float WeaponPace { get; }

    /// <summary>
    /// Seconds from the end of a pilot's attack to the next one, if the ship still carries its weapon then. Infinite where a pilot
    /// attacks only once with each weapon, and leaves its other shots to whoever holds the weapon's button.
    /// </summary>
    public abstract float SecondsBetweenAttacks { get; }

    /// <summary>Whether the speaker names a weapon at its first shot.</summary>
    public abstract bool AnnouncesWeapons { get; }

    /// <summary>Whether weapons and boosts lie on the road.</summary>
    public abstract bool HasPickups { get; }

    /// <summary>Whether a comic word bursts out of ships that overtake or lean deep into a bend.</summary>
    public abstract bool HasSpeedWords { get; }

    /// <summary>Whether a ship that is rolled off the road by a hit is lost.</summary>
    public abstract bool IsRollOutDeadly { get; }

    /// <summary>Factor on the top speed of the player's ships.</summary>
    public virtual float PlayersSpeed => 1;

    /// <summary>Whether the thrusters of ships burn from the beginning. Elsewhere they start when a ship is launched.</summary>
    public virtual bool StartsWithThrusters => false;

    public virtual bool HasEngineSound => true;

    /// <param name="kept">Share of its speed that even the worst ship keeps in this bend.</param>
    public abstract float SpeedKeptInTurn(float kept, IFlyingShip ship);

    /// <param name="shooter">The side that fires.</param>
    /// <param name="ship">Any ship but the one that fires.</param>
    public abstract bool CanHit(Allegiance shooter, ActorLogicShip ship);

    public abstract void Hit(ActorLogicShip ship, Impact hit);

    /// <summary>Hurts a ship on which an earlier hit still lasts, such as a wave that is passing over it.</summary>
    public abstract void KeepHitting(ActorLogicShip ship, Impact hit);
}
