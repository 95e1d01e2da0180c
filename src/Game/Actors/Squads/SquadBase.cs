using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>
/// Actors that share out their targets, so that they don't all go for the same one. A member keeps its target for a moment. Then
/// another one for which it is worth clearly more may take it away.
/// </summary>
public abstract class SquadBase : Component
{
    private const float ScoreKickThreshold = 5;
    private const int Unlimited = -1;

    public int MaxMembers = Unlimited;
    public int MaxTargetersPerTarget = 15;
    public int MaxAttackersPerTarget = 1;

    private readonly Dictionary<int, SquadMember> _members = [];

    /// <summary>How many members aim at each target.</summary>
    private readonly Dictionary<int, int> _targets = [];
    private readonly List<int> _gone = [];

    /// <summary>Number of members, without those that are part of another actor.</summary>
    public int MemberCount => Individuals.Count();

    /// <summary>Whether nobody else should join. Who is added all the same is a member, too.</summary>
    public bool IsFull => MaxMembers >= 0 && MemberCount >= MaxMembers;

    public IEnumerable<ActorLogicBase> Members => _members.Values.Select(static member => member.Actor).Where(static actor => actor);

    public bool AnyMemberVisiblePart => Individuals.Any(static actor => actor.ActorVisual is { IsInCameraViewPart: true });

    public bool AnyMemberVisibleFull => Individuals.Any(static actor => actor.ActorVisual is { IsInCameraViewFull: true });

    public bool AllMembersVisiblePart => Individuals.All(static actor => actor.ActorVisual is { IsInCameraViewPart: true });

    public bool AllMembersVisibleFull => Individuals.All(static actor => actor.ActorVisual is { IsInCameraViewFull: true });

    /// <summary>Members that aren't part of another actor.</summary>
    private IEnumerable<ActorLogicBase> Individuals => Members.Where(static actor => !actor.IsChild);

    protected virtual float TimeTargetingMin => 1.5f;

    /// <summary>Takes the actor in, which leaves the squad that it was in.</summary>
    public void AddMember(ActorLogicBase actor)
    {
        if (IsMemberOfSquad(actor.IdActor) || !CanMemberBeAdded(actor))
            return;
        actor.Squad.OrNone()?.RemoveMember(actor.IdActor);
        actor.Squad = this;
        _members.Add(actor.IdActor, new SquadMember(actor));
    }

    public void RemoveMember(int idActor, bool freeActorAsWell = false)
    {
        if (!_members.TryGetValue(idActor, out var member))
            return;
        RemoveTargeter(member);
        _members.Remove(idActor);
        if (!member.Actor)
            return;
        member.Actor.Squad = null;
        if (freeActorAsWell)
            member.Actor.ReturnActor();
    }

    public void ClearAllMembers(bool freeAsWell)
    {
        foreach (int member in _members.Keys.ToArray())
            RemoveMember(member, freeAsWell);
    }

    /// <summary>Chooses a target for the member from all that it knows, the best first. -1 for none.</summary>
    public int IssueBestTarget(List<Knowledge> knowledge, int idActorMember)
    {
        if (!_members.TryGetValue(idActorMember, out var member))
            return Knowledge.NoActor;
        if (knowledge.Count == 0)
        {
            RemoveTargeter(member);
            return Knowledge.NoActor;
        }
        if (member.HasTarget && !IsTargetOfSquad(member.IdActorTarget))
            RemoveTargeter(member);
        if (member.HasTarget && Clock.Time - member.TargetingSince < TimeTargetingMin)
            return member.IdActorTarget;

        Knowledge? best = null;
        foreach (var entry in knowledge)
        {
            int target = entry.IdActorTarget;
            bool isTaken = _targets.TryGetValue(target, out int targeters);
            if (isTaken && targeters <= 1 && member.IdActorTarget == target)
            {
                member.TargetScore = entry.ThreatValue;
                return target;
            }
            if (!isTaken || KickLowPriorityTargeter(member, target, entry.ThreatValue))
            {
                best = entry;
                break;
            }
            if (best is null && CanBeTargeted(target, idActorMember))
                best = entry;
        }
        if (best is null)
        {
            RemoveTargeter(member);
            return Knowledge.NoActor;
        }
        // The member goes for the target also if there is no room.
        AddTargeter(member, best.IdActorTarget, best.ThreatValue);
        return best.IdActorTarget;
    }

