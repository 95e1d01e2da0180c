using System.Numerics;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>On a merge track fights are a spectacle: everybody is in them, and nobody is hurt.</summary>
public sealed class HubRules : TrackRules
{
    public override float WeaponPace => 0.25f;
    public override bool AnnouncesWeapons => false;
    public override bool AreShotsSure => true;
    public override bool HasPickups => true;
    public override bool HasSpeedWords => true;
    public override bool IsRollOutDeadly => true;
    public override float SpeedKeptInTurn(float kept, IFlyingShip ship) => kept;

    public override bool CanHit(ActorLogicProjectile shot, ActorLogicShip ship) =>
        shot.SureTarget.OrNone() is { } sure ? sure == ship : !shot.SparesOwnSide || shot.Allegiance != ship.Allegiance;

    public override void Hit(ActorLogicShip ship, float damage, Vector3 place) => ship.TumbleFromHit();
}
