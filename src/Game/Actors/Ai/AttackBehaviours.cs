using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Fires any weapon at whoever is close enough ahead and isn't on the player's side, also for the player and while others fight a
/// duel. For this pilot the weapon's ranges are units along the road. Without a weapon it waits for one.
/// </summary>
public sealed class BehaveAttackShipBasic : BehaveAttackShipBase
{
    /// <summary>Share of the range by which a target may drift out of it before the pilot gives it up.</summary>
    private const float Tolerance = 0.1f;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_BASIC;

    protected override bool LeavesShotsToPlayer => false;

    protected override void OnUnarmed() => SwitchToState(State.Unset);

    protected override bool IsInRange(TargetInfo target)
    {
        if (!Weapon.CanAttack || target.ActorTarget is not ActorLogicSpliner { Allegiance: not Allegiance.Player } threat)
            return false;
        float distance = (TrackRoads.RacePath ?? TrackRoads.Road).GetDistanceBetween(
            Ship.DistTrackSpline,
            threat.DistTrackSpline,
            Direction.Forward
        );
        float tolerance = IsThreatInRange ? Tolerance : 0;
        bool isInRange = distance >= Weapon.FireRangeMin * (1 - tolerance) && distance <= Weapon.FireRangeMax * (1 + tolerance);
        if (IsThreatInRange && !isInRange)
            Log.Info($" ^^^^^^^^^******  BACK TO WAITING {Ship.Name}: its target has left the weapon's range");
        return isInRange;
    }

    protected override bool CanFire() => true;
}

public sealed class BehaveAttackShipMissile : BehaveAttackShipBase
{
    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_MISSILE;

    protected override bool CanFire() => Weapon is { IsLockedOn: true, CanAttack: true };
}

/// <summary>Holds the trigger for as long as the threat is in its sights.</summary>
public sealed class BehaveAttackShipCannon : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.95f;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_CANNON;

    protected override float TimeBeforeFire => 0.25f;

    protected override bool MayAim => Ship.Fight.MayFire;

    /// <summary>
    /// A cannon's range is also the length of its shots in units. Where no other weapon lies on the road, pilots save their bullets until
    /// they reach the threat.
    /// </summary>
    protected override bool IsInRange(TargetInfo target) =>
        base.IsInRange(target) && (TrackRules.Instance!.HasPickups || target.DistToTarget <= Weapon.FireRangeMax);

    protected override bool CanFire() => DotToThreat >= DotProdInFront && Weapon.CanAttack;

    protected override State Fire()
    {
        if (!IsThreatInRange)
            return State.Waiting;
        if (DotToThreat >= DotProdInFront)
            Weapon.FireHold();
        return State.Fire;
    }
}

/// <summary>
/// Fires one volley, then ends: the other shots are for the next attack, or for whoever holds the weapon's button. A refused volley
/// doesn't count.
/// </summary>
public sealed class BehaveAttackShipRocket : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.9f;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_ROCKET;

    protected override bool CanFire() => DotToThreatOnPlane >= DotProdInFront && Weapon.CanAttack;

    protected override State Fire()
    {
        if (!Weapon.FireTap(null))
            return State.Waiting;
        Finish();
        return State.Fire;
    }
}

public sealed class BehaveAttackShipQuake : BehaveAttackShipBase
{
    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_QUAKE;

    protected override bool CanFire() => Weapon.CanAttack;
}

public sealed class BehaveAttackShipShockwave : BehaveAttackShipBase
{
    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_SHOCK;

    protected override bool CanFire() => Weapon.CanAttack;
}

public sealed class BehaveAttackShipLeech : BehaveAttackShipBase
{
    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_LEECH;

    protected override bool CanFire() => Weapon is { IsLockedOn: true, CanAttack: true };

    /// <summary>Keeps pressing fire, so that a beam that breaks takes hold again as soon as it can.</summary>
    protected override State Fire()
    {
        LowerWarning();
        Weapon.FireTap(null);
        return State.Fire;
    }
}

/// <summary>Begins to charge so that the bolt, which leaves by itself, is ready when the time to aim is over.</summary>
public sealed class BehaveAttackShipPlasma : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.6f;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_PLASMA;

    protected override void Aim(float timeLeft)
    {
        if (Weapon.TimeCharge >= timeLeft && DotToThreatOnPlane >= DotProdInFront)
            Weapon.FireHold();
    }

    protected override bool CanFire() => false;
}

/// <summary>Drops mines and bombs in front of a pursuer.</summary>
public sealed class BehaveAttackShipTailDrop : BehaveAttackShipBase
{
    private const float DotProdBehind = -0.85f;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_SHIP_TAILDROP;

    protected override bool GivesWarning => false;

    protected override bool CanFire() => DotToThreatOnPlane <= DotProdBehind && Weapon.CanAttack;
}
