using System.Globalization;
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>
/// Whatever has a rotation. An axis that is set points exactly there. The rotation then keeps as much of another one as it can: the
/// upright axis for the others, and for that one the axis to the right.
/// </summary>
public interface IRotation3D
{
    Quaternion Quaternion { get; set; }

    Vector3 Right { get; set; }

    Vector3 Up { get; set; }

    Vector3 Forward { get; set; }
}

/// <summary>A rotation by itself.</summary>
public record struct Rotation3D(Quaternion Quaternion) : IRotation3D
{
    private const float LeastAngle = 0.0001f;

    public Vector3 Right
    {
        readonly get => Rotations.Right(Quaternion);
        set
        {
            var forward = AreInLine(value, Up) ? Forward : Vector3.Cross(value, Up);
            Quaternion = Rotations.Look(forward, Vector3.Cross(forward, value));
        }
    }

    public Vector3 Up
    {
        readonly get => Rotations.Up(Quaternion);
        set => Quaternion = Rotations.Look(AreInLine(value, Right) ? Forward : Vector3.Cross(Right, value), value);
    }

    public Vector3 Forward
    {
        readonly get => Rotations.Forward(Quaternion);
        set => Quaternion = Rotations.Look(value, Up);
    }

    /// <summary>The three axes, such as "[(1.0, 0.0, 0.0),(0.0, 1.0, 0.0),(0.0, 0.0, 1.0)]".</summary>
    public override readonly string ToString() => Write(Right, Up, Forward);

    /// <summary>Then the one can't be set while the other stays, and forward stays in its place.</summary>
    private static bool AreInLine(Vector3 one, Vector3 other) =>
        Vector3.Cross(Vectors.Normalise(one), other).LengthSquared() < LeastAngle * LeastAngle;

    internal static string Write(params Vector3[] vectors) =>
        $"[{string.Join(',', vectors.Select(static v => string.Create(CultureInfo.InvariantCulture, $"({v.X:F1}, {v.Y:F1}, {v.Z:F1})")))}]";
}

/// <summary>The rotation of a scene object, which turns with it.</summary>
public sealed class TransformRotation(Transform transform) : IRotation3D
{
    public Quaternion Quaternion
    {
        get => transform.Rotation;
        set => transform.Rotation = value;
    }

    public Vector3 Right
    {
        get => transform.Right;
        set => Quaternion = new Rotation3D(Quaternion) { Right = value }.Quaternion;
    }

    public Vector3 Up
    {
        get => transform.Up;
        set => Quaternion = new Rotation3D(Quaternion) { Up = value }.Quaternion;
    }

    public Vector3 Forward
    {
        get => transform.Forward;
        set => Quaternion = new Rotation3D(Quaternion) { Forward = value }.Quaternion;
    }
}
