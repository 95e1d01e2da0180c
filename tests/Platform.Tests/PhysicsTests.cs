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
        World.AddSystem(new TouchTests());
        World.AddSystem(new RigidBodies());
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_fast_ship_enters_and_leaves_a_thin_trigger_once()
    {
        var gate = Box("gate", new Vector3(0, 0, 10), new Vector3(20, 20, 0.2f), isTrigger: true);
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: true);

        for (int i = 0; i < 6; i++)
        {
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
        PhysicsWorld.SetLayersTouch(3, 4, false);

        b.Transform.Position = Vector3.Zero;
        World.Step(1 / 60f);

        Assert.Empty(_told);
    }

    [Fact]
    public void A_ray_finds_all_colliders_on_its_layers_and_the_nearest_first_when_asked()
    {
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
        Assert.False(PhysicsWorld.RayCast(ray, 4, 1u << 12, out _));
    }

    [Fact]
    public void A_frozen_body_waits_then_flies_and_falls_when_a_ship_has_freed_it()
    {
        var cell = Box("cell", new Vector3(0, 5, 0), Vector3.One, isTrigger: false, isBody: true);
        var body = cell.Get<RigidBody>()!;
        body.IsFrozen = true;
        Step(30);
        Assert.Equal(new Vector3(0, 5, 0), cell.Transform.Position);

        body.IsFrozen = false;
        body.Velocity = new Vector3(0, 0, 10);
        Step(30);

        Assert.InRange(cell.Transform.Position.Z, 3, 5.1f);
        Assert.InRange(cell.Transform.Position.Y, 3, 4.5f);
    }

    [Fact]
    public void A_ship_moved_by_code_pushes_a_body_and_both_are_told()
    {
        var cell = Box("cell", new Vector3(0, 0, 5), Vector3.One, isTrigger: false, isBody: true);
        cell.Get<RigidBody>()!.UsesGravity = false;
        var ship = Box("ship", Vector3.Zero, Vector3.One, isTrigger: false);

        for (int i = 0; i < 60; i++)
        {
            ship.Transform.Position += Vector3.UnitZ * 0.2f;
            World.Step(1 / 60f);
        }

        Assert.True(cell.Transform.Position.Z > 10, $"{cell.Transform.Position}");
        Assert.Contains("cell hit ship", _told);
        Assert.Contains("ship hit cell", _told);
    }

    private static void Step(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Step(1 / 60f);
    }

    private IEnumerable<string> Sorted() => _told.OrderBy(line => line.Contains(" out ")).ThenBy(line => line);

    private SceneObject Box(string name, Vector3 position, Vector3 size, bool isTrigger, bool isBody = false)
    {
        var box = new SceneObject(name);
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

        public void OnTriggerEntered(Collider other) => Told.Add($"{Name} in {other.Name}");

        public void OnTriggerLeft(Collider other) => Told.Add($"{Name} out {other.Name}");

        public void OnContactStarted(Contact contact) => Told.Add($"{Name} hit {contact.Other.Name}");
    }
}
