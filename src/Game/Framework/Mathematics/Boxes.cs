using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Calculates with boxes along the axes, and converts them from one space to another.</summary>
public static class Boxes
{
    private static readonly Vector3[] Corners =
    [
        new(1, 1, 1),
        new(-1, 1, 1),
        new(-1, -1, 1),
        new(1, -1, 1),
        new(1, -1, -1),
        new(1, 1, -1),
        new(-1, 1, -1),
        new(-1, -1, -1),
    ];

    public static void ForEachCorner(this Bounds bounds, Action<Vector3> action)
    {
        foreach (var corner in Corners)
            action(bounds.Centre + corner * bounds.HalfSize);
    }

    /// <summary>The corner of a turned box that lies furthest in a direction: 1 or -1 for each of the box's own axes.</summary>
    public static Vector3 GetBoxMaxCorner(Quaternion boxRotation, Vector3 direction)
    {
        var inBox = Vector3.Transform(direction, Quaternion.Conjugate(boxRotation));
        return new(SideOf(inBox.X), SideOf(inBox.Y), SideOf(inBox.Z));

        static float SideOf(float way) => way < 0 ? -1 : 1;
    }

    /// <summary>Half the size of the box that encloses the turned one.</summary>
    public static Vector3 TransformExtents(this in Matrix4x4 place, Vector3 extents) =>
        Vector3.Abs(place.Right()) * extents.X + Vector3.Abs(place.Up()) * extents.Y + Vector3.Abs(place.Forward()) * extents.Z;

    /// <summary>Half the size of the flat box that encloses one turned by so many radians.</summary>
    public static Vector2 RotateExtents(Vector2 extents, float radians)
    {
        var (sine, cosine) = MathF.SinCos(radians);
        return extents * MathF.Abs(cosine) + new Vector2(extents.Y, extents.X) * MathF.Abs(sine);
    }

    /// <summary>The box along the axes of the other space that encloses this one.</summary>
    public static Bounds TransformBounds(this in Matrix4x4 place, Bounds bounds) =>
        new(Vector3.Transform(bounds.Centre, place), place.TransformExtents(bounds.HalfSize));

    /// <summary>The smallest box that contains both.</summary>
    public static Bounds Combine(Bounds a, Bounds b) => Bounds.FromCorners(Vector3.Min(a.Min, b.Min), Vector3.Max(a.Max, b.Max));

    /// <summary>How far a box reaches from its middle in a direction, whose length is 1.</summary>
    public static float ExtentInDirection(Vector3 extents, Vector3 direction) => Vector3.Dot(Vector3.Abs(direction), extents);

    /// <inheritdoc cref="ExtentInDirection(Vector3, Vector3)"/>
    public static float ExtentInDirection(Vector2 extents, Vector2 direction) => Vector2.Dot(Vector2.Abs(direction), extents);
}
