using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Data.Blueprints;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Follows the track until its target is close ahead, then flies straight at it.</summary>
public sealed class BrainProjectile(ActorLogicProjectile owner, DataBlueprint blueprint) : BrainSpliner(owner, blueprint)
{
    /// <summary>In waypoints.</summary>
    private const int HomingRange = 10;

    /// <summary>Whether the target is so few waypoints ahead that the shot can fly straight at it.</summary>
    public bool ShouldHomeInOnThreat { get; private set; }

    protected override Func<BehaveBase>? MakerOf(BehaviourName behaviour) =>
        behaviour switch
        {
            BehaviourName.MOVE_PROJECTILE => static () => new BehaveMoveProjectile(),
            BehaviourName.MOVE_MINE => static () => new BehaveMoveMine(),
            _ => base.MakerOf(behaviour),
        };

    /// <summary>A shot in flight knows only the ship it was fired at. That one is worth as much as to a pilot at the same place.</summary>
    protected override float ThreatOf(ActorLogicBase target) =>
        KnowledgeSystem is not null ? base.ThreatOf(target)
        : target is ActorLogicSpliner ship && TrackDistance.Between(owner, ship) is { } distance ? KnowledgeSystemSpliner.WorthAt(distance)
        : 0;

    /// <summary>Leaves the shot's direction to the behaviours that move it.</summary>
    protected override void UpdateDefaultLookDirection() { }

    protected override void OnUpdated()
    {
        ShouldHomeInOnThreat =
            Target is ActorLogicSpliner { IsCloaked: false } target
            && TrackDistance.Between(owner, target) is > 0 and var distance
            && distance < HomingRange;
    }
}
