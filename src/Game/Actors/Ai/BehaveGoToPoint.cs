using System.Numerics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Flies to a point. An actor that stops on the way is sent on, and a point that moves is followed.</summary>
public abstract class BehaveGoToPoint : BehaveBase
{
    private Vector3? _point;
    private bool _hasMoved;

    public override bool HasFurtherSteps => true;

    /// <summary>Where to fly. Null: the actor stays where it is.</summary>
    protected abstract Vector3? TargetPoint { get; }

    /// <summary>Whether the actor was sent to a point and is there. One that has been stopped on the way isn't.</summary>
    protected bool HasArrived => _point is not null && OwnerBrain!.IsAtCurrentDestination;

    public override void OnUpdate()
    {
        if (TargetPoint is not { } point)
            return;
        if (point != _point)
            Go(point);
        if (HasArrived)
            OnArrived();
    }

    /// <summary>Sends the actor on if it has stopped. Only at the end of a frame is it known whether it has moved.</summary>
    public override void OnLateUpdate()
    {
        if (_point is not { } point)
            return;
        if (OwnerActor.HasMovedThisFrame)
            _hasMoved = true;
        else if (_hasMoved)
            Go(point);
    }

    protected abstract void OnArrived();

    protected void Go(Vector3 point)
    {
        _point = point;
        _hasMoved = false;
        OwnerBrain!.IssueMoveOrder(point);
    }

    protected override void OnPause() => Stop();

    protected override void OnShutdown() => Stop();

    protected void Stop()
    {
        if (_point is null)
            return;
        _point = null;
        OwnerBrain?.StopAllMovement();
    }
}

/// <summary>Flies to a point once. On request it ends early: when the actor is hit, or sees a target.</summary>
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
