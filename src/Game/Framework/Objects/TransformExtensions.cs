using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>Compares places, and converts points and directions to the space of an object's parent.</summary>
public static class TransformExtensions
{
    /// <summary>
    /// True if the object lies further ahead of the other one than that distance, in the direction in which the other one looks.
    /// </summary>
    public static bool IsInFrontOf(this Transform transform, Transform other, float distanceOffset = 0) =>
        Vector3.Dot(other.Forward, transform.Position - other.Position) > distanceOffset;

    /// <summary>Takes a point from the object's own space into that of its parent.</summary>
    public static Vector3 LocalTransformPoint(this Transform transform, Vector3 point) =>
        transform.LocalPosition + transform.LocalTransformVector(point);

    /// <summary>Takes a way from the object's own space, with its scale, into that of its parent.</summary>
    public static Vector3 LocalTransformVector(this Transform transform, Vector3 way) =>
        transform.LocalTransformDirection(transform.LocalScale * way);

    /// <summary>Takes a direction from the object's own space into that of its parent. Its length stays.</summary>
    public static Vector3 LocalTransformDirection(this Transform transform, Vector3 direction) =>
        Vector3.Transform(direction, transform.LocalRotation);
}