    /// <summary>Gives the member a target in place of the one that it has. False if it isn't a member, or the target has no room.</summary>
    /// <param name="score">What the target is worth to the member.</param>
    public bool AddTargeter(int idActorTargeter, int idActorTarget, float score) =>
        _members.TryGetValue(idActorTargeter, out var member) && AddTargeter(member, idActorTarget, score);

    /// <summary>Takes the member's target away.</summary>
    public void RemoveTargeter(int idActorTargeter)
    {
        if (_members.TryGetValue(idActorTargeter, out var member))
            RemoveTargeter(member);
    }

    public void ClearAllTargets()
    {
        foreach (var member in _members.Values)
            RemoveTargeter(member);
    }

    /// <summary>Takes the target from the member to which it is worth least. False if nobody has it.</summary>
    public bool KickLowestPriorityTargeter(int idActorTarget)
    {
        if (FindLowestPriorityTargeter(idActorTarget) is not { } lowest)
            return false;
        RemoveTargeter(lowest);
        return true;
    }

    /// <summary>Does the same only if the target is worth clearly more to another member, which hasn't got it.</summary>
    public bool KickLowPriorityTargeter(int idActorMember, int idActorTarget, float score) =>
        _members.TryGetValue(idActorMember, out var member) && KickLowPriorityTargeter(member, idActorTarget, score);

    /// <param name="idActorTargeter">Id of the member that asks. If it aims at the target already, it may go on.</param>
    public bool CanBeTargeted(int idActorTarget, int idActorTargeter = Knowledge.NoActor)
    {
        if (!IsValidTarget(idActorTarget))
            return false;
        if (!_targets.TryGetValue(idActorTarget, out int targeters))
            return true;
        if (idActorTargeter != Knowledge.NoActor && !IsMemberOfSquad(idActorTargeter))
            return false;
        int most = MaxTargetersPerTarget < 0 ? _members.Count : MaxTargetersPerTarget;
        return IsMemberTargeting(idActorTargeter) == idActorTarget || targeters < most;
    }

    /// <summary>Whether one more member may attack a target of the squad. Only a few do so at the same time.</summary>
    /// <param name="idActorTargeter">Id of the member that asks. It has to aim at the target.</param>
    public bool CanBeAttacked(int idActorTarget, int idActorTargeter = Knowledge.NoActor)
    {
        bool isAimedAt = idActorTargeter == Knowledge.NoActor || IsMemberTargeting(idActorTargeter) == idActorTarget;
        if (!isAimedAt || !IsTargetOfSquad(idActorTarget) || !IsValidTarget(idActorTarget))
            return false;
        int attackers = 0;
        foreach (var member in _members.Values)
            if (member.IsAttacking && member.IdActorTarget == idActorTarget && member.Actor is { IsAlive: true, IsDead: false })
                attackers++;
        return attackers < MaxAttackersPerTarget;
    }

    public void UpdateAttackStatus(int idActorTargeter, bool isAttacking)
    {
        if (_members.TryGetValue(idActorTargeter, out var member))
            member.IsAttacking = isAttacking;
    }

    public bool IsMemberOfSquad(int idActor) => _members.ContainsKey(idActor);

    public bool IsTargetOfSquad(int idActor) => _targets.ContainsKey(idActor);

    /// <summary>Id of the actor that the member aims at; -1 for none.</summary>
    public int IsMemberTargeting(int idActor) => _members.TryGetValue(idActor, out var member) ? member.IdActorTarget : Knowledge.NoActor;

    /// <summary>One of the members that aren't part of another actor. Null for an index that none has.</summary>
    public ActorLogicBase? GetMemberActorByIndex(int index) => Individuals.ElementAtOrDefault(index);

