using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Boxes along the axes, carried from one space to another.</summary>
public static class Boxes
{
    /// <summary>Half the size of the box around the turned one.</summary>
    public static Vector3 TransformExtents(this in Matrix4x4 place, Vector3 extents) =>
        Vector3.Abs(place.Right()) * extents.X + Vector3.Abs(place.Up()) * extents.Y + Vector3.Abs(place.Forward()) * extents.Z;

    /// <summary>The box along the axes of the other space that contains this one.</summary>
    public static Bounds TransformBounds(this in Matrix4x4 place, Bounds bounds) =>
        new(Vector3.Transform(bounds.Centre, place), place.TransformExtents(bounds.HalfSize));

    /// <summary>The smallest box that contains both.</summary>
    public static Bounds Combine(Bounds a, Bounds b) => Bounds.FromCorners(Vector3.Min(a.Min, b.Min), Vector3.Max(a.Max, b.Max));

    /// <summary>How far a box reaches from its middle in a direction of length 1.</summary>
    public static float ExtentInDirection(Vector3 extents, Vector3 direction) => Vector3.Dot(Vector3.Abs(direction), extents);
}
