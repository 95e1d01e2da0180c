using System.Numerics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Flies to a place. An actor that stops on the way is sent on, and a place that moves is followed.</summary>
public abstract class BehaveGoToPoint : BehaveBase
{
    private Vector3? _place;
    private bool _hasMoved;

    public override bool HasFurtherSteps => true;

    /// <summary>Where to fly. Null: the actor stays where it is.</summary>
    protected abstract Vector3? TargetPoint { get; }

    /// <summary>Whether the actor was sent to a place and is there. One that has been stopped on the way isn't.</summary>
    protected bool HasArrived => _place is not null && OwnerBrain!.IsAtCurrentDestination;

    public override void OnUpdate()
    {
        if (TargetPoint is not { } place)
            return;
        if (place != _place)
            Go(place);
        if (HasArrived)
            OnArrived();
    }

    /// <summary>Sends the actor on if it has stopped. Only at the end of a frame is it known whether it has moved.</summary>
    public override void OnLateUpdate()
    {
        if (_place is not { } place)
            return;
        if (OwnerActor.HasMovedThisFrame)
            _hasMoved = true;
        else if (_hasMoved)
            Go(place);
    }

    protected abstract void OnArrived();

    protected void Go(Vector3 place)
    {
        _place = place;
        _hasMoved = false;
        OwnerBrain!.IssueMoveOrder(place);
    }

    protected override void OnPause() => Stop();

    protected override void OnShutdown() => Stop();

    protected void Stop()
    {
        if (_place is null)
            return;
        _place = null;
        OwnerBrain?.StopAllMovement();
    }
}

/// <summary>Flies to a place once. On request it ends early: when the actor is hit, or sees a target.</summary>
public sealed class BehaveMoveToPosition : BehaveGoToPoint
{
    private float _healthOnStart;

    public override BehaviourName BehaviourType => BehaviourName.MOVE_TO_POSITION;

    public Vector3? Destination { get; set; }

    public bool FinishOnDamage { get; set; }

    public bool FinishOnThreat { get; set; }

    protected override Vector3? TargetPoint => Destination;

    public override void OnUpdate()
    {
        if (FinishOnDamage && OwnerActor.Health != _healthOnStart || FinishOnThreat && OwnerBrain!.HasTargetValid)
            Finish();
        else
            base.OnUpdate();
    }

    protected override void OnStart()
    {
        Destination = null;
        FinishOnDamage = FinishOnThreat = false;
        _healthOnStart = OwnerActor.Health;
    }

    protected override void OnArrived() => Finish();
}

/// <summary>Flies to the brain's home.</summary>
public sealed class BehaveReturnHome : BehaveGoToPoint
{
    public override BehaviourName BehaviourType => BehaviourName.RETURN_HOME;

    /// <summary>Whether the actor leaves the scene when it gets there.</summary>
    public bool DestroyOnArrival { get; set; }

    protected override Vector3? TargetPoint => OwnerBrain!.HomePosition;

    protected override void OnStart() => DestroyOnArrival = false;

    protected override void OnArrived()
    {
        if (DestroyOnArrival)
            OwnerActor.ReturnActor();
        else
            Finish();
    }
}
