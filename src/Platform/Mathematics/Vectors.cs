using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>What System.Numerics lacks for vectors. Nothing here returns NaN for short vectors.</summary>
public static class Vectors
{
    private const float ShortestLength = 1e-5f;

    /// <summary>The vector's direction, with length 1; zero for a vector without one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 Normalise(Vector3 value)
    {
        // As four numbers, the last one 0: the processor divides all four in any case, and takes long over what happens to lie there.
        var wide = value.AsVector4();
        float length = wide.Length();
        return length < ShortestLength ? Vector3.Zero : (wide / length).AsVector3();
    }

    public static Vector2 Normalise(Vector2 value)
    {
        float length = value.Length();
        return length < ShortestLength ? Vector2.Zero : value / length;
    }

    /// <summary>The vector's direction over level ground.</summary>
    public static Vector3 Level(Vector3 way) => Normalise(way with { Y = 0 });

    /// <summary>Degrees between two directions, 0 to 180; 0 when one has no length.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Angle(Vector3 a, Vector3 b)
    {
        float size = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return size < ShortestLength * ShortestLength
            ? 0
            : Scalars.ArcCosine(Scalars.Clamp(Vector3.Dot(a, b) / size, -1, 1)) * Rotations.ToDegrees;
    }

    /// <summary>Degrees from a to b around an axis of length 1, from -180 to 180.</summary>
    public static float SignedAngle(Vector3 a, Vector3 b, Vector3 axis) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(axis, Vector3.Cross(a, b)), Vector3.Dot(a, b)));

    /// <summary>Moves a point towards another one, at most up to it. A negative step moves away.</summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step || length < ShortestLength ? to : from + way / length * step;
    }

    /// <inheritdoc cref="MoveTowards(Vector3, Vector3, float)"/>
    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) =>
        MoveTowards(new Vector3(from, 0), new Vector3(to, 0), step).AsVector2();

    /// <summary>The point on the straight way between two others that is nearest to a third.</summary>
    public static Vector3 NearestBetween(Vector3 from, Vector3 to, Vector3 point)
    {
        var way = to - from;
        float length = way.LengthSquared();
        return length == 0 ? from : from + way * Scalars.Clamp01(Vector3.Dot(point - from, way) / length);
    }

    /// <inheritdoc cref="NearestBetween(Vector3, Vector3, Vector3)"/>
    public static Vector2 NearestBetween(Vector2 from, Vector2 to, Vector2 point) =>
        NearestBetween(new Vector3(from, 0), new Vector3(to, 0), new Vector3(point, 0)).AsVector2();

    /// <summary>Turns a direction towards another by at most the given radians and keeps its length.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 TurnTowards(Vector3 from, Vector3 to, float maxRadians)
    {
        var (size, wanted) = (from.Length(), to.Length());
        if (size < ShortestLength || wanted < ShortestLength)
            return from;
        float cosine = Vector3.Dot(from, to) / (size * wanted);
        bool isWithin = cosine >= MathF.Cos(MathF.Min(maxRadians, MathF.PI));
        return isWithin ? to * (size / wanted) : TurnPartly(from, to, maxRadians / Scalars.ArcCosine(MathF.Max(cosine, -1)));
    }

    /// <summary>The position of one of several things around a circle of radius 1: 0 is to the right, and they follow each other towards the top.</summary>
    public static Vector2 OnCircle(float index, int count)
    {
        var (sine, cosine) = MathF.SinCos(index * MathF.Tau / count);
        return new Vector2(cosine, sine);
    }

    /// <summary>Above 0 where b lies to the left of a.</summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>The vector turned to the left by a right angle.</summary>
    public static Vector2 Perpendicular(Vector2 value) => new(-value.Y, value.X);

    /// <summary>The part of the vector that goes along an axis of length 1.</summary>
    public static Vector3 Project(Vector3 value, Vector3 axis) => axis * Vector3.Dot(value, axis);

    public static Vector2 Project(Vector2 value, Vector2 axis) => axis * Vector2.Dot(value, axis);

    /// <summary>The vector without the part that goes along an axis of length 1.</summary>
    public static Vector3 Clip(Vector3 value, Vector3 axis) => value - Project(value, axis);

    public static Vector2 Clip(Vector2 value, Vector2 axis) => value - Project(value, axis);

    private static Vector3 TurnPartly(Vector3 from, Vector3 to, float share) =>
        Vector3.Transform(from, Quaternion.Slerp(Quaternion.Identity, Rotations.FromTo(from, to), share));

    /// <summary>One of the directions at a right angle to the vector, with length 1.</summary>
    public static Vector3 AnyPerpendicular(Vector3 value)
    {
        var size = Vector3.Abs(value);
        var reference =
            size.X > size.Y && size.X > size.Z ? Vector3.UnitZ
            : size.Y >= size.X && size.Y > size.Z ? Vector3.UnitX
            : Vector3.UnitY;
        return Normalise(Vector3.Cross(reference, value));
    }
}
