using System.Numerics;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Guards its home: it goes for the nearest ship that comes close, and back when that is gone. When its home is gone, it flees
/// and vanishes.
/// </summary>
public sealed class BrainGuard(ActorLogicFlyer owner, DataBlueprint blueprint) : BrainFlyer(owner, blueprint)
{
    private const float FleeAhead = 260;
    private const float FleeAside = 160;
    private const float FleeUp = 170;

    /// <summary>From its home.</summary>
    private readonly float _sight = blueprint.Read("Sight", 0f);

    private bool _isFleeing;
    private Vector3? _homeBefore;

    public Transform? Home { get; set; }

    public Vector3 HomeVelocity { get; private set; }

    public override void Initialise()
    {
        base.Initialise();
        _isFleeing = false;
    }

    /// <summary>Up and away.</summary>
    public void Flee()
    {
        if (_isFleeing)
            return;
        _isFleeing = true;
        var away = new Vector3(SharedRandom.Range(-FleeAside, FleeAside), FleeUp, FleeAhead);
        PushBehaviour(BehaviourProject.MOVE_TO_POSITION, BehaviourKind.Move, replace: true, OwnerActor.Transform.ToWorldPoint(away));
    }

    protected internal override BehaveBase? CreateBehaviour(BehaviourProject behaviour) =>
        behaviour switch
        {
            BehaviourProject.RETURN_HOME => new BehaveReturnHome(),
            BehaviourProject.MOVE_WITHIN_RANGE => new BehaveMoveWithinRange(),
            BehaviourProject.MOVE_TO_POSITION => new BehaveMoveToPosition(),
            _ => base.CreateBehaviour(behaviour),
        };

    protected override void UpdateKnowledge()
    {
        IdActorBestTarget = NoTarget;
        if (_isFleeing || Home.OrNone() is not { } home)
            return;
        HomeVelocity = _homeBefore is { } before ? (home.Position - before) / Clock.Delta : Vector3.Zero;
        _homeBefore = home.Position;
        float nearest = _sight;
        foreach (var ship in ActorDataShip.ListShips)
        {
            if (ship is not { IsActorAlive: true, IsCloaked: false, Allegiance: Allegiance.Player })
                continue;
            float distance = Vector3.Distance(ship.Position, home.Position);
            if (distance < nearest)
                (nearest, IdActorBestTarget) = (distance, ship.IdActor);
        }
    }

    protected override void OnUpdated()
    {
        bool isHomeGone = _homeBefore is not null && !Home;
        if (isHomeGone)
            Flee();
        if (HasTargetValid && GetBehaviour(BehaviourKind.Move) is BehaveReturnHome)
            PushBehaviour(BehaviourProject.MOVE_WITHIN_RANGE, BehaviourKind.Move, replace: false);
    }
}
