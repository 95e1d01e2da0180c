namespace Quennarvolt.Game.Actors.Ai;

public sealed class BehaveAttackShipMissile : BehaveAttackShipBase
{
    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_MISSILE;

    protected override bool CanFire() => Weapon is { IsLockedOn: true, CanAttack: true };
}

/// <summary>Holds the trigger for as long as the threat is in its sights.</summary>
public sealed class BehaveAttackShipCannon : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.95f;

    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_CANNON;

    protected override float TimeBeforeFire => 0.25f;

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

public sealed class BehaveAttackShipRocket : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.9f;

    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_ROCKET;

    protected override bool CanFire() => DotToThreat >= DotProdInFront && Weapon.CanAttack;
}

public sealed class BehaveAttackShipQuake : BehaveAttackShipBase
{
    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_QUAKE;

    protected override bool CanFire() => Weapon.CanAttack;
}

public sealed class BehaveAttackShipShockwave : BehaveAttackShipBase
{
    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_SHOCK;

    protected override bool CanFire() => Weapon is { HasTarget: true, CanAttack: true };
}

public sealed class BehaveAttackShipLeech : BehaveAttackShipBase
{
    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_LEECH;

    protected override bool CanFire() => Weapon is { IsLockedOn: true, CanAttack: true };
}

/// <summary>Charges so that the bolt leaves when the time to aim is over; it leaves by itself.</summary>
public sealed class BehaveAttackShipPlasma : BehaveAttackShipBase
{
    private const float DotProdInFront = 0.6f;

    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_PLASMA;

    protected override void Aim(float timeLeft)
    {
        if (Weapon.TimeCharge >= timeLeft && DotToThreat >= DotProdInFront)
            Weapon.FireHold();
    }

    protected override bool CanFire() => false;
}

/// <summary>Drops mines and bombs in front of a pursuer.</summary>
public sealed class BehaveAttackShipTailDrop : BehaveAttackShipBase
{
    private const float DotProdBehind = -0.85f;

    public override BehaviourProject BehaviourType => BehaviourProject.ATTACK_SHIP_TAILDROP;

    protected override bool GivesWarning => false;

    protected override bool CanFire() => DotToThreat <= DotProdBehind && Weapon.CanAttack;
}
