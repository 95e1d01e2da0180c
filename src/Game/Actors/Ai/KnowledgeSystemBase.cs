using System.Numerics;
using System.Runtime.InteropServices;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// A brain's memory of the actors that it may fight. Now and then it looks for new ones, keeps up with those it knows, and gives the
/// brain the best target.
/// </summary>
public abstract class KnowledgeSystemBase
{
    /// <summary>Value of a sight range without a limit.</summary>
    public const float Infinite = Knowledge.Infinite;

    private const float SecondsBetweenSearches = 1.5f;
    private const float UsualSecondsBetweenUpdates = 0.65f;

    private readonly List<Knowledge> _knowledge = [];
    private readonly Stack<Knowledge> _knowledgeUnused = [];
    private float _untilSearch = SharedRandom.Range(0, SecondsBetweenSearches);
    private float _untilUpdate = SharedRandom.Range(0, UsualSecondsBetweenUpdates);
    private int _nextIdKnowledge;

    protected KnowledgeSystemBase(ActorLogicBase owner, BrainActorBase brain)
    {
        Owner = owner;
        Brain = brain;
    }

    public float SightRange { get; set; } = Infinite;

    /// <summary>Seconds for which an actor that is out of sight is remembered.</summary>
    public float MemoryTime { get; set; } = Infinite;

    /// <summary>All remembered actors, the best target first.</summary>
    public IReadOnlyList<Knowledge> KnowledgeList => _knowledge;

    protected ActorLogicBase Owner { get; }

    protected BrainActorBase Brain { get; }

    protected virtual float ScoreStarting => 300;

    protected virtual float ScoreMultiplierHeight => 1.2f;

    /// <summary>How often the brain looks again where the actors are and what they are worth.</summary>
    protected virtual float SecondsBetweenUpdates => UsualSecondsBetweenUpdates;

    public virtual void Update()
    {
        if (Owner.IsDead)
            return;
        _untilSearch -= Clock.Delta;
        _untilUpdate -= Clock.Delta;
        if (_untilSearch <= 0)
        {
            _untilSearch = SecondsBetweenSearches;
            FindNewKnowledge();
        }
        if (_knowledge.Count > 0)
            UpdateExistingKnowledge();
        IssueBestThreat();
    }

    /// <summary>What is remembered of an actor; null for one that the brain doesn't know.</summary>
    public Knowledge? Recall(ActorLogicBase actor)
    {
        foreach (var entry in CollectionsMarshal.AsSpan(_knowledge))
            if (ReferenceEquals(entry.Target, actor))
                return entry;
        return null;
    }

    public virtual void ClearAllKnowledge()
    {
        for (int i = _knowledge.Count - 1; i >= 0; i--)
            Remove(i);
    }

    /// <summary>Whether there may be actors to forget since the last frame.</summary>
    protected virtual bool MayHaveToForget => true;

    /// <summary>Whether this kind of brain may still remember the actor.</summary>
    protected abstract bool MayRemember(Knowledge entry);

    protected virtual float Score(Knowledge entry)
    {
        const float ofTouch = 15;
        return ScoreStarting
            - entry.Distance
            + (entry.SenseType == Sense.Touch ? ofTouch : 0)
            - MathF.Abs(entry.Direction.Y) * ScoreMultiplierHeight
            + Brain.ScoreKnowledgeBrainSpecific(entry);
    }

    protected virtual void FindNewKnowledge()
    {
        foreach (var actor in ActorRegister.All)
            if (IsInSight(actor))
                Notice(actor);
    }

    /// <summary>Remembers an actor that was seen, if the brain may fight it.</summary>
    protected void Notice(ActorLogicBase actor)
    {
        if (!IsCandidate(actor))
            return;
        if (Recall(actor) is { } known)
        {
            known.NoticedAt = Clock.Time;
            return;
        }
        if (!_knowledgeUnused.TryPop(out var entry))
            entry = new Knowledge(_nextIdKnowledge++);
        entry.Notice(actor, Sense.Vision, MemoryTime);
        entry.Locate(actor.Position, Owner.Position);
        entry.ThreatValue = Score(entry);
        _knowledge.AddSorted(entry);
    }

    /// <summary>
    /// Whether the actor is near enough to be seen. If the player steers it, both actors have to be in the picture as well.
    /// </summary>
    private bool IsInSight(ActorLogicBase actor) =>
        (SightRange == Infinite || Vector3.Distance(actor.TargetPos, Owner.TargetPos) <= SightRange)
        && (!actor.IsPlayer || (actor.ActorVisual is { IsInCameraViewPart: true } && Owner.ActorVisual is { IsInCameraViewPart: true }));

    private void UpdateExistingKnowledge()
    {
        bool isRefresh = _untilUpdate <= 0;
        if (isRefresh)
            _untilUpdate = SecondsBetweenUpdates;
        if (!isRefresh && !MayHaveToForget)
            return;
        for (int i = _knowledge.Count - 1; i >= 0; i--)
        {
            var entry = _knowledge[i];
            if (entry.Target.OrNone() is not { } actor || !IsCandidate(actor) || entry.IsForgotten || !MayRemember(entry))
            {
                Remove(i);
                continue;
            }
            if (!isRefresh)
                continue;
            entry.Locate(actor.Position, Owner.Position);
            entry.ThreatValue = Score(entry);
        }
        if (isRefresh)
            _knowledge.Sort();
    }

    private void IssueBestThreat() =>
        Brain.IdActorBestTarget =
            Owner.Squad.OrNone() is { } squad ? squad.IssueBestTarget(_knowledge, Owner.IdActor)
            : _knowledge.Count > 0 ? _knowledge[0].IdActorTarget
            : Missing.Id;

    private bool IsCandidate(ActorLogicBase actor) =>
        actor is { IsActorAlive: true, IsTargetable: true, IsChild: false } && !ReferenceEquals(actor, Owner) && Brain.IsOpponent(actor);

    private void Remove(int index)
    {
        _knowledge[index].Reset();
        _knowledgeUnused.Push(_knowledge[index]);
        _knowledge.RemoveAt(index);
    }
}

/// <summary>Remembers all opponents within sight.</summary>
public sealed class KnowledgeSystemProject(ActorLogicBase owner, BrainActorBase brain) : KnowledgeSystemBase(owner, brain)
{
    protected override bool MayRemember(Knowledge entry) => true;
}
