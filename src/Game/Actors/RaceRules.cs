/*
 * Sets the rules of tracks where hits hurt: CanHit spares ships of the shooter's own allegiance,
 * Hit costs shield, hull and speed, and KeepHitting wears shield and hull without slowing the ship
 * again.
 */
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors;

/// <summary>In a race hits hurt, and a ship's handling counts.</summary>
public class RaceRules : TrackRules
{
    public override float WeaponPace => 1;
    public override float SecondsBetweenAttacks => float.PositiveInfinity;
    public override bool AnnouncesWeapons => true;
    public override bool HasPickups => false;
    public override bool HasSpeedWords => false;
    public override bool IsRollOutDeadly => false;

    /// <summary>
    /// A proportion of 0.5 halves the kept speed, and 1 leaves it as it was.
    /// </summary>
    public override float SpeedKeptInTurn(float kept, IFlyingShip ship) => kept * ship.StatBasedSpeedOnTurnProportion;

    public override bool CanHit(Allegiance shooter, ActorLogicShip ship) => shooter != ship.Allegiance;

    public override void Hit(ActorLogicShip ship, Impact hit) => ship.TakeDamage(hit);

    public override void KeepHitting(ActorLogicShip ship, Impact hit) => ship.TakeMoreDamage(hit);
}
