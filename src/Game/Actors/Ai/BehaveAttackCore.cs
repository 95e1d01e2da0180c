using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Turns the actor to its target. When to ask the brain for an attack, each kind decides in its physics step.</summary>
public abstract class BehaveAttackCore : BehaveBase
{
    public override bool HasFurtherSteps => true;

    public override void OnUpdate()
    {
        if (OwnerBrain!.TargetInfo is { } target)
            OwnerActor.Forward = Vectors.Normalise(target.PositionTarget - OwnerBrain.OurPos);
    }
}

/// <summary>Asks the brain for a shot while the target is ahead.</summary>
public sealed class BehaveAttackRangedCore : BehaveAttackCore
{
    private const int Shot = 1;

    /// <summary>Largest angle to the target, in degrees.</summary>
    private const float FireAngle = 25;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_RANGED_CORE;

    public override bool ShouldUpdate => base.ShouldUpdate && OwnerBrain!.Allegiance != Allegiance.Neutral && !OwnerActor.IsPlayer;

    public override void OnPhysicsStep()
    {
        if (OwnerBrain!.TargetInfo is { } target && Vectors.Angle(target.DirToTarget, OwnerBrain.OurForward) <= FireAngle)
            OwnerBrain.RequestAttack(Shot);
    }
}

/// <summary>Asks the brain for any of its blows when the target is close.</summary>
public sealed class BehaveAttackMeleeCore : BehaveAttackCore
{
    private const float RangeDefault = 5;

    /// <summary>How far the actor's direction may differ from that to the target, along each horizontal axis.</summary>
    private const float Tolerance = 0.15f;

    /// <summary>Seconds between two attacks of an actor that isn't at its destination yet.</summary>
    private const float MovingAttackDelay = 3;

    private double _timeOfLastRequest;

    public override BehaviourName BehaviourType => BehaviourName.ATTACK_MELEE_CORE;

    public override bool ShouldUpdate => base.ShouldUpdate && NumMeleeAttacks > 0;

    /// <summary>How many different attacks the actor has.</summary>
    public int NumMeleeAttacks { get; set; }

    public float RangeMelee { get; set; } = RangeDefault;

    public override void OnPhysicsStep()
    {
        if (OwnerBrain!.TargetInfo is not { } target || target.DistToTarget > RangeMelee)
            return;
        var off = Vector3.Abs(target.DirToTarget - OwnerBrain.OurForward);
        bool isReady = OwnerBrain.IsAtCurrentDestination || Clock.Time - _timeOfLastRequest >= MovingAttackDelay;
        if (off.X >= Tolerance || off.Z >= Tolerance || !isReady)
            return;
        _timeOfLastRequest = Clock.Time;
        OwnerBrain.RequestAttack(SharedRandom.Range(1, Math.Max(2, NumMeleeAttacks)));
    }

    protected override void OnStart() => (NumMeleeAttacks, RangeMelee) = (0, RangeDefault);
}
