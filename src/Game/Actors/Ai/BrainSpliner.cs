/*
 * Ties the brain of a track-following actor to its radar and limits how far ahead it may look. The
 * constructor takes the radar from KnowledgeSystem, and WaypointsTo asks it for distances along
 * the track. MakerOf and CreateKnowledge each handle one case of their own and leave the others to
 * the base class.
 */
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The brain of an actor that follows the track: it sees the others through a radar along the way.</summary>
public class BrainSpliner : BrainProject
{
    private float _distFollowPointForcedMax;

    public BrainSpliner(ActorLogicSpliner owner, DataBlueprint blueprint)
        : base(owner, blueprint)
    {
        OwnerSpliner = owner;
        KnowledgeSysSpliner = KnowledgeSystem as KnowledgeSystemSpliner;
    }

    public ActorLogicSpliner OwnerSpliner { get; }

    public KnowledgeSystemSpliner? KnowledgeSysSpliner { get; }

    /// <summary>The farthest that the actor may look ahead.</summary>
    public float DistFollowPointForcedMax
    {
        get => _distFollowPointForcedMax;
        set
        {
            var data = OwnerSpliner.ActorDataSpliner;
            // The bounds are read on assignment, so a later change of the data doesn't clamp the
            // stored value again.
            _distFollowPointForcedMax = Scalars.Clamp(value, data.DistLookAheadMin, data.DistLookAheadMax);
        }
    }

    public override void Initialise()
    {
        base.Initialise();
        _distFollowPointForcedMax = OwnerSpliner.ActorDataSpliner.DistLookAheadMax;
    }

    protected override Func<BehaveBase>? MakerOf(BehaviourName behaviour) =>
        behaviour == BehaviourName.MOVE_SPLINE_CENTRE ? static () => new BehaveMoveSplineCentre() : base.MakerOf(behaviour);

    /// <summary>
    /// OwnerSpliner is still null while the base constructor runs, so the owner is cast from
    /// OwnerActor here.
    /// </summary>
    protected override KnowledgeSystemBase? CreateKnowledge(string className, DataBlueprint blueprint) =>
        className == nameof(KnowledgeSystemSpliner)
            ? new KnowledgeSystemSpliner((ActorLogicSpliner)OwnerActor, this)
            : base.CreateKnowledge(className, blueprint);

    protected override int WaypointsTo(ActorLogicBase target) => KnowledgeSysSpliner?.WaypointsTo(target) ?? 0;
}
