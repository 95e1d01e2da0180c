using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>
/// Actors that share out their targets, so that they don't all go for the same one. A member keeps its target for a moment. Then
/// another one for which it is worth clearly more may take it away.
/// </summary>
public abstract partial class SquadBase : Component
{
    private readonly Dictionary<int, SquadMember> _members = [];
    private SquadMember[]? _all;

    /// <summary>All members, for what goes through them in each frame: an array takes a fraction of the time.</summary>
    private SquadMember[] All => _all ??= [.. _members.Values];

    /// <summary>Takes the actor in, which leaves the squad that it was in.</summary>
    public void AddMember(ActorLogicBase actor)
    {
        if (IsMemberOfSquad(actor.IdActor) || !CanMemberBeAdded(actor))
            return;
        actor.Squad.OrNone()?.RemoveMember(actor.IdActor);
        actor.Squad = this;
        _members.Add(actor.IdActor, new SquadMember(actor));
        _all = null;
    }

    public void RemoveMember(int idActor, bool freeActorAsWell = false)
    {
        if (!_members.TryGetValue(idActor, out var member))
            return;
        RemoveTargeter(member);
        _members.Remove(idActor);
        _all = null;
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

    public bool IsMemberOfSquad(int idActor) => _members.ContainsKey(idActor);

    /// <summary>Hears of each hit on a member before it hurts, and may change the damage.</summary>
    public virtual void OnSquadMemberTakeDamage(int idActorMember, ref float amount) { }

    protected abstract bool CanMemberBeAdded(ActorLogicBase actor);

    /// <summary>Forgets targets that have died, and members that are out of use.</summary>
    protected override void OnPhysicsStep()
    {
        foreach (int target in _targets.Keys)
            if (GetSquadTargetActor(target) is not { IsDead: false })
                _targets.Remove(target);
        foreach (var member in All)
            if (!member.Actor || !member.Actor.IsInUse)
                RemoveMember(member.IdActor);
    }

    protected override void OnDestroyed() => ClearAllMembers(freeAsWell: true);
}
