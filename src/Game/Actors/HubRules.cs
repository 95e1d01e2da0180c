using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors;

/// <summary>On a merge track fights are a spectacle: everybody is in them, and nobody is hurt.</summary>
public sealed class HubRules : TrackRules
{
    public override float WeaponPace => 0.25f;
    public override float SecondsBetweenAttacks => 8;
    public override bool AnnouncesWeapons => false;
    public override bool HasPickups => true;
    public override bool HasSpeedWords => true;
    public override bool IsRollOutDeadly => true;

    public override float SpeedKeptInTurn(float kept, IFlyingShip ship) => kept;

    /// <summary>Golden ships, which take no side, are safe from weapons: their prize is for the player's laser.</summary>
    public override bool CanHit(Allegiance shooter, ActorLogicShip ship) => ship.Allegiance != Allegiance.Neutral;

    public override void Hit(ActorLogicShip ship, Impact hit) => ship.TumbleFromHit();

    public override void KeepHitting(ActorLogicShip ship, Impact hit) { }
}