    public ActorLogicBase? GetSquadMemberActor(int idActor) => _members.TryGetValue(idActor, out var member) ? member.Actor.OrNone() : null;

    /// <summary>The actor with that id, if members aim at it.</summary>
    public ActorLogicBase? GetSquadTargetActor(int idActor) => IsTargetOfSquad(idActor) && ActorDataBase.FindActor(idActor, out var actor) ? actor : null;

    /// <summary>The way from a place to the nearest member; zero without one.</summary>
    public Vector3 GetVectorToNearestSquadMember(Vector3 position, int memberIdToIgnore = Knowledge.NoActor) =>
        GetNearestSquadMember(position, memberIdToIgnore).OrNone() is { } nearest ? nearest.Position - position : Vector3.Zero;

    public ActorLogicBase? GetNearestSquadMember(Vector3 position, int memberIdToIgnore = Knowledge.NoActor) =>
        Individuals.Where(actor => actor.IdActor != memberIdToIgnore).MinBy(actor => Vector3.DistanceSquared(actor.Position, position));

    public void RestoreAllMemberHealth()
    {
        foreach (var actor in Members)
            actor.Health = actor.HealthMax;
    }

    public void DamageAllMembers(float amount, DamageType type)
    {
        foreach (var actor in Individuals.ToArray())
            actor.TakeDamage(new Impact(amount, actor.Position, Vector3.UnitY, type));
    }

    /// <summary>Hears of each hit on a member before it hurts, and may change the damage.</summary>
    public virtual void OnSquadMemberTakeDamage(int idActorMember, ref float amount) { }

    protected abstract bool CanMemberBeAdded(ActorLogicBase actor);

    protected abstract bool IsValidTarget(int idActorTarget);

    protected override void OnPhysicsStep()
    {
        foreach (int target in _targets.Keys)
            if (GetSquadTargetActor(target) is not { IsDead: false })
                _gone.Add(target);
        foreach (int target in _gone)
            _targets.Remove(target);
        _gone.Clear();
        foreach (var (id, member) in _members)
            if (!member.Actor || !member.Actor.IsInUse)
                _gone.Add(id);
        foreach (int id in _gone)
            RemoveMember(id);
        _gone.Clear();
    }

    protected override void OnDestroyed() => ClearAllMembers(freeAsWell: true);

    private bool AddTargeter(SquadMember member, int idActorTarget, float score)
    {
        if (!CanBeTargeted(idActorTarget))
            return false;
        if (member.IdActorTarget != idActorTarget)
        {
            RemoveTargeter(member);
            _targets[idActorTarget] = _targets.GetValueOrDefault(idActorTarget) + 1;
            member.IdActorTarget = idActorTarget;
            member.TargetingSince = Clock.Time;
        }
        member.TargetScore = score;
        return true;
    }

    private void RemoveTargeter(SquadMember member)
    {
        if (!member.HasTarget)
            return;
        int left = _targets.GetValueOrDefault(member.IdActorTarget) - 1;
        if (left > 0)
            _targets[member.IdActorTarget] = left;
        else
            _targets.Remove(member.IdActorTarget);
        (member.IdActorTarget, member.TargetScore) = (Knowledge.NoActor, 0);
    }

    private bool KickLowPriorityTargeter(SquadMember asker, int idActorTarget, float score)
    {
        if (
            asker.IdActorTarget == idActorTarget
            || FindLowestPriorityTargeter(idActorTarget) is not { } lowest
            || score - lowest.TargetScore < ScoreKickThreshold
        )
            return false;
        RemoveTargeter(lowest);
        return true;
    }

    private SquadMember? FindLowestPriorityTargeter(int idActorTarget)
    {
        SquadMember? lowest = null;
        foreach (var member in _members.Values)
            if (member.IdActorTarget == idActorTarget && (lowest is null || member.TargetScore < lowest.TargetScore))
                lowest = member;
        return lowest;
    }
}
