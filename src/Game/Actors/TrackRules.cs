using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;

namespace Quennarvolt.Game.Actors;

/// <summary>What flying and fighting is like on a track. Its scene says whether that is as on the hub or as in a race.</summary>
public abstract class TrackRules : OneInScene<TrackRules>
{
    /// <summary>Factor for the time that pilots give a weapon to charge and to lock on.</summary>
    public abstract float WeaponPace { get; }

    /// <summary>The speaker names a weapon at its first shot.</summary>
    public abstract bool AnnouncesWeapons { get; }

    /// <summary>Weapons and boosts lie on the road.</summary>
    public abstract bool HasPickups { get; }

    /// <summary>Ships that overtake or lie deep in a bend have a comic's word to say about it.</summary>
    public abstract bool HasSpeedWords { get; }

    /// <summary>A ship that rolls off the road is lost.</summary>
    public abstract bool IsRollOutDeadly { get; }

    /// <param name="kept">Share of its speed that even the worst ship keeps in such a bend.</param>
    public abstract float SpeedKeptInTurn(float kept, IFlyingShip ship);

    /// <param name="shooter">The side that fires.</param>
    /// <param name="ship">Not the one that fires.</param>
    public abstract bool CanHit(Allegiance shooter, ActorLogicShip ship);

    public abstract void Hit(ActorLogicShip ship, Impact hit);

    /// <summary>By what has hit the ship already and still is upon it.</summary>
    public abstract void HitOn(ActorLogicShip ship, Impact hit);
}
