/*
 * Checks how flyers and their brains behave over simulated time. The tests build an actor through
 * the helpers at the end, give its brain orders or nodes, step the inherited host frame by frame
 * and then look at positions, behaviour stacks and reserved nodes. Move behaviours lie on a stack:
 * what is pushed covers what was there, and finishing or popping it uncovers that again, which
 * many of these tests rely on. The tests with the golden ship need the merge track, while the
 * others use the empty scene or none, so that nothing else moves their actors.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Flyers;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class FlyerTests : MergeTrackTest
{
    [Fact]
    public void A_brain_goes_where_it_is_sent_and_then_home()
    {
        // The guard's stack already holds BehaveReturnHome. Because the order is pushed with
        // replace set to false, that one stays below and comes up again on arrival, which is what
        // the wait looks for.
        var logic = AddGuard();
        var brain = logic.Brain!;
        var place = new Vector3(60, 5, 0);
        brain.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = place;
        Assert.True(Host.AdvanceUntil(() => brain.GetBehaviour(BehaviourKind.Move) is BehaveReturnHome, 5));
        Assert.InRange(Vector3.Distance(place, logic.Position), 0, 2);

        // The second goal is twice as far away, so after 0.2 seconds the flyer is still on its
        // way. Popping the order by name then has to end it early and leave the return to the new
        // home in charge.
        brain.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = place * 2;
        Host.Advance(0.2);
        brain.HomePosition = Vector3.Zero;
        brain.PopBehaviour(BehaviourName.MOVE_TO_POSITION, BehaviourKind.Move);
        Host.Advance(3);
        Assert.InRange(logic.Position.Length(), 0, 2);

        // After the pop, the top of the move stack is the return home itself, so the cast holds.
        // Its settings can be changed while it runs: it now flies to the first place and removes
        // its actor there.
        var last = (BehaveReturnHome)brain.GetBehaviour(BehaviourKind.Move)!;
        (last.DestroyOnArrival, brain.HomePosition) = (true, place);
        // A scene object converts to false once it is destroyed, so this waits for the removal and
        // not for a flag on the actor.
        Assert.True(Host.AdvanceUntil(() => !logic, 5));
        // The brain outlives its actor as a plain object here, and must answer an order with
        // false.
        Assert.False(brain.IssueMoveOrder(Vector3.Zero));
    }

    [Fact]
    public void A_brain_sees_where_it_is_only_in_physics_steps()
    {
        // The flyer is shifted by one unit in each of 30 frames, but a physics step now comes only
        // about once in three. The set drops repeated values, so its size is the number of times
        // the brain took over the position: 30 / 3 = 10, or 11 depending on where the first step
        // falls.
        var logic = AddGuard();
        Clock.PhysicsStep = 3 * Clock.UsualPhysicsStep;
        var seen = new HashSet<Vector3>();
        for (int frame = 0; frame < 30; frame++)
        {
            logic.Position += Vector3.UnitX;
            Host.Frame();
            seen.Add(logic.Brain!.OurPos);
        }
        Assert.InRange(seen.Count, 10, 11);
    }

    [Fact]
    public void A_brain_that_is_switched_off_lets_its_actor_be_and_goes_on_later()
    {
        var logic = AddGuard();
        var brain = logic.Brain!;
        brain.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = new Vector3(60, 0, 0);
        // Switching the brain off leaves the pushed order on the stack. A full second must then
        // pass without any movement from the origin, and switching it on again resumes the same
        // order without a new push.
        brain.ShouldUpdate = false;
        Host.Advance(1);
        Assert.Equal(Vector3.Zero, logic.Position);
        brain.ShouldUpdate = true;
        Host.Advance(1);
        Assert.True(logic.IsMoving);
        // Shutting down differs from switching off: it empties the move stack, so there is nothing
        // left to resume.
        brain.ShutDown();
        Assert.Null(brain.GetBehaviour(BehaviourKind.Move));
    }

    [Fact]
    public void Who_keeps_a_distance_can_be_told_which()
    {
        // AddWanderer has to run first, because it registers the WANDERER blueprint that SLOW
        // names as its parent.
        var target = AddWanderer();
        target.Teleport(new Vector3(100, 0, 0), Vector3.UnitZ);
        AddBlueprint("SLOW", """{"parent": "WANDERER", "SpeedMax": 20.0}""");
        var brain = AddFlyer("SLOW").Brain!;
        brain.Allegiance = Allegiance.Enemy;
        // The flyer starts at the origin, 100 units from its target, so it must close in by at
        // least 30 and stop before it has covered more than 50. The low top speed keeps it from
        // rushing through the band.
        brain.PushBehaviour<BehaveMoveWithinRange>(BehaviourKind.Move, replace: false)!.RangeToKeep = new(50, 70);
        // The behaviour has no target of its own in this test; it finds it through the brain's
        // best target, which is given by actor id.
        brain.IdActorBestTarget = target.IdActor;
        Host.Advance(5);
        Assert.InRange(Vector3.Distance(brain.OwnerActor.Position, target.Position), 50, 70);
    }

    [Fact]
    public void A_guard_points_at_once_to_where_it_flies()
    {
        var logic = AddGuard();
        // The goal lies straight along negative Z from the origin, so the right heading is exactly
        // (0, 0, -1). A tenth of a second is too short for a slow turn to pass, as Z must match to
        // three decimals.
        logic.Brain!.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = new Vector3(0, 0, -60);
        Host.Advance(0.1);
        Assert.Equal(-1, logic.Forward.Z, 3);
    }

    [Fact]
    public void A_guard_flies_on_along_its_circle_while_its_home_turns_with_it()
    {
        var logic = AddGuard();
        var home = new SceneObject("Home").Transform;
        ((BrainGuard)logic.Brain!).Home = home;
        // The home turns by 0.01 radians per frame, about 5.4 in the 540 frames. The first 181
        // frames are not judged, since the guard may still be on its way to the circle; from then
        // on it must move by more than 0.01 in each frame.
        for (int frame = 0; frame < 9 * 60; frame++)
        {
            home.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, frame * 0.01f);
            var before = logic.Position;
            Host.Frame();
            bool isThere = frame > 3 * 60;
            Assert.True(!isThere || Vector3.Distance(before, logic.Position) > 0.01f, $"It halts in frame {frame}");
        }
    }

    [Fact]
    public void A_behaviour_that_is_pushed_as_it_is_takes_the_place_of_the_top_and_of_one_of_its_kind_below()
    {
        var brain = AddGuard().Brain!;
        var home = brain.GetBehaviour(BehaviourKind.Move)!;
        // From bottom to top the stack is now home, MOVE_TO_POSITION and, after the next push,
        // MOVE_TO_TARGET. Pushing an instance with replace set to true removes the top and also
        // the older MOVE_TO_POSITION beneath it, so only home is left under the new one.
        var known = brain.PushBehaviour(BehaviourName.MOVE_TO_POSITION, BehaviourKind.Move, replace: false)!;
        brain.PushBehaviour(BehaviourName.MOVE_TO_TARGET, BehaviourKind.Move, replace: false);
        var pushed = new BehaveMoveToPosition();
        brain.PushBehaviour(pushed, BehaviourKind.Move, replace: true);
        Assert.Same(pushed, brain.GetBehaviour(BehaviourKind.Move));
        // A behaviour taken off the stack has no owner any more, which shows that the lower one
        // was really removed and not just covered.
        Assert.Null(known.OwnerBrain);
        // With both others gone, finishing uncovers home at once, and home must have been woken
        // from its pause.
        pushed.Finish();
        Assert.Same(home, brain.GetBehaviour(BehaviourKind.Move));
        Assert.False(home.IsPaused);
    }

    [Fact]
    public void Freighters_wait_for_the_golden_ship_only_until_it_has_passed()
    {
        LoadMergeTrack();
        GoldenShip.Instance!.Send();
        // The golden ship is recognised as the first ship with neutral allegiance. It appears some
        // time after Send, hence the wait.
        ActorLogicShip? golden = null;
        Assert.True(
            Host.AdvanceUntil(
                () => (golden = ActorRegister.Ships.FirstOrDefault(static ship => ship.Allegiance == Allegiance.Neutral)) is not null,
                30
            )
        );
        var body = new SceneObject("Freighter");
        // The object stays inactive until the blueprint name is set, so that the flyer's
        // components come to life with their blueprint already known.
        body.SetActive(false);
        body.Add<ActorDataFlyer>().BlueprintName = "FREIGHTER";
        var freighter = body.Add<ActorLogicFlyer>();
        body.SetActive(true);
        // At 100 units above the golden ship the freighter takes it as a target, which is how its
        // waiting shows. At 1000 units it must drop the target again within six seconds.
        Assert.True(Host.AdvanceUntil(() => IsWaitingAt(100), 4));
        Assert.True(Host.AdvanceUntil(() => !IsWaitingAt(1000), 6));

        // Moves the freighter as a side effect each time the host asks, because the golden ship
        // flies on and a height set only once would soon be wrong.
        bool IsWaitingAt(float height)
        {
            freighter.Position = golden!.Position + Vector3.UnitY * height;
            return freighter.HasTargetValid;
        }
    }

    [Fact]
    public void The_golden_ships_guards_go_for_who_comes_close_and_flee_when_it_is_gone()
    {
        LoadMergeTrack();
        ActorLogicShip? intruder = null;
        ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_40, Allegiance.Player, ship => intruder = ship);
        GoldenShip.Instance!.Send();
        ActorLogicShip? golden = null;
        // The neutral ship counts only when no move plays on it any more, so the test begins after
        // its launch.
        Assert.True(
            Host.AdvanceUntil(
                () =>
                    (
                        golden = ActorRegister.Ships.FirstOrDefault(ship =>
                            ship is { Allegiance: Allegiance.Neutral, MovementSystem.IsPlayingAnyMove: false }
                        )
                    )
                        is not null,
                30
            )
        );
        // The list is a snapshot, so the same two guards can still be checked after they have been
        // destroyed.
        var guards = World.FindAll<ActorLogicFlyer>().ToList();
        Assert.Equal(2, guards.Count);

        // Slowed to a tenth, the intruder stays away from the golden ship for the next seven
        // seconds. The guards must then keep within 30 units of their ship and have no target.
        intruder!.ActorDataShip.SpeedFactor = 0.1f;
        Host.Advance(7);
        Assert.All(guards, guard => Assert.False(guard.HasTargetValid));
        Assert.All(guards, guard => Assert.InRange(Vector3.Distance(guard.Position, golden!.Position), 0, 30));

        Assert.True(
            Host.AdvanceUntil(
                () =>
                {
                    // Both ships move, so the intruder is put back 30 units ahead of the golden
                    // ship on each poll until both guards have a target.
                    intruder.Position = golden!.Position + golden.Forward * 30;
                    return guards.TrueForAll(guard => guard.HasTargetValid);
                },
                2
            )
        );

        // Once their ship is dead, the guards have five seconds to leave and be destroyed; a
        // destroyed one converts to false.
        golden!.OnDeath(quiet: true);
        Host.Advance(5);
        Assert.All(guards, guard => Assert.False(guard));
    }

    [Theory]
    [InlineData(BehaviourName.AT_NODE, BehaviourName.NONE)]
    [InlineData(BehaviourName.NONE, BehaviourName.TRAVERSE_LINK)]
    public void A_way_from_node_to_node_ends_where_no_behaviour_leads_on(BehaviourName atSecondNode, BehaviourName onSecondLink)
    {
        // The three nodes lie at X = 0, 30 and 60. In the first case the flyer stops at the middle
        // node but the link onward has no behaviour, in the second the node itself has none. Both
        // ways end at X = 30, give or take 2, and leave no node reserved.
        var brain = Assert.IsType<BrainProject>(AddWanderer().Brain);
        var nodes = new SceneObject("Nodes").Add<PathNodeGroup>();
        for (int i = 0; i < 3; i++)
            nodes.MakeNode(Vector3.UnitX * i * 30, Vector3.UnitX).StopTimeMax = 0.1f;
        nodes.MakeLink(0, 1);
        nodes.PathNodes[1].AtNodeBehaviour = atSecondNode;
        nodes.MakeLink(1, 2).TraverseBehaviour = onSecondLink;

        Assert.True(brain.EnterNodeScript(nodes));
        Assert.True(Host.AdvanceUntil(() => brain.NodeScript is null, 5));
        Assert.Null(brain.GetBehaviour(BehaviourKind.Move));
        Assert.InRange(brain.OwnerActor.Position.X, 28, 32);
        Assert.DoesNotContain(nodes.PathNodes, static node => node.IsTaken);
    }

    [Fact]
    public void Who_is_sent_another_way_before_the_end_of_its_own_is_free_after_that()
    {
        var brain = AddWanderer().Brain!;
        var road = new SceneObject("Road").Add<PathNodeGroup>();
        road.MakeNode(Vector3.Zero, Vector3.UnitX);
        // The far node is 300 units away, so it is reserved long before the flyer arrives. That
        // leaves time to send it to the harbour in the middle of the road.
        road.MakeNode(Vector3.UnitX * 300, Vector3.UnitX);
        road.MakeLink(0, 1);
        var harbour = new SceneObject("Harbour").Add<PathNodeGroup>();
        harbour.MakeNode(Vector3.UnitY * 30, Vector3.UnitX).StopTimeMax = 0.1f;
        Assert.True(brain.EnterNodeScript(road));
        Assert.True(Host.AdvanceUntil(() => road.PathNodes[1].IsTaken, 1));
        Assert.True(brain.EnterNodeScript(harbour));
        Assert.True(Host.AdvanceUntil(() => brain.NodeScript is null, 5));
        // An empty move stack shows that the road was given up, and is not taken up again when the
        // harbour's single node is done.
        Assert.Null(brain.GetBehaviour(BehaviourKind.Move));
    }

    [Theory]
    [InlineData("dies")]
    [InlineData("is returned")]
    [InlineData("gets another order")]
    [InlineData("has nothing to do")]
    [InlineData("enters again")]
    public void Who_leaves_its_way_in_the_middle_frees_the_next_node(string how)
    {
        var traveller = AddWanderer();
        var brain = traveller.Brain!;
        var nodes = new SceneObject("Nodes").Add<PathNodeGroup>();
        for (int i = 0; i < 3; i++)
            nodes.MakeNode(Vector3.UnitX * i * 300, Vector3.UnitX);
        nodes.MakeLink(0, 1);
        nodes.MakeLink(1, 2);
        Assert.True(brain.EnterNodeScript(nodes));
        // The next node is reserved as soon as the flyer heads for it, 300 units ahead. This is
        // the reservation that the cases below must release.
        Assert.True(Host.AdvanceUntil(() => nodes.PathNodes[1].IsTaken, 1));

        // After a detour it goes on.
        brain.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = Vector3.Zero;
        Host.Frame();
        Assert.True(nodes.PathNodes[1].IsTaken);
        switch (how)
        {
            case "dies":
                traveller.OnDeath(quiet: true);
                break;
            case "is returned":
                traveller.ReturnActor();
                break;
            case "gets another order":
                // NONE is pushed before the new order. That sets this case apart from the detour
                // above, which was pushed alone and kept the reservation.
                brain.PushBehaviour(BehaviourName.NONE, BehaviourKind.Move, replace: false);
                brain.PushBehaviour<BehaveMoveToPosition>(BehaviourKind.Move, replace: false)!.Destination = Vector3.Zero;
                break;
            case "has nothing to do":
                brain.RevertToDefaultBehaviours(BehaviourKind.All);
                break;
            case "enters again":
                // Entering the same nodes again starts a new way, which holds a node of its own.
                // One reservation must remain, not two, so the old one was released.
                brain.EnterNodeScript(nodes);
                break;
        }
        Host.Frame();
        Assert.Equal(how == "enters again" ? 1 : 0, nodes.PathNodes.Count(static node => node.IsTaken));
    }

    /// <summary>
    /// Some names in blueprints differ from the enum's, down to the order of letters in
    /// MOVE_TO_POSIITON. These strings are matched as the data spells them, so keep them letter for
    /// letter.
    /// </summary>
    [Theory]
    [InlineData("MOVE_TO_POSIITON", BehaviourName.MOVE_TO_POSITION)]
    [InlineData("VCS_AT_NODE_DEFAULT", BehaviourName.AT_NODE)]
    [InlineData("VCS_TRAVERS_LINK_DEFAULT", BehaviourName.TRAVERSE_LINK)]
    [InlineData("VCS_TRAVERS_LINK_WAIT_ON_THREAT", BehaviourName.TRAVERSE_LINK_WAIT_ON_THREAT)]
    public void Blueprints_have_names_of_their_own_for_some_behaviours(string name, BehaviourName expected)
    {
        // With two dollar signs, only double braces insert a value, so the single ones stay plain
        // JSON.
        var values = JsonNode.Parse($$"""{"Behave_Move": "{{name}}"}""")!;
        Assert.Equal(expected, new BrainProject(AddGuard(), new DataBlueprint("Brain", values)).GetDefaultBehaviour(BehaviourKind.Move));
    }

    [Fact]
    public void Who_flies_off_the_track_is_refused_a_radar_along_it()
    {
        var flyer = AddGuard();
        var written = new List<string>();
        // The handler is added after the guard exists, so the list holds only what building the
        // second brain writes. Comparing the whole list also fails on any extra message.
        Log.Written += entry => written.Add(entry.Message);
        var brain = new BrainProject(
            flyer,
            new DataBlueprint("Brain", JsonNode.Parse("""{"KnowledgeSystem": "KnowledgeSystemSpliner"}""")!)
        );
        Assert.Null(brain.KnowledgeSystem);
        Assert.Equal(
            ["BrainActorBase - CreateAndInitialiseKnowledge - knowledge sys class type can not be found: KnowledgeSystemSpliner"],
            written
        );
    }

    [Fact]
    public void A_blueprint_can_name_a_movement_system_without_moves()
    {
        // AddFlyer loads no scene, so a test that uses it without AddGuard loads one itself.
        Scenes.Load("Empty");
        AddBlueprint("MOVER", """{"parent": "GUARD", "MoveSystem": "MovementSystemProject"}""");
        var moves = AddFlyer("MOVER").Object.Add<ActorVisualBase>().MovementSystem!;
        // With no moves to choose from, Play must answer false and not throw.
        Assert.False(moves.Play<MoveBase>(interrupts: true, waits: true));
    }

    private static ActorLogicFlyer AddGuard()
    {
        Scenes.Load("Empty");
        return AddFlyer("GUARD");
    }

    /// <summary>Adds a flyer with a plain brain, which has no behaviour of its own to which it would return.</summary>
    private static ActorLogicFlyer AddWanderer()
    {
        // PLAIN is registered before WANDERER, which names it as its brain blueprint. Everything
        // else in WANDERER comes from its parent, GUARD.
        AddBlueprint("PLAIN", """{"BrainClassName": "BrainProject", "RangeArrival": 1.0}""");
        AddBlueprint("WANDERER", """{"parent": "GUARD", "BrainBlueprint": {"type": "Blueprint", "value": "PLAIN"}}""");
        return AddFlyer("WANDERER");
    }

    /// <summary>
    /// Adds the components while the object is inactive and activates it last, so the blueprint
    /// name is in place before the flyer starts.
    /// </summary>
    private static ActorLogicFlyer AddFlyer(string blueprint)
    {
        var flyer = new SceneObject("Flyer");
        flyer.SetActive(false);
        flyer.Add<ActorDataFlyer>().BlueprintName = blueprint;
        var logic = flyer.Add<ActorLogicFlyer>();
        flyer.SetActive(true);
        return logic;
    }

    /// <summary>
    /// Puts the blueprint into the library and then initialises it. A parent that is made by a test
    /// must be added before its child.
    /// </summary>
    private static void AddBlueprint(string name, string values)
    {
        var blueprint = new DataBlueprint(name, JsonNode.Parse(values)!);
        BlueprintLibrary.Instance.Add(blueprint);
        blueprint.Initialise();
    }
}
