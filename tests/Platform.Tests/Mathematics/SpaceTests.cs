/*
 * Checks the rotation, direction, curve and transform helpers in a left-handed space, where a
 * positive turn about y takes forward to right. Expected values come from plain vector maths or
 * from numbers worked out by hand, and Near compares vectors within 0.001. Random tests use a
 * fixed seed, so a failure can be repeated. Rotations works in degrees, while Vectors.TurnTowards
 * takes radians.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Tests.Objects;

namespace Quennarvolt.Platform.Tests.Mathematics;

/// <summary>The left-handed space: x right, y up, z forward.</summary>
public sealed class SpaceTests : PlatformTest
{
    private static readonly Vector3 Right = Vector3.UnitX;
    private static readonly Vector3 Up = Vector3.UnitY;
    private static readonly Vector3 Forward = Vector3.UnitZ;

    /// <summary>
    /// Euler(90, 90, 0) shows the order: x first takes Forward to -Up, which y leaves alone, while
    /// y first would give Right. In a product the right factor acts first, so Up goes to Forward
    /// and then to Right. Cases without a unique answer are settled too, such as opposite
    /// directions in FromTo and a zero direction in Look.
    /// </summary>
    [Fact]
    public void Rotations_turn_as_a_left_handed_space_asks()
    {
        (Quaternion Rotation, Vector3 From, Vector3 To)[] cases =
        [
            (Rotations.Euler(90, 0, 0), Forward, -Up),
            (Rotations.Euler(0, 90, 0), Forward, Right),
            (Rotations.Euler(0, 0, 90), Right, Up),
            // The turn about z is applied first, then x, then y.
            (Rotations.Euler(90, 90, 0), Forward, -Up),
            (Rotations.Euler(0, 90, 90), Right, Up),
            (Rotations.Euler(0, 90, 0) * Rotations.Euler(90, 0, 0), Up, Right),
            (Rotations.Look(Right, Up), Forward, Right),
            (Rotations.Look(Up, Up), Forward, Up),
            (Rotations.Look(Vector3.Zero, Up), Forward, Forward),
            (Rotations.FromTo(Up, -Up), Up, -Up),
            (Rotations.Heading(-2, 0), Forward, -Right),
            (Rotations.Heading(0, -2), Forward, -Forward),
            (Rotations.Heading(0, -2), Up, Up),
            (Rotations.Heading(0, 0), Forward, Forward),
            (Rotations.MoveTowards(Quaternion.Identity, Rotations.Euler(0, 90, 0), 45), Forward, Vector3.Normalize(Forward + Right)),
        ];
        foreach (var (rotation, from, to) in cases)
            Near(to, Vector3.Transform(from, rotation));
    }

    [Fact]
    public void Euler_angles_and_axes_come_back_as_the_same_rotation()
    {
        var random = new Random(1);
        for (int i = 0; i < 200; i++)
        {
            // Every third sample has x at 90, where the turns about y and z share an axis and many
            // angles give one rotation. That is why rotations are compared and not angles.
            var angles = new Vector3(i % 3 == 0 ? 90 : random.Next(360), random.Next(360), random.Next(360));
            var rotation = Rotations.Euler(angles);
            Assert.InRange(Rotations.Angle(rotation, Rotations.Euler(Rotations.ToEuler(rotation))), 0, 0.2f);
            var (axis, degrees) = Rotations.ToAxisAndAngle(rotation);
            Assert.InRange(Rotations.Angle(rotation, Rotations.AroundAxis(axis, degrees)), 0, 0.2f);
        }
        // Identity has no axis of its own, so Right with 0 degrees is the agreed answer.
        Assert.Equal((Right, 0), Rotations.ToAxisAndAngle(Quaternion.Identity));
    }

    [Fact]
    public void Quick_ways_to_directions_and_angles_agree_with_the_plain_ones()
    {
        var random = new Random(1);
        for (int i = 0; i < 2_000; i++)
        {
            var rotation = Rotations.Euler(random.Next(360), random.Next(360), random.Next(360));
            var (right, up, forward) = (Rotations.Right(rotation), Rotations.Up(rotation), Rotations.Forward(rotation));
            Near(Vector3.Transform(Right, rotation), right);
            Near(Vector3.Transform(Up, rotation), up);
            Near(Vector3.Transform(Forward, rotation), forward);
            Near(forward, Vector3.Transform(Forward, Rotations.Look(forward, up)));
            Near(up, Vector3.Transform(Up, Rotations.Look(forward, up)));
            float cosine = random.NextSingle() * 2 - 1;
            Assert.Equal(Math.Acos(cosine), Scalars.ArcCosine(cosine), 4e-7);
        }
        Assert.Equal([0, 90, 180], new[] { Up, Right, -Up }.Select(static way => Vectors.Angle(Up, way)));
    }

    [Fact]
    public void An_object_keeps_its_place_under_a_new_parent_and_follows_it()
    {
        var parent = new SceneObject("parent").Transform;
        parent.SetPose(new Vector3(10, 0, 0), Rotations.Euler(0, 90, 0));
        parent.LocalScale = new Vector3(2);
        var child = new SceneObject("child").Transform;
        child.SetPose(new Vector3(1, 2, 3), Rotations.Euler(10, 20, 30));

        // Under a parent scaled by 2 the child keeps its world size only with a local scale of
        // 0.5.
        child.SetParent(parent);
        Near(new Vector3(1, 2, 3), child.Position);
        Near(new Vector3(0.5f), child.LocalScale);
        Near(child.Position, parent.ToWorldPoint(child.LocalPosition));

        // The parent doubles Forward, turns it to Right and adds its own place: 10 + 2 = 12.
        child.LocalPosition = Forward;
        child.LocalRotation = Quaternion.Identity;
        Near(new Vector3(12, 0, 0), child.Position);
        Near(Right, child.Forward);
        parent.Position = Vector3.Zero;
        Near(new Vector3(2, 0, 0), child.Position);

        // Here the local pose is kept, so (0, 0, 1) now counts from the origin.
        child.SetParent(null, keepWorldPose: false);
        Near(Forward, child.Position);
    }

    [Fact]
    public void Places_are_up_to_date_whoever_moved_changed_parents_or_was_asked_before()
    {
        var random = new Random(1);
        var objects = Enumerable.Range(0, 8).Select(static i => new SceneObject($"{i}").Transform).ToArray();
        for (int i = 0; i < 5_000; i++)
        {
            var (one, other) = (objects[random.Next(8)], objects[random.Next(8)]);
            // An object must not come under itself or its own descendants, or the walk up the
            // parents below would not end.
            if (random.Next(3) == 0 && !other.IsBelowOrSame(one))
                one.SetParent(random.Next(3) == 0 ? null : other, keepWorldPose: false);
            else
                one.LocalPosition = new Vector3(random.Next(9), random.Next(9), random.Next(9));
            var asked = objects[random.Next(8)];
            // Nothing is turned or scaled, so a place is the sum of the local positions up the
            // chain, and small whole numbers add up exactly. Asking one random object leaves
            // others unasked for many steps, which would reveal a matrix that was not renewed.
            var position = Vector3.Zero;
            for (var at = asked; at is not null; at = at.Parent)
                position += at.LocalPosition;
            Assert.Equal(position, asked.LocalToWorld.Translation);
        }
    }

    [Fact]
    public void Directions_turn_and_move_without_overshoot()
    {
        // The length of 3 is kept: 3 * 0.7071 = 2.1213 on both axes. Ten radians stop at Right
        // instead of passing it, and a step of -1 moves away from the target.
        Near(new Vector3(2.1213f, 0, 2.1213f), Vectors.TurnTowards(Forward * 3, Right, MathF.PI / 4));
        Near(Right * 3, Vectors.TurnTowards(Forward * 3, Right, 10));
        Near(Right, Vectors.MoveTowards(Vector3.Zero, Right, 5));
        Near(-Right, Vectors.MoveTowards(Vector3.Zero, Right, -1));
        Near(Vector3.Zero, Vectors.Normalise(new Vector3(1e-8f)));
    }

    [Fact]
    public void No_time_turns_nothing_however_near_two_directions_are()
    {
        var random = new Random(1);
        for (int i = 0; i < 10_000; i++)
        {
            // Both vectors point the same way, where rounding can push a cosine above 1 and lead
            // to NaN, which Near rejects. The added 0.1 keeps the vector away from zero.
            var from = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle() + 0.1f);
            Near(from, Vectors.TurnTowards(from, from * (1 + random.NextSingle()), 0));
        }
    }

    [Fact]
    public void Curves_pass_their_keys_and_go_on_behind_them_as_they_should()
    {
        // The keys come unsorted, so Curve has to order them by time.
        var keys = new[] { new CurveKey(2, 4), new CurveKey(0, 0), new CurveKey(1, 1) };
        Assert.Equal([0f, 0f, 0.5f, 1f, 4f, 4f], new[] { -1f, 0, 0.5f, 1, 2, 9 }.Select(new Curve(keys).At));
        // The keys span 0 to 2. Loop starts over, so 4.5 reads as 0.5; PingPong runs back, so 3.5
        // reads as 4 - 3.5 = 0.5.
        Assert.Equal([1f, 0.5f], new[] { 3f, 4.5f }.Select(new Curve(keys) { Ends = CurveEnd.Loop }.At));
        Assert.Equal([1f, 0.5f], new[] { 3f, 3.5f }.Select(new Curve(keys) { Ends = CurveEnd.PingPong }.At));
        Assert.Equal(2.5f, Curve.Linear(0, 0, 4, 10).At(1));
        Assert.Equal(0, new Curve().At(1));
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");
}
