/*
 * Checks the geometry helpers: nearest points of lines, boxes and points before a camera,
 * triangles in index lists, placed transforms, rotation axes, ray hits and bends. The expected
 * numbers can mostly be worked out by hand, and a camera made without a pose looks along z from
 * the origin. Rounded results are compared by their distance to the expected point, which covers
 * all components with one tolerance.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class GeometryTests
{
    [Fact]
    public void Lines_meet_where_they_are_nearest_however_long_their_directions_are()
    {
        // The results count in lengths of the given directions. The lines are nearest at the z
        // axis: 5 + 2a = 0 gives -2.5, and -3 + b = 0 gives 3, although they pass each other at a
        // distance of 1.
        Assert.True(Lines.TryFindNearest(new(0, 1, 5), new(0, 0, 2), new(-3, 0, 0), Vector3.UnitX, out float alongA, out float alongB));
        Assert.Equal((-2.5f, 3), (alongA, alongB));
        Assert.True(Lines.TryFindNearest(Vector3.Zero, new(1000, 0, 0), new(5, 1, 0), new(0, 0.5f, 0), out alongA, out alongB));
        Assert.Equal((0.005f, -2), (alongA, alongB));
        // Parallel lines have no single nearest pair, and a direction of length zero makes no
        // line; both give false.
        Assert.False(Lines.TryFindNearest(Vector3.Zero, Vector3.UnitX, Vector3.One, -2 * Vector3.UnitX, out _, out _));
        Assert.False(Lines.TryFindNearest(Vector3.Zero, Vector3.Zero, Vector3.One, Vector3.UnitX, out _, out _));
    }

    [Fact]
    public void A_box_covers_the_part_of_the_screen_that_all_its_corners_lie_in()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var box = new Bounds(new(0, 0, 10), new(1, 2, 3));
        var area = camera.WorldToScreenBounds(box);
        // Depth is kept in z: a centre at 10 with a half size of 3 reaches from 7 to 13.
        Assert.Equal((7, 13), (area.Min.Z, area.Max.Z));
        var nearest = camera.WorldToScreen(new(1, 2, 7));
        // The near face looks largest, so its corner sets the edge of the area, while the greatest
        // depth comes from the far face. Hence z is replaced before comparing.
        Assert.Equal(0, Vector3.Distance(nearest with { Z = 13 }, area.Max), 2);

        int count = 0;
        box.ForEachCorner(_ => count++);
        Assert.Equal(8, count);
        // Turned back by 90 degrees about z, the direction (1, 0.5, 0) becomes (0.5, -1, 0). The
        // signs of that name the corner, and zero counts as positive.
        Assert.Equal(new(1, -1, 1), Boxes.GetBoxMaxCorner(Rotations.Euler(0, 0, 90), new(1, 0.5f, 0)));
        // A quarter turn swaps the half sizes; they stay positive although the angle is negative.
        Assert.Equal(0, Vector2.Distance(new(2, 1), Boxes.RotateExtents(new(1, 2), -MathF.PI / 2)), 5);
    }

    /// <summary>Boxes of that place and half size before a camera that looks along z.</summary>
    [Theory]
    [InlineData(0, 10, 1, true)]
    [InlineData(0, -10, 1, false)]
    [InlineData(0, -10, 11, true)]
    [InlineData(60, 10, 1, false)]
    [InlineData(60, 10, 59, true)]
    [InlineData(0, 3100, 50, false)]
    public void A_box_is_in_view_when_any_part_of_it_is(float x, float z, float halfSize, bool isSeen)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        Assert.Equal(isSeen, camera.AreBoundsInView(new Bounds(new(x, 0, z), new(halfSize))));
    }

    /// <summary>A point at that place of a window's width, at the height of the camera.</summary>
    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0.999f, true)]
    [InlineData(1.001f, false)]
    [InlineData(-0.01f, false)]
    public void A_point_is_on_screen_up_to_the_edges(float across, bool isSeen)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        var point = camera.ViewportRay(new(across, 0.5f)).At(20);
        Assert.Equal(isSeen, point.IsOnScreen(camera));
        // Without a camera no point is on screen, and no exception is thrown.
        Assert.False(point.IsOnScreen(null));
    }

    [Fact]
    public void Triangles_are_found_by_their_corners_and_incomplete_ones_are_none()
    {
        // Seven indices make two triangles; the 9 left over belongs to none.
        ushort[] corners = [0, 1, 2, 2, 1, 3, 9];
        var seen = new List<(int, int, int, int)>();
        corners.ForEachTriangle((number, a, b, c) => seen.Add((number, a, b, c)));
        Assert.Equal([(0, 0, 1, 2), (1, 2, 1, 3)], seen);
        // The result is the number of the triangle, not a position in the index list, and -1 if
        // none fits.
        Assert.Equal((1, -1), (corners.FindTriangle(static (_, _, _, c) => c == 3), corners.FindTriangle(static (_, a, _, _) => a == 9)));
    }

    [Fact]
    public void Uphill_is_the_steepest_way_along_the_ground()
    {
        // The argument is the normal of the ground. The result is at a right angle to it (-0.48 +
        // 0.48 = 0) and leans against its horizontal part; level ground has no uphill, so it gives
        // zero.
        Assert.Equal(0, Vector3.Distance(new(-0.6f, 0.8f, 0), VectorExtensions.GetUphillVector(new(0.8f, 0.6f, 0))), 4);
        Assert.Equal(Vector3.Zero, VectorExtensions.GetUphillVector(Vector3.UnitY));
    }

    [Fact]
    public void A_place_leads_there_and_back()
    {
        SimpleTransform place = new(new(1, 2, 3), Rotations.Euler(10, 20, 30)),
            inner = new(new(4, 5, 6), Rotations.Euler(70, 80, 90));
        var point = new Vector3(7, 8, 9);
        Assert.Equal(0, Vector3.Distance(point, place.ToLocalPoint(place.ToWorldPoint(point))), 4);
        Assert.Equal(0, Vector3.Distance(point, place.Inverse.ToWorldPoint(place.ToWorldPoint(point))), 4);
        // In a product the right factor is applied first, then the left one.
        Assert.Equal(0, Vector3.Distance(place.ToWorldPoint(inner.ToWorldPoint(point)), (place * inner).ToWorldPoint(point)), 4);
        Assert.Equal(0, Vector3.Distance(place.ToWorldPoint(point), Vector3.Transform(point, place.Matrix)), 4);
        var plane = Plane.CreateFromVertices(point, Vector3.Zero, Vector3.UnitX);
        // The plane was laid through the point, so the moved point must lie on the moved plane.
        Assert.Equal(0, Plane.DotCoordinate(place.ToWorldPlane(plane), place.ToWorldPoint(point)), 4);
        Assert.Equal(plane.D, place.Inverse.ToWorldPlane(place.ToWorldPlane(plane)).D, 4);
        Assert.Equal(
            "[(1.0, 0.0, 0.0),(0.0, 1.0, 0.0),(0.0, 0.0, 1.0),(1.0, 2.0, 3.0)]",
            $"{place with { Rotation = Quaternion.Identity }}"
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_axis_of_a_rotation_can_be_set_and_another_one_stays(bool isOfObject)
    {
        var tilted = Rotations.Euler(0, 0, 30);
        // Both kinds of rotation, one bound to an object and one free, must keep the same rules.
        IRotation3D rotation = isOfObject ? new TransformRotation(new SceneObject("ship").Transform) : new Rotation3D();
        // The axis is given with length 2 and read back with length 1. Up can stay because it is
        // at a right angle to z.
        Turn(
            () => rotation.Forward = -2 * Vector3.UnitZ,
            () => (rotation.Forward, -Vector3.UnitZ),
            () => (rotation.Up, Rotations.Up(tilted))
        );
        Turn(() => rotation.Right = Vector3.UnitZ, () => (rotation.Right, Vector3.UnitZ), () => (rotation.Up, Rotations.Up(tilted)));
        Turn(() => rotation.Up = Vector3.UnitZ, () => (rotation.Up, Vector3.UnitZ), () => (rotation.Right, Rotations.Right(tilted)));
        // The new right axis is the old up axis, so up cannot stay; only the axis that was set is
        // checked.
        Turn(() => rotation.Right = Rotations.Up(tilted), () => (rotation.Right, Rotations.Up(tilted)));
        Turn(() => rotation.Up = -Rotations.Right(tilted), () => (rotation.Up, -Rotations.Right(tilted)));

        // Each case starts again from the tilted rotation. The axes come as functions because they
        // must be read after the set.
        void Turn(Action set, params Func<(Vector3 Axis, Vector3 Expected)>[] axes)
        {
            rotation.Quaternion = tilted;
            set();
            Assert.All(axes, static axis => Assert.Equal(0, Vector3.Distance(axis().Expected, axis().Axis), 5));
        }
    }

    [Fact]
    public void Rays_hit_planes_before_them()
    {
        var ray = new Ray(new(0, 10, 0), new Vector3(0.6f, -0.8f, 0));
        Assert.True(ray.TryHit(new(50, 2, 9), Vector3.UnitY, out var hit));
        // The ray falls from 10 to 2 at 0.8 per unit, so it travels 10 units and reaches x = 6.
        // The point given for the plane may lie anywhere on it.
        Assert.Equal(0, Vector3.Distance(new(6, 2, 0), hit), 3);
        Assert.False(ray.TryHit(new(0, 11, 0), Vector3.UnitY, out _));
        // The ray runs within this plane, and with no crossing that counts as no hit.
        Assert.False(ray.TryHit(Vector3.Zero, Vector3.UnitZ, out _));
    }

    [Fact]
    public void A_quarter_of_a_circle_has_its_radius()
    {
        var place = new SimpleTransform(Vector3.UnitY, Rotations.Euler(0, 90, 0));
        // The place faces along x, so a bend to (10, 1, 10) turns by a quarter around (0, 1, 10).
        // Its length is a quarter of 2π * 10, which is 5π.
        Assert.Equal(10, Bends.FindRadius(place, new(10, 1, 10)), 3);
        Assert.Equal(0, Vector3.Distance(new(0, 1, 10), Bends.FindCentre(place, new(10, 1, 10))), 3);
        Assert.Equal(0, Vector3.Distance(new(0, 1, -10), Bends.FindCentre(place, new(10, 1, -10))), 3);
        Assert.Equal(5 * MathF.PI, Bends.FindLength(place, new(10, 1, 10)), 3);
        // A target straight ahead needs no bend, which is an infinite radius.
        Assert.Equal(float.PositiveInfinity, Bends.FindRadius(SimpleTransform.Identity, 10 * Vector3.UnitZ));
    }

    [Fact]
    public void A_curve_with_one_handle_is_one_with_two_that_lie_on_two_thirds_of_the_way_to_it()
    {
        var (start, handle, end) = (new Vector3(1, 2, 3), new Vector3(8, -4, 5), new Vector3(20, 7, -6));
        // Both inner handles are measured from their own end towards the single handle, not one
        // along the other.
        var (leave, arrive) = (Vector3.Lerp(start, handle, 2 / 3f), Vector3.Lerp(end, handle, 2 / 3f));
        // The two ends and one share off the middle are compared, so swapped handles would show.
        foreach (float share in (float[])[0, 0.3f, 1])
        {
            Assert.Equal(0, Vector3.Distance(Lines.Bend(start, leave, arrive, end, share), Lines.Bend(start, handle, end, share)), 3);
            Assert.Equal(
                0,
                Vector3.Distance(Lines.SlopeOfBend(start, leave, arrive, end, share), Lines.SlopeOfBend(start, handle, end, share)),
                3
            );
        }
    }
}
