using DataBlueprints;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Follows the track until its target is close ahead, then goes for it.</summary>
public sealed class BrainProjectile(ActorLogicProjectile owner, DataBlueprint blueprint) : BrainSpliner(owner, blueprint)
{
    private const int WPS_TO_TARGET_THREAT = 10;

    /// <summary>The target is so few waypoints ahead that the way there is straight.</summary>
    public bool _pShouldHomeInOnThreat { get; private set; }

    protected internal override BehaveBase? CreateBehaviour(eBehaviourProject behaviour) =>
        behaviour switch
        {
            eBehaviourProject.MOVE_PROJECTILE => new BehaveMoveProjectile(),
            eBehaviourProject.MOVE_MINE => new BehaveMoveMine(),
            _ => base.CreateBehaviour(behaviour),
        };

    protected override void OnUpdated()
    {
        _pShouldHomeInOnThreat =
            _pHasTargetValid
            && _pTargetInfo._actorTarget is ActorLogicSpliner { _pIsCloaked: false } target
            && TrackDistance.Between(owner, target) is > 0 and < WPS_TO_TARGET_THREAT;
    }
}
