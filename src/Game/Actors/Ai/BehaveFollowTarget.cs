using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Keeps a distance from the target by giving the actor one order after the other. An actor that takes no side follows nobody.
/// </summary>
public abstract class BehaveFollowTarget : BehaveBase
{
    protected enum Movement
    {
        Standing,
        Towards,
        Away,
    }

    /// <summary>After standing still for so long, the actor gets its order again.</summary>
    private const float SecondsBeforeReplan = 1.5f;

    private float _secondsInState;

    public override bool ShouldUpdate => base.ShouldUpdate && OwnerBrain!.Allegiance != Allegiance.Neutral;

    protected Movement State { get; private set; }

    /// <summary>Whether the actor stands still although it has an order, which may have been lost.</summary>
    protected bool HasOrderFailed => !OwnerActor.IsMoving && _secondsInState >= SecondsBeforeReplan;

    public override void OnUpdate()
    {
        _secondsInState += Clock.Delta;
        if (OwnerBrain!.TargetInfo is { } target)
            Follow(target);
        else if (State != Movement.Standing)
            SwitchTo(Movement.Standing);
    }

    protected abstract void Follow(TargetInfo target);

    protected void SwitchTo(Movement state, Vector3? destination = null)
    {
        State = state;
        _secondsInState = 0;
        if (destination is { } place)
            OwnerBrain?.IssueMoveOrder(place);
        else
            OwnerBrain?.StopAllMovement();
    }

    protected override void OnPause() => SwitchTo(Movement.Standing);

    protected override void OnShutdown() => SwitchTo(Movement.Standing);
}

/// <summary>Flies up to the target.</summary>
public sealed class BehaveMoveToTarget : BehaveFollowTarget
{
    private const float RangeDefault = 0.5f;

    /// <summary>Share of the range within which the actor stops.</summary>
    private const float ShareOfRangeToStop = Shares.TwoThirds;

    /// <summary>How far the target may move before the actor gets a new order.</summary>
    private const float DisplacementBeforeReplan = 1;

    private Vector3 _posAtPathPlanTarget;

    public override BehaviourName BehaviourType => BehaviourName.MOVE_TO_TARGET;

    public float RangeToAimFor { get; set; } = RangeDefault;

    protected override void OnStart() => RangeToAimFor = RangeDefault;

    protected override void Follow(TargetInfo target)
    {
        var place = target.ActorTarget.Position;
        if (State == Movement.Standing)
        {
            if (target.DistToTarget > RangeToAimFor)
                GoTo(place);
        }
        else if (target.DistToTarget < RangeToAimFor * ShareOfRangeToStop)
            SwitchTo(Movement.Standing);
        else if (HasOrderFailed || Vector3.Distance(place, _posAtPathPlanTarget) >= DisplacementBeforeReplan)
            GoTo(place);
    }

    private void GoTo(Vector3 place)
    {
        _posAtPathPlanTarget = place;
        SwitchTo(Movement.Towards, place);
    }
}

/// <summary>Stays neither too near to the target nor too far from it.</summary>
public sealed class BehaveMoveWithinRange : BehaveFollowTarget
{
    private static readonly Range RangeDefault = new(10, 30);

    public override BehaviourName BehaviourType => BehaviourName.MOVE_WITHIN_RANGE;

    /// <summary>The distances to keep. Once the actor moves, it goes on to their middle.</summary>
    public Range RangeToKeep { get; set; }

    protected override void OnStart() => RangeToKeep = RangeDefault;

    protected override void Follow(TargetInfo target)
    {
        float distance = target.DistToTarget;
        var wanted = State switch
        {
            Movement.Towards when distance < RangeToKeep.Centre && distance >= RangeToKeep.Min => Movement.Standing,
            Movement.Away when distance > RangeToKeep.Centre && distance <= RangeToKeep.Max => Movement.Standing,
            _ when distance > RangeToKeep.Max => Movement.Towards,
            _ when distance < RangeToKeep.Min => Movement.Away,
            _ => State,
        };
        if (wanted == State && (State == Movement.Standing || !HasOrderFailed))
            return;
        var place = target.PositionFloor;
        if (wanted == Movement.Standing)
            SwitchTo(wanted);
        else
            SwitchTo(wanted, wanted == Movement.Towards ? place : place - target.DirToTarget * RangeToKeep.Max);
    }
}
