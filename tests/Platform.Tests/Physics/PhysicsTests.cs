/*
 * Checks trigger meetings and ray casts by moving scene objects and running World.Step by hand.
 * Box gives its objects a Collider and a Listener, and the listeners of a test write to one shared
 * list, _told, so a meeting of two boxes adds two lines, one from each side. World and
 * PhysicsWorld are static, so the constructor resets the static state before it adds the
 * TouchSystem, and Dispose resets it again for the next test.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Tests.Physics;

public sealed class PhysicsTests : IDisposable
{
    private readonly List<string> _told = [];

    public PhysicsTests()
    {
        StaticState.Reset();
        World.AddSystem(new TouchSystem());
    }

    public void Dispose() => StaticState.Reset();

    [Fact]
    public void A_fast_ship_meets_a_thin_gate_once_on_each_way()
    {
        Box("gate", new Vector3(0, 0, 10), new Vector3(20, 20, 0.2f));
        var ship = Box("ship", Vector3.Zero, Vector3.One);

        // The ship stands at 7 and then at 14, while the gate reaches only from 9.9 to 10.1. No
        // frame ends with the two overlapping, so the meeting must come from the way between two
        // positions.
        Fly(7);
        Assert.Equal(["gate met ship", "ship met gate"], _told.Order());
        Fly(-7);
        // The list isn't cleared in between: two lines from the way there and two from the way
        // back.
        Assert.Equal(4, _told.Count);

        void Fly(float perStep)
        {
            for (int i = 0; i < 6; i++)
            {
                ship.Transform.Position += Vector3.UnitZ * perStep;
                Step(1);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_rests_inside_is_met_again_only_after_it_was_gone(bool isSwitchedOff)
    {
        var ship = Box("ship", Vector3.Zero, Vector3.One);
        var zone = Box("zone", Vector3.Zero, Vector3.One * 5);
        zone.SetActive(false);
        Step(2);
        Assert.Empty(_told);

        zone.SetActive(true);
        // One line from each side in five frames: resting inside must not be told again.
        Step(5);
        Assert.Equal(2, _told.Count);

        // Going away adds no line, coming back adds two.
        Leave(true);
        Leave(false);
        Assert.Equal(4, _told.Count);

        void Leave(bool isGone)
        {
            if (isSwitchedOff)
                ship.SetActive(!isGone);
            else
                ship.Transform.Position = isGone ? Vector3.UnitX * 100 : Vector3.Zero;
            Step(2);
        }
    }

    /// <summary>Two roofs, one upside down above the other and turned by a quarter: only their ridges can meet.</summary>
    [Theory]
    [InlineData(1.40f, true)]
    [InlineData(1.43f, false)]
    public void Turned_boxes_meet_exactly_where_their_edges_cross(float height, bool meet)
    {
        // Half the diagonal of a unit box is 0.707, so the lower ridge lies at 0.707 and the upper
        // one at height - 0.707. They cross below a height of 1.414, between the two tested
        // values.
        Box("below", Vector3.Zero, Vector3.One).Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
        Box("above", Vector3.UnitY * height, Vector3.One).Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 4);
        Step(1);
        Assert.Equal(meet, _told.Count > 0);
    }

    [Fact]
    public void A_ray_finds_all_colliders_on_its_layers()
    {
        Box("near", new Vector3(0, 0, 5), Vector3.One).Layer = 12;
        Box("far", new Vector3(0, 0, 9), Vector3.One).Layer = 12;
        Box("farther", new Vector3(0, 0, 200), Vector3.One).Layer = 12;
        Box("other", new Vector3(0, 0, 3), Vector3.One).Layer = 10;
        Box("aside", new Vector3(4, 0, 5), Vector3.One).Layer = 12;

        var hits = new List<RayHit>();
        // The ray ends at 100, before "farther", and the mask has only the bit of layer 12, which
        // leaves out "other". "aside" begins at x = 3.5, beside the ray.
        PhysicsWorld.RayCastAll(new Ray(Vector3.Zero, Vector3.UnitZ), 100, 1u << 12, hits);

        Assert.Equal(["far", "near"], hits.Select(hit => hit.Collider.Name).Order());
        Assert.Equal(4.5f, hits.Min(hit => hit.Point.Z), 3);
    }

    [Fact]
    public void Colliders_grow_and_shrink_with_their_size_and_scale()
    {
        var box = Box("box", Vector3.Zero, Vector3.One);
        Assert.False(IsAt(2));
        box.Get<Collider>()!.Size = Vector3.One * 5;
        Assert.True(IsAt(2));
        // The box now reaches 2.5 * 0.5 = 1.25 to each side, so x = 2 is outside again.
        box.Transform.LocalScale = Vector3.One / 2;
        Assert.False(IsAt(2));

        static bool IsAt(float x)
        {
            Step(1);
            var hits = new List<RayHit>();
            PhysicsWorld.RayCastAll(new Ray(new Vector3(x, 0, -9), Vector3.UnitZ), 20, uint.MaxValue, hits);
            return hits.Count > 0;
        }
    }

    private static void Step(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Step(1 / 60f);
    }

    private SceneObject Box(string name, Vector3 position, Vector3 size)
    {
        var box = new SceneObject(name);
        // Stays switched off until position, size and listener are set, so it comes into the world
        // complete.
        box.SetActive(false);
        box.Transform.Position = position;
        box.Add<Collider>().Size = size;
        box.Add<Listener>().Told = _told;
        box.SetActive(true);
        return box;
    }

    private sealed class Listener : Component, ITriggerListener
    {
        public List<string> Told = [];

        public void OnTriggerEntered(Collider other) => Told.Add($"{Name} met {other.Name}");
    }
}
