using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Squads;

/// <summary>What can be said of a squad as a whole, and done to it. Only the developers' menu uses this.</summary>
public abstract partial class SquadBase
{
    private const int Unlimited = -1;

    public int MaxMembers = Unlimited;

    /// <summary>Number of members, without those that are part of another actor.</summary>
    public int MemberCount => Individuals.Count();

    /// <summary>Whether the squad has as many members as it should. It takes in others all the same.</summary>
    public bool IsFull => MaxMembers >= 0 && MemberCount >= MaxMembers;

    public IEnumerable<ActorLogicBase> Members => _members.Values.Select(static member => member.Actor).Where(static actor => actor);

    public bool AnyMemberVisiblePart => Individuals.Any(static actor => actor.ActorVisual is { IsInCameraViewPart: true });

    public bool AnyMemberVisibleFull => Individuals.Any(static actor => actor.ActorVisual is { IsInCameraViewFull: true });

    public bool AllMembersVisiblePart => Individuals.All(static actor => actor.ActorVisual is { IsInCameraViewPart: true });

    public bool AllMembersVisibleFull => Individuals.All(static actor => actor.ActorVisual is { IsInCameraViewFull: true });

    /// <summary>Members that aren't part of another actor.</summary>
    private IEnumerable<ActorLogicBase> Individuals => Members.Where(static actor => !actor.IsChild);

    /// <summary>One of the members that aren't part of another actor. Null for an index that none has.</summary>
    public ActorLogicBase? GetMemberActorByIndex(int index) => Individuals.ElementAtOrDefault(index);

    public ActorLogicBase? GetSquadMemberActor(int idActor) => _members.TryGetValue(idActor, out var member) ? member.Actor.OrNone() : null;

    /// <summary>The way from a place to the nearest member; zero without one.</summary>
    public Vector3 GetVectorToNearestSquadMember(Vector3 position, int memberIdToIgnore = Missing.Id) =>
        GetNearestSquadMember(position, memberIdToIgnore).OrNone() is { } nearest ? nearest.Position - position : Vector3.Zero;

    public ActorLogicBase? GetNearestSquadMember(Vector3 position, int memberIdToIgnore = Missing.Id) =>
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
}
