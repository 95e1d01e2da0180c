/*
 * Checks triggers, contacts, ray casts and rigid bodies by building small scenes and running
 * World.Step at 60 frames a second. Box makes an object with a BoxCollider, a RigidBody if asked
 * for, and a Listener that writes what it is told to the shared list _told, its own name first:
 * "in", "keeps" and "out" for triggers, "hit" for contacts. The tests move objects by their
 * Transform or give them a velocity, step, and then read _told or the positions. The world is
 * static, so the state is reset before and after each test.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Platform.Tests;

public sealed class PhysicsTests : IDisposable
{
    private readonly List<string> _told = [];

    public PhysicsTests()
    {
        StaticState.Reset();
        var touches = new TouchTests();
        World.AddSystem(touches);
        // Gets the same TouchTests instance that the world runs, not one of its own.
        World.AddSystem(new RigidBodies(touches));
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_fast_ship_enters_and_leaves_a_thin_trigger_once()
    {
        var gate = Box("gate", new Vector3(0, 0, 10), new Vector3(20, 20, 0.2f), isTrigger: true);
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: true);

        for (int i = 0; i < 6; i++)
        {
            // The ship goes from 7 to 14 in one frame and never stands in the gate, which reaches
            // from 9.9 to 10.1. Both entering and leaving must come from this one move.
            ship.Transform.Position += Vector3.UnitZ * 7;
            World.Step(1 / 60f);
        }

        Assert.Equal(["gate in ship", "ship in gate", "gate out ship", "ship out gate"], Sorted());
        Assert.True(gate.IsAlive);
    }

    [Fact]
    public void Layers_that_do_not_touch_are_never_told()
    {
        var a = Box("a", Vector3.Zero, Vector3.One, isTrigger: true);
        a.Layer = 3;
        var b = Box("b", new Vector3(5, 0, 0), Vector3.One, isTrigger: true);
        b.Layer = 4;
        // Set while the boxes are still 5 apart, before the first step. They then lie exactly on
        // each other, so only the layers can keep them quiet.
        PhysicsWorld.SetLayersTouch(3, 4, false);

        b.Transform.Position = Vector3.Zero;
        World.Step(1 / 60f);

        Assert.Empty(_told);
    }

    [Fact]
    public void A_ray_finds_all_colliders_on_its_layers_and_the_nearest_first_when_asked()
    {
        // A trigger, unlike "far": rays find both kinds.
        Box("near", new Vector3(0, 0, 5), Vector3.One, isTrigger: true).Layer = 12;
        Box("far", new Vector3(0, 0, 9), Vector3.One, isTrigger: false).Layer = 12;
        Box("other", new Vector3(0, 0, 3), Vector3.One, isTrigger: false).Layer = 10;
        Box("aside", new Vector3(4, 0, 5), Vector3.One, isTrigger: false).Layer = 12;
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);

        var hits = new List<RayHit>();
        PhysicsWorld.RayCastAll(ray, 100, 1u << 12, hits);
        Assert.True(PhysicsWorld.RayCast(ray, 100, 1u << 12, out var nearest));

        Assert.Equal(["far", "near"], hits.Select(hit => hit.Collider.Name).Order());
        Assert.Equal("near", nearest.Collider.Name);
        Assert.Equal(4.5f, nearest.Distance, 3);
        // The front of "near" is at 4.5, just beyond this ray, and "other" at 2.5 is on a layer
        // that isn't asked for.
        Assert.False(PhysicsWorld.RayCast(ray, 4, 1u << 12, out _));
    }

    [Fact]
    public void A_frozen_body_waits_then_flies_and_falls_when_a_ship_has_freed_it()
    {
        var cell = Box("cell", new Vector3(0, 5, 0), Vector3.One, isTrigger: false, isBody: true);
        var body = cell.Get<RigidBody>()!;
        body.IsFrozen = true;
        Step(30);
        // Compared exactly: half a second of gravity must not move a frozen body at all.
        Assert.Equal(new Vector3(0, 5, 0), cell.Transform.Position);

        body.IsFrozen = false;
        body.Velocity = new Vector3(0, 0, 10);
        Step(30);

        // In half a second, a speed of 10 carries the body 5 along Z, or a little less if it is
        // slowed down. With a gravity of 9.81 it falls about 1.2 meanwhile, from 5 to 3.8.
        Assert.InRange(cell.Transform.Position.Z, 3, 5.1f);
        Assert.InRange(cell.Transform.Position.Y, 3, 4.5f);
    }

    [Fact]
    public void A_ship_moved_by_code_pushes_a_body_and_both_are_told()
    {
        var cell = Box("cell", new Vector3(0, 0, 5), Vector3.One, isTrigger: false, isBody: true);
        // Without this the body would fall out of the ship's way before they meet.
        cell.Get<RigidBody>()!.UsesGravity = false;
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: false);

        for (int i = 0; i < 60; i++)
        {
            // The ship has no RigidBody, only its Transform changes. It touches the body after 20
            // frames, at z = 4, and ends at 12, so the body has to be pushed ahead of it.
            ship.Transform.Position += Vector3.UnitZ * 0.2f;
            World.Step(1 / 60f);
        }

        Assert.True(cell.Transform.Position.Z > 10, $"{cell.Transform.Position}");
        Assert.Contains("cell hit ship", _told);
        Assert.Contains("ship hit cell", _told);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(7f)]
    public void A_ship_touches_the_frozen_bodies_that_it_flies_through_and_may_free_them(float perFrame)
    {
        // At 7 per frame the ship jumps from 7 to 14 and from 21 to 28, over both cells. At 0.3 it
        // runs into them slowly.
        SceneObject[] cells = [Cell("near", 10), Cell("far", 25)];
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: false);
        ship.Get<Listener>()!.FreesBodies = true;

        // Stops at the first touch, so the list can be compared as a whole before the ship gets to
        // "far".
        FlyUntil(() => _told.Count > 0);
        Assert.Equal(["near hit ship", "ship hit near"], _told.Order());

        FlyUntil(() => ship.Transform.Position.Z > 40);
        Assert.Contains("ship hit far", _told);
        // The cells start at a height of 0 and can only fall once the ship's listener has unfrozen
        // them.
        Assert.All(cells, cell => Assert.True(cell.Transform.Position.Y < 0));

        SceneObject Cell(string name, float z)
        {
            var cell = Box(name, new Vector3(0, 0, z), Vector3.One, isTrigger: false, isBody: true);
            cell.Get<RigidBody>()!.IsFrozen = true;
            return cell;
        }

        void FlyUntil(Func<bool> isThere)
        {
            // The limit keeps a test that fails from running forever. At 0.3 per frame, 200 frames
            // make 60, enough to get beyond 40.
            for (int i = 0; i < 200 && !isThere(); i++)
            {
                ship.Transform.Position += Vector3.UnitZ * perFrame;
                World.Step(1 / 60f);
            }
        }
    }

    [Fact]
    public void Two_loose_bodies_hear_of_their_collision_once_each()
    {
        var still = Box("still", Vector3.Zero, Vector3.One, isTrigger: false, isBody: true).Get<RigidBody>()!;
        var thrown = Box("thrown", new Vector3(0, 0, -3), Vector3.One, isTrigger: false, isBody: true).Get<RigidBody>()!;
        still.UsesGravity = thrown.UsesGravity = false;
        // The gap between the faces is 2, so they collide after about 12 of the 40 frames. The
        // others show that nothing is told twice.
        thrown.Velocity = Vector3.UnitZ * 10;

        Step(40);

        Assert.Equal(["still hit thrown", "thrown hit still"], _told.Order());
    }

    public enum Departure
    {
        /// <summary>
        /// Moves once and then lies still, so leaving has to be noticed without any further
        /// movement.
        /// </summary>
        FliesOffAndRests,
        IsSwitchedOff,
        IsDestroyed,
    }

    [Theory]
    [InlineData(Departure.FliesOffAndRests)]
    [InlineData(Departure.IsSwitchedOff)]
    [InlineData(Departure.IsDestroyed)]
    public void A_trigger_notices_a_resting_ship_while_it_is_there_and_when_it_is_gone(Departure departure)
    {
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: false);
        var zone = Box("zone", Vector3.Zero, Vector3.One * 5, isTrigger: true);
        zone.SetActive(false);
        Step(2);
        Assert.Empty(_told);

        zone.SetActive(true);
        Step(3);
        // The frame of entering tells only "in". "keeps" follows in each of the two frames after
        // it.
        Assert.Equal(["zone in ship", "zone keeps ship", "zone keeps ship"], OfZone());

        _told.Clear();
        if (departure == Departure.FliesOffAndRests)
            ship.Transform.Position = Vector3.UnitX * 10;
        else if (departure == Departure.IsSwitchedOff)
            ship.SetActive(false);
        else
            ship.Destroy();
        Step(4);
        // "out" comes last and just once in four frames: no "keeps" may follow when the ship is
        // gone, even if it was destroyed.
        Assert.Equal("zone out ship", OfZone().Last());
        Assert.Single(OfZone(), line => line.Contains(" out "));

        // Leaves out the lines that the ship's own listener writes. The query runs anew at each
        // use, so it shows the list as it is then.
        IEnumerable<string> OfZone() => _told.Where(line => line.StartsWith("zone", StringComparison.Ordinal));
    }

    [Fact]
    public void A_contact_names_the_one_of_a_bodys_colliders_that_was_hit()
    {
        var body = Box("nose", Vector3.Zero, Vector3.One, isTrigger: false, isBody: true);
        body.Get<RigidBody>()!.UsesGravity = false;
        var tail = Box("tail", new Vector3(0, 0, -6), Vector3.One, isTrigger: false);
        tail.SetActive(false);
        // The tail is switched off while it gets its parent, so that its collider is switched on
        // as a part of the nose's body. The nose is at the origin, so the tail stays at -6.
        tail.Transform.SetParent(body.Transform);
        tail.SetActive(true);
        var ram = Box("ram", new Vector3(0, 0, -9), Vector3.One, isTrigger: false);

        for (int i = 0; i < 60; i++)
        {
            // The ram moves from -9 to -6. Its front meets the back of the tail at -6.5 after 40
            // frames and never gets near the nose, though both belong to the same body.
            ram.Transform.Position += Vector3.UnitZ * 0.05f;
            World.Step(1 / 60f);
        }

        Assert.Contains("ram hit tail", _told);
        Assert.Contains("tail hit ram", _told);
        Assert.DoesNotContain(_told, line => line.Contains("nose"));
    }

    [Fact]
    public void Colliders_grow_and_shrink_with_their_size_and_scale()
    {
        var box = Box("box", Vector3.Zero, Vector3.One, isTrigger: true);
        var ball = new SceneObject("ball");
        ball.Transform.Position = new Vector3(20, 0, 0);
        ball.Add<SphereCollider>().SphereRadius = 3;
        // The ball reaches from 17 to 23, so a ray at 22.5 hits it. At half the scale it ends at
        // 21.5.
        Assert.Equal((true, false, true), (IsAt(0), IsAt(2), IsAt(22.5f)));

        box.Get<BoxCollider>()!.Size = Vector3.One * 5;
        ball.Transform.LocalScale = Vector3.One / 2;
        Assert.Equal((true, true, false), (IsAt(0), IsAt(2), IsAt(22.5f)));

        // Moves the collider within its object: it now covers 2.5 to 7.5, although the object
        // stays at 0.
        box.Get<BoxCollider>()!.Centre = Vector3.UnitX * 5;
        Assert.Equal((false, false, true), (IsAt(0), IsAt(2), IsAt(5)));

        static bool IsAt(float x)
        {
            Step(1);
            return PhysicsWorld.RayCast(new Ray(new Vector3(x, 0, -9), Vector3.UnitZ), 20, uint.MaxValue, out _);
        }
    }

    [Fact]
    public void A_body_rests_on_the_size_that_floor_and_body_have_now()
    {
        var floor = Box("floor", Vector3.Zero, new Vector3(10, 1, 10), isTrigger: false);
        var crate = Box("crate", new Vector3(0, 2, 0), Vector3.One, isTrigger: false, isBody: true);
        Step(90);
        // The top of the floor is at 0.5 and the crate is half a unit from its middle to its
        // bottom, together 1.
        Assert.Equal(1, crate.Transform.Position.Y, 0.1f);

        // Both grow while they touch, so the crate is suddenly deep in the floor and has to come
        // up. The new height is 1.5 for the floor plus 1 for half the crate.
        floor.Get<BoxCollider>()!.Size = new Vector3(10, 3, 10);
        crate.Get<BoxCollider>()!.Size = Vector3.One * 2;
        Step(240);

        Assert.Equal(2.5f, crate.Transform.Position.Y, 0.1f);
    }

    private static void Step(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Step(1 / 60f);
    }

    /// <summary>
    /// Puts entering before leaving and sorts by name within each, because the order in which the
    /// two sides are told isn't tested. It therefore doesn't show that "in" came first.
    /// </summary>
    private IEnumerable<string> Sorted() => _told.OrderBy(line => line.Contains(" out ")).ThenBy(line => line);

    private SceneObject Box(string name, Vector3 position, Vector3 size, bool isTrigger, bool isBody = false)
    {
        var box = new SceneObject(name);
        // Switched off until all components are added and set, so that collider and body start
        // with their final values.
        box.SetActive(false);
        box.Transform.Position = position;
        if (isBody)
            box.Add<RigidBody>();
        var collider = box.Add<BoxCollider>();
        collider.Size = size;
        collider.IsTrigger = isTrigger;
        box.Add<Listener>().Told = _told;
        box.SetActive(true);
        return box;
    }

    private sealed class Listener : Component, ITriggerListener, IContactListener
    {
        public List<string> Told = [];
        public bool FreesBodies;

        public void OnTriggerEntered(Collider other) => Told.Add($"{Name} in {other.Name}");

        public void OnTriggerLeft(Collider other) => Told.Add($"{Name} out {other.Name}");

        public void OnTriggerStayed(Collider other) => Told.Add($"{Name} keeps {other.Name}");

        public void OnContactStarted(Contact contact)
        {
            Told.Add($"{Name} hit {contact.Other.Name}");
            if (FreesBodies)
                contact.Other.Get<RigidBody>()!.IsFrozen = false;
        }
    }
}
