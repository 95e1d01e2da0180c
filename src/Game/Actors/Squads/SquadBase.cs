using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>
/// Actors that share out their targets, so that they don't all go for the same one. A member keeps its target for a moment. Then
/// another one for which it is worth clearly more may take it away.
/// </summary>
public abstract partial class SquadBase : Component
{
    private const int Unlimited = -1;

    public int MaxMembers = Unlimited;

    private readonly Dictionary<int, SquadMember> _members = [];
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

    public bool IsMemberOfSquad(int idActor) => _members.ContainsKey(idActor);

    /// <summary>One of the members that aren't part of another actor. Null for an index that none has.</summary>
    public ActorLogicBase? GetMemberActorByIndex(int index) => Individuals.ElementAtOrDefault(index);

    public ActorLogicBase? GetSquadMemberActor(int idActor) => _members.TryGetValue(idActor, out var member) ? member.Actor.OrNone() : null;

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
}
