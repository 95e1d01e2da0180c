using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Circles around its home and attacks whoever comes close. When a target gets away, it searches where it saw that one last, then
/// flies back. When its home is shot, it flees; when that is gone, so is the guard.
/// </summary>
public sealed class BrainGuard(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainFlyer(owner, blueprint)
{
    private const float FleeAhead = 260;
    private const float FleeAside = 160;
    private const float FleeUp = 170;

    /// <summary>Distance at which it attacks, far enough not to fly into the other ship.</summary>
    private const float CloseRange = 16;

    private const float TurnsPerSecond = 0.18f;

    // Half-widths of the circle: to the side, up and ahead. Farther from its home a guard would fly into the cameras that show it.
    private static readonly Vector3 Orbit = new(8.5f, 1.4f, 5);
    private static readonly Vector3 Middle = new(0, 4, 2);

    /// <summary>How near to its home others have to come to be attacked.</summary>
    private readonly float _sight = blueprint.Read("Sight", 0f);

    private readonly int _meleeAttacks = blueprint.Read("MeleeAttacks", 0);

    private bool _isFleeing;
    private Vector3? _homeBefore;
    private Vector3 _homeVelocity;
    private Vector3 _targetSeenAt;
    private bool _hadTarget;

    public Transform? Home { get; set; }

    /// <summary>Whether the guard attacks in this frame.</summary>
    public bool IsAttacking { get; private set; }

    public override Vector3 Pace => _isFleeing ? Vector3.Zero : Target.OrNone()?.Velocity ?? _homeVelocity;

    public override void Initialise()
    {
        Allegiance = Allegiance.Enemy;
        _isFleeing = false;
        base.Initialise();
        if (_meleeAttacks == 0)
            return;
        var attack = PushBehaviour<BehaveAttackMeleeCore>(BehaviourKind.Attack, replace: true)!;
        (attack.NumMeleeAttacks, attack.RangeMelee) = (_meleeAttacks, CloseRange);
    }

    public override bool IsOpponent(ActorLogicBase actor) =>
        base.IsOpponent(actor)
        && !_isFleeing
        && !actor.IsCloaked
        && Home.OrNone() is { } home
        && Vector3.Distance(actor.Position, home.Position) < _sight;

    /// <summary>Sends the guard up and away, where it vanishes.</summary>
    public void Flee()
    {
        if (_isFleeing)
            return;
        _isFleeing = true;
        KnowledgeSystem?.ClearAllKnowledge();
        HomePosition = OwnerActor.Transform.ToWorldPoint(new Vector3(SharedRandom.Range(-FleeAside, FleeAside), FleeUp, FleeAhead));
        PushBehaviour(BehaviourName.NONE, BehaviourKind.Move, replace: false);
        PushBehaviour<BehaveReturnHome>(BehaviourKind.Move, replace: false)!.DestroyOnArrival = true;
    }

    protected override void UpdateKnowledge()
    {
        base.UpdateKnowledge();
        if (_isFleeing || Home.OrNone() is not { } home)
            return;
        _homeVelocity = _homeBefore is { } before ? (home.Position - before) / Clock.Delta : Vector3.Zero;
        _homeBefore = home.Position;
        // The id sets guards of the same home apart on the circle.
        float turn = ((float)Clock.Time * TurnsPerSecond + OwnerActor.IdActor * 0.5f) * MathF.Tau;
        var (sine, cosine) = MathF.SinCos(turn);
        HomePosition = home.ToWorldPoint(Middle + new Vector3(cosine, MathF.Sin(turn * 2), sine) * Orbit);
    }

    protected override void OnUpdated()
    {
        if (_isFleeing)
            return;
        if (HasTargetValid)
            _targetSeenAt = Target!.Position;
        if (HasTargetValid && !_hadTarget)
            GoForTarget();
        else if (!HasTargetValid && _hadTarget)
            LookForTarget();
        _hadTarget = HasTargetValid;
        if (GetBehaviour(BehaviourKind.Move) is null)
            CircleOn();
    }

    protected override void UpdateAttacks()
    {
        IsAttacking =
            IsAttackRequested && (IsAttacking || OwnerActor.Squad.OrNone()?.CanBeAttacked(IdActorBestTarget, OwnerActor.IdActor) != false);
        OwnerActor.Squad.OrNone()?.UpdateAttackStatus(OwnerActor.IdActor, IsAttacking);
        base.UpdateAttacks();
    }

    /// <summary>Sends the guard on at once: its place on the circle moves, and it would follow in jerks if it halted whenever it gets there.</summary>
    private void CircleOn()
    {
        RevertToDefaultBehaviours(BehaviourKind.Move);
        if (HomePosition is { } place)
            IssueMoveOrder(place);
    }

    private void GoForTarget()
    {
        if (_meleeAttacks == 0)
            PushBehaviour<BehaveMoveWithinRange>(BehaviourKind.Move, replace: false);
        else
            PushBehaviour<BehaveMoveToTarget>(BehaviourKind.Move, replace: false)?.RangeToAimFor = CloseRange;
    }

    private void LookForTarget()
    {
        if (PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: true) is { } search)
            (search.Destination, search.FinishOnThreat) = (_targetSeenAt, true);
    }
}
