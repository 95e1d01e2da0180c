/*
 * Converts points, directions and planes between a local space and the one around it. Into the
 * outer space, points are turned first and then moved by Position; the way back undoes these steps
 * in reverse order. Directions are only turned.
 */
using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>A place and a rotation, without a scale.</summary>
public readonly record struct SimpleTransform(Vector3 Position, Quaternion Rotation)
{
    /// <summary>
    /// Takes the values as they are now, so later movement of the object doesn't show here.
    /// </summary>
    public SimpleTransform(Transform transform)
        : this(transform.Position, transform.Rotation) { }

    public static SimpleTransform Identity => new(Vector3.Zero, Quaternion.Identity);

    public Vector3 Right => ToWorldDirection(Vector3.UnitX);

    public Vector3 Up => ToWorldDirection(Vector3.UnitY);

    public Vector3 Forward => ToWorldDirection(Vector3.UnitZ);

    /// <summary>
    /// Vectors are rows here, so the place goes into the fourth row.
    /// </summary>
    public Matrix4x4 Matrix => Matrix4x4.CreateFromQuaternion(Rotation) with { Translation = Position };

    public SimpleTransform Inverse
    {
        get
        {
            var back = Quaternion.Inverse(Rotation);
            // The move must be turned back, too: with a half turn about Y, position (5, 0, 0)
            // gives (5, 0, 0), not (-5, 0, 0).
            return new SimpleTransform(Vector3.Transform(-Position, back), back);
        }
    }

    public static implicit operator SimpleTransform(Transform transform) => new(transform);

    /// <summary>Converts b from the space of a into the space that contains a.</summary>
    public static SimpleTransform operator *(in SimpleTransform a, in SimpleTransform b) =>
        new(a.ToWorldPoint(b.Position), a.Rotation * b.Rotation);

    public Vector3 ToWorldPoint(Vector3 local) => Position + ToWorldDirection(local);

    public Vector3 ToLocalPoint(Vector3 world) => ToLocalDirection(world - Position);

    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    public Plane ToWorldPlane(Plane local)
    {
        var normal = ToWorldDirection(local.Normal);
        // Points on a plane satisfy normal · point + D = 0, so moving along the normal lowers D: a
        // floor with D 0, raised by 2, gets -2.
        return new Plane(normal, local.D - Vector3.Dot(normal, Position));
    }

    /// <summary>The three axes and the place, such as "[(1.0, 0.0, 0.0),(0.0, 1.0, 0.0),(0.0, 0.0, 1.0),(5.0, 0.0, 2.5)]".</summary>
    public override string ToString() => Rotation3D.Write(Right, Up, Forward, Position);
}
