/*
 * Tests the membership and target bookkeeping of SquadBase through a minimal subclass whose two
 * checks say yes, so that a refusal comes from the base class itself. MakeSquad builds a squad of
 * actors with 10 health, and the tests handle these by id, going back to the actor through
 * ActorRegister. Knows turns pairs of target and threat into the knowledge from which a squad
 * picks a target. The test framework creates the class anew for each test, so no two tests share a
 * host or its clock.
 */
using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class SquadTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Members_share_out_their_targets_and_who_needs_one_clearly_more_takes_it()
    {
        var (squad, members) = MakeSquad(2);
        var (near, far) = (AddActor(), AddActor());
        Assert.Equal(near, squad.IssueBestTarget(Knows((near, 90), (far, 60)), members[0]));
        // The first member holds the near target with a threat of 90. The 92 offered here is not
        // clearly more, so the second member has to be content with the far one at 60.
        Assert.Equal(far, squad.IssueBestTarget(Knows((near, 92), (far, 60)), members[1]));
        // An actor that nobody in the squad targets, here a member, gives null instead of an
        // exception.
        Assert.Equal([Find(near), null], new[] { near, members[0] }.Select(squad.GetSquadTargetActor));

        // Each ship keeps its target for a moment, whatever it learns.
        Assert.Equal(far, squad.IssueBestTarget(Knows((near, 99)), members[1]));
        // This outlasts the moment for which a target is kept. Without it the 99 would be ignored
        // again, as it was just above.
        _host.Advance(1.6);
        Assert.Equal(near, squad.IssueBestTarget(Knows((near, 99), (far, 60)), members[1]));
        // Whoever is pushed off a target has none until it asks again. It then gets the far one,
        // which the other member gave up by changing over, because its 90 does not beat the 99
        // that now holds the near one.
        Assert.Equal(Missing.Id, squad.IsMemberTargeting(members[0]));
        Assert.Equal(far, squad.IssueBestTarget(Knows((near, 90), (far, 60)), members[0]));
    }

    [Fact]
    public void A_target_has_room_for_so_many_and_only_some_of_them_attack_at_a_time()
    {
        var (squad, members) = MakeSquad(3);
        squad.MaxTargetersPerTarget = 2;
        int target = AddActor();
        // Two members fill both places, so the third is told Missing.Id although it knows of no
        // other target.
        foreach (int member in members[..2])
            Assert.Equal(target, squad.IssueBestTarget(Knows((target, 50)), member));
        Assert.Equal(Missing.Id, squad.IssueBestTarget(Knows((target, 50)), members[2]));

        Assert.True(squad.CanBeAttacked(target, members[0]));
        // Targeting and attacking are counted apart: the second member has a place at the target,
        // yet must not attack while the first one does.
        squad.UpdateAttackStatus(members[0], true);
        Assert.False(squad.CanBeAttacked(target, members[1]));
        Assert.False(squad.CanBeAttacked(target, members[2]));

        // Others may ask before they join, and parts of an actor take nobody's place.
        int stranger = AddActor();
        Assert.Equal((false, true), (squad.CanBeTargeted(target, stranger), squad.CanBeTargeted(AddActor(), stranger)));
        squad.MaxMembers = 3;
        Assert.True(squad.IsFull);
        // The squad has three members and room for three. Once one is registered as the child of
        // another it no longer counts, which leaves two and makes room again.
        Find(members[0]).RegisterChildActor(Find(members[1]));
        Assert.False(squad.IsFull);
    }

    [Fact]
    public void Targets_can_be_given_and_taken_by_order()
    {
        var (squad, members) = MakeSquad(3);
        squad.MaxTargetersPerTarget = 2;
        int target = AddActor();
        // The scores are 50, 51 and 52. AddTargeter pushes nobody out, so the third is refused
        // despite having the highest score.
        Assert.Equal([true, true, false], members.Select((member, i) => squad.AddTargeter(member, target, score: 50 + i)));
        Assert.False(squad.AddTargeter(AddActor(), target, score: 90));

        // Only who needs the target clearly more takes the place of another.
        Assert.False(squad.KickLowPriorityTargeter(members[2], target, score: 54));
        // Against the lowest score of 50, 54 is too little and 55 is enough. The call only clears
        // the place, and AddTargeter must follow to take it.
        Assert.True(squad.KickLowPriorityTargeter(members[2], target, score: 55));
        Assert.True(squad.AddTargeter(members[2], target, score: 55));
        Assert.Equal([Missing.Id, target, target], members.Select(squad.IsMemberTargeting));
        // The scores left are 51 and 55, so the second member goes and the third stays.
        Assert.True(squad.KickLowestPriorityTargeter(target));
        Assert.Equal([Missing.Id, Missing.Id, target], members.Select(squad.IsMemberTargeting));
        squad.RemoveTargeter(members[2]);
        // With its last targeter gone the actor is no target of the squad any more, and there is
        // nobody left to kick, which is answered with false.
        Assert.False(squad.IsTargetOfSquad(target) || squad.KickLowestPriorityTargeter(target));

        squad.AddTargeter(members[0], target, score: 1);
        squad.ClearAllTargets();
        Assert.Equal((Missing.Id, false), (squad.IsMemberTargeting(members[0]), squad.IsTargetOfSquad(target)));
        // Index 3 lies just past the last of three members and gives null.
        Assert.Equal([Find(members[0]), Find(members[2]), null], new[] { 0, 2, 3 }.Select(squad.GetMemberActorByIndex));
    }

    [Fact]
    public void Who_dies_leaves_its_squad_and_the_others_can_be_healed()
    {
        var (squad, members) = MakeSquad(2);
        squad.DamageAllMembers(4, DamageType.Impact);
        Assert.All(squad.Members, static actor => Assert.Equal(6, actor.Health));
        squad.RestoreAllMemberHealth();
        Assert.All(squad.Members, static actor => Assert.Equal(10, actor.Health));

        int deaths = 0;
        ActorLogicBase.AnyDied += _ => deaths++;
        Find(members[0]).TakeDamage(new Impact(10, Vector3.Zero));
        // A second deadly hit on the same actor must not report its death again. Find still
        // succeeds here, so the dead actor is out of the squad but still in the register.
        Find(members[0]).TakeDamage(new Impact(10, Vector3.Zero));
        Assert.Equal(1, deaths);
        Assert.Equal([members[1]], squad.Members.Select(static actor => actor.IdActor));
    }

    [Fact]
    public void Who_joins_a_squad_leaves_the_one_before()
    {
        var (before, members) = MakeSquad(1);
        var (squad, _) = MakeSquad(0);
        // Joining is enough to leave the old squad: nothing is called on it, yet it ends up empty
        // and the actor's Squad points to the new one.
        squad.AddMember(Find(members[0]));
        Find(members[0]).Position = new Vector3(3, 0, 4);
        // Seen from the origin, the vector equals the member's position. With that only member
        // left out by its id there is nobody to point to, and the result is zero.
        Assert.Equal(
            (new Vector3(3, 0, 4), Vector3.Zero),
            (squad.GetVectorToNearestSquadMember(Vector3.Zero), squad.GetVectorToNearestSquadMember(Vector3.Zero, members[0]))
        );
        Assert.Empty(before.Members);
        Assert.Same(squad, Find(members[0]).Squad);
    }

    [Fact]
    public void A_squad_that_goes_takes_its_members_along()
    {
        var (squad, members) = MakeSquad(2);
        squad.Object.Destroy();
        // Frames pass before the register is asked, so the members need not be gone at the very
        // moment of Destroy.
        _host.Advance(0.1);
        Assert.All(members, static member => Assert.False(ActorRegister.Find(member, out _)));
    }

    /// <summary>
    /// Makes one entry per pair, in the order given. Notice ties the entry to its actor, which must
    /// be registered, or Find throws.
    /// </summary>
    private static List<Knowledge> Knows(params (int Target, float Threat)[] known) =>
        [
            .. known.Select(
                static (target, index) =>
                {
                    var entry = new Knowledge(index) { ThreatValue = target.Threat };
                    entry.Notice(Find(target.Target), Sense.Vision, Knowledge.Infinite);
                    return entry;
                }
            ),
        ];

    private static (SquadBase, int[]) MakeSquad(int count)
    {
        var squad = new SceneObject("Squad").Add<AnySquad>();
        // The ids are put into an array at once. A lazy sequence would create new actors whenever
        // it was walked through again.
        int[] members = [.. Enumerable.Range(0, count).Select(static _ => AddActor())];
        foreach (int member in members)
            squad.AddMember(Find(member));
        return (squad, members);
    }

    /// <summary>
    /// Throws for an unknown id, so a mistake in a test shows up here. To check that an actor is
    /// gone, ask ActorRegister directly.
    /// </summary>
    private static ActorLogicBase Find(int id) =>
        ActorRegister.Find(id, out var actor) ? actor : throw new InvalidOperationException($"No actor {id}");

    private static int AddActor()
    {
        var actor = new SceneObject("Actor");
        // The actor stays switched off while it is put together, so that its data and its health
        // of 10 are in place when the logic becomes active.
        actor.SetActive(false);
        actor.Add<ActorDataBase>().HealthMaxBase = 10;
        actor.Add<ActorLogicBase>();
        actor.SetActive(true);
        return actor.Get<ActorLogicBase>()!.IdActor;
    }

    private sealed class AnySquad : SquadBase
    {
        protected override bool CanMemberBeAdded(ActorLogicBase actor) => true;

        protected override bool IsValidTarget(int idActorTarget) => true;
    }
}
