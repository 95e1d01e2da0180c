using DataBlueprints;
using OrvikActor;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>The brain of an actor that follows the track: it sees the others through a radar along the way.</summary>
public abstract class BrainSpliner : BrainActorBase
{
    private float _distFollowPointForcedMax;

    protected BrainSpliner(ActorLogicSpliner owner, DataBlueprint blueprint)
        : base(owner, blueprint)
    {
        _pOwnerSpliner = owner;
        if (blueprint.TryGetString("KnowledgeSystem", out string name) && name.Length > 0)
            _pKnowledgeSysSpliner = new KnowledgeSystemSpliner(owner, this);
    }

    public ActorLogicSpliner _pOwnerSpliner { get; }

    public KnowledgeSystemSpliner? _pKnowledgeSysSpliner { get; }

    /// <summary>The farthest that the owner may look ahead now.</summary>
    public float _pDistFollowPointForcedMax
    {
        get => _distFollowPointForcedMax;
        set
        {
            var data = _pOwnerSpliner._pActorDataSpliner;
            _distFollowPointForcedMax = Scalars.Clamp(value, data._pDistLookAheadMin, data._pDistLookAheadMax);
        }
    }

    public override void Initialise()
    {
        base.Initialise();
        _distFollowPointForcedMax = _pOwnerSpliner._pActorDataSpliner._pDistLookAheadMax;
    }

    public override void OnOwnerDeath()
    {
        base.OnOwnerDeath();
        _pKnowledgeSysSpliner?.ClearAllKnowledge();
    }

    protected override void UpdateKnowledge() => _pKnowledgeSysSpliner?.Update();

    protected override (int Distance, float Threat) Judge(ActorLogicBase target) =>
        _pKnowledgeSysSpliner?.Judge(target._pIdActor) ?? (0, 0);
}
