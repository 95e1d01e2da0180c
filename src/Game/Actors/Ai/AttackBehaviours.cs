namespace Quennarvolt.Game.Actors.Ai;

public sealed class BehaveAttackShipMissile : BehaveAttackShipBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_MISSILE;

    protected override bool CanFire() => Weapon is { _pIsLockedOn: true, _pCanAttack: true };
}

/// <summary>Holds the trigger for as long as the threat is in its sights.</summary>
public sealed class BehaveAttackShipCannon : BehaveAttackShipBase
{
    private const float DOT_PROD_INFRONT = 0.95f;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_CANNON;

    protected override float _pTimeBeforeFire => 0.25f;

    protected override bool CanFire() => DotToThreat >= DOT_PROD_INFRONT && Weapon._pCanAttack;

    protected override eState Fire()
    {
        if (!IsThreatInRange)
            return eState.WAITING;
        if (DotToThreat >= DOT_PROD_INFRONT)
            Weapon.FireHold();
        return eState.FIRE;
    }
}

public sealed class BehaveAttackShipRocket : BehaveAttackShipBase
{
    private const float DOT_PROD_INFRONT = 0.9f;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_ROCKET;

    protected override bool CanFire() => DotToThreat >= DOT_PROD_INFRONT && Weapon._pCanAttack;
}

public sealed class BehaveAttackShipQuake : BehaveAttackShipBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_QUAKE;

    protected override bool CanFire() => Weapon._pCanAttack;
}

public sealed class BehaveAttackShipShockwave : BehaveAttackShipBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_SHOCK;

    protected override bool CanFire() => Weapon is { _pHasTarget: true, _pCanAttack: true };
}

public sealed class BehaveAttackShipLeech : BehaveAttackShipBase
{
    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_LEECH;

    protected override bool CanFire() => Weapon is { _pIsLockedOn: true, _pCanAttack: true };
}

/// <summary>Charges so that the bolt leaves when the time to aim is over; it leaves by itself.</summary>
public sealed class BehaveAttackShipPlasma : BehaveAttackShipBase
{
    private const float DOT_PROD_INFRONT = 0.6f;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_PLASMA;

    protected override void Aim(float timeLeft)
    {
        if (Weapon._pTimeCharge >= timeLeft && DotToThreat >= DOT_PROD_INFRONT)
            Weapon.FireHold();
    }

    protected override bool CanFire() => false;
}

/// <summary>Drops mines and bombs in front of a pursuer.</summary>
public sealed class BehaveAttackShipTailDrop : BehaveAttackShipBase
{
    private const float DOT_PROD_BEHIND = -0.85f;

    public override eBehaviourProject _pBehaviourType => eBehaviourProject.ATTACK_SHIP_TAILDROP;

    protected override bool GivesWarning => false;

    protected override bool CanFire() => DotToThreat <= DOT_PROD_BEHIND && Weapon._pCanAttack;
}
