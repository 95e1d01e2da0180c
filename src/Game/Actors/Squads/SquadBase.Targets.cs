using System.Runtime.InteropServices;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>Who of a squad aims at whom.</summary>
public abstract partial class SquadBase
{
    private const float ScoreKickThreshold = 5;

    public int MaxTargetersPerTarget = 15;
    public int MaxAttackersPerTarget = 1;

    /// <summary>How many members aim at each target.</summary>
    private readonly Dictionary<int, int> _targets = [];

    protected virtual float TimeTargetingMin => 1.5f;

    private int MostTargeters => MaxTargetersPerTarget < 0 ? _members.Count : MaxTargetersPerTarget;

    /// <summary>Chooses a target for the member from all that it knows, the best first. -1 for none.</summary>
    public int IssueBestTarget(List<Knowledge> knowledge, int idActorMember)
    {
        if (!_members.TryGetValue(idActorMember, out var member))
            return Missing.Id;
        if (knowledge.Count == 0)
        {
            RemoveTargeter(member);
            return Missing.Id;
        }
        if (member.HasTarget && !IsTargetOfSquad(member.IdActorTarget))
            RemoveTargeter(member);
        if (member.HasTarget && Clock.Time - member.TargetingSince < TimeTargetingMin)
            return member.IdActorTarget;

        Knowledge? best = null;
        foreach (var entry in CollectionsMarshal.AsSpan(knowledge))
        {
            int target = entry.IdActorTarget;
            bool isTaken = _targets.TryGetValue(target, out int targeters);
            // Nobody else aims at what the member has already.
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
            // The member shares a target only if it finds none for itself.
            if (best is null && IsValidTarget(target) && (member.IdActorTarget == target || targeters < MostTargeters))
                best = entry;
        }
        if (best is null)
        {
            RemoveTargeter(member);
            return Missing.Id;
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
        foreach (var member in All)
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

    /// <summary>Takes the target from the member to which it is worth least, if it is worth clearly more to this one.</summary>
    public bool KickLowPriorityTargeter(int idActorMember, int idActorTarget, float score) =>
        _members.TryGetValue(idActorMember, out var member) && KickLowPriorityTargeter(member, idActorTarget, score);

    /// <param name="idActorTargeter">Id of the member that asks. If it aims at the target already, it may go on.</param>
    public bool CanBeTargeted(int idActorTarget, int idActorTargeter = Missing.Id)
    {
        if (!IsValidTarget(idActorTarget))
            return false;
        if (!_targets.TryGetValue(idActorTarget, out int targeters))
            return true;
        if (idActorTargeter != Missing.Id && !IsMemberOfSquad(idActorTargeter))
            return false;
        return IsMemberTargeting(idActorTargeter) == idActorTarget || targeters < MostTargeters;
    }

    /// <summary>Whether one more member may attack a target of the squad. Only a few do so at the same time.</summary>
    /// <param name="idActorTargeter">Id of the member that asks. It has to aim at the target.</param>
    public bool CanBeAttacked(int idActorTarget, int idActorTargeter = Missing.Id)
    {
        bool isAimedAt = idActorTargeter == Missing.Id || IsMemberTargeting(idActorTargeter) == idActorTarget;
        if (!isAimedAt || !IsTargetOfSquad(idActorTarget) || !IsValidTarget(idActorTarget))
            return false;
        int attackers = 0;
        foreach (var member in All)
            if (member.IsAttacking && member.IdActorTarget == idActorTarget && member.Actor is { IsAlive: true, IsDead: false })
                attackers++;
        return attackers < MaxAttackersPerTarget;
    }

    public void UpdateAttackStatus(int idActorTargeter, bool isAttacking)
    {
        if (_members.TryGetValue(idActorTargeter, out var member))
            member.IsAttacking = isAttacking;
    }

    public bool IsTargetOfSquad(int idActor) => _targets.ContainsKey(idActor);

    /// <summary>Id of the actor that the member aims at; -1 for none.</summary>
    public int IsMemberTargeting(int idActor) => _members.TryGetValue(idActor, out var member) ? member.IdActorTarget : Missing.Id;

    /// <summary>The actor with that id, if members aim at it.</summary>
    public ActorLogicBase? GetSquadTargetActor(int idActor) =>
        IsTargetOfSquad(idActor) && ActorRegister.Find(idActor, out var actor) ? actor : null;

    protected abstract bool IsValidTarget(int idActorTarget);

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
        (member.IdActorTarget, member.TargetScore) = (Missing.Id, 0);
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
        foreach (var member in All)
            if (member.IdActorTarget == idActorTarget && (lowest is null || member.TargetScore < lowest.TargetScore))
                lowest = member;
        return lowest;
    }
}
