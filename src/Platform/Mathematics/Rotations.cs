using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>
/// Rotations in the left-handed space. <c>a * b</c> applies b first. Angles are degrees; Euler angles are applied
/// about z, then x, then y.
/// </summary>
public static class Rotations
{
    private const float ToRadians = MathF.PI / 180;
    internal const float ToDegrees = 180 / MathF.PI;

    public static Quaternion Euler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * ToRadians, x * ToRadians, z * ToRadians);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Euler angles of a rotation, each in 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sinX) > 0.99999f)
            return Positive(MathF.Asin(sinX), 2 * MathF.Atan2(q.Y, q.W), 0);
        return Positive(
            MathF.Asin(sinX),
            MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
            MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z))
        );
    }

    /// <summary>Turns what points to the right into the direction, on a picture or in the interface.</summary>
    public static Quaternion Along(Vector2 direction) => Euler(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X)));

    public static Quaternion AroundAxis(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vectors.Normalise(axis), degrees * ToRadians);

    /// <summary>Where a rotation turns x.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 Right(Quaternion q) =>
        new(1 - 2 * (q.Y * q.Y + q.Z * q.Z), 2 * (q.X * q.Y + q.W * q.Z), 2 * (q.X * q.Z - q.W * q.Y));

    /// <summary>Where a rotation turns y.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 Up(Quaternion q) =>
        new(2 * (q.X * q.Y - q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z), 2 * (q.Y * q.Z + q.W * q.X));

    /// <summary>Where a rotation turns z.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 Forward(Quaternion q) =>
        new(2 * (q.X * q.Z + q.W * q.Y), 2 * (q.Y * q.Z - q.W * q.X), 1 - 2 * (q.X * q.X + q.Y * q.Y));

    /// <summary>Turns z to forward and y as near to up as it gets. A forward of no length gives no rotation.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = Vectors.Normalise(forward);
        if (z == Vector3.Zero)
            return Quaternion.Identity;
        var x = Vectors.Normalise(Vector3.Cross(up, z));
        if (x == Vector3.Zero)
            return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        float trace = x.X + y.Y + z.Z;
        if (trace > 0)
        {
            // What follows does the same, but passes a whole matrix around.
            float w = MathF.Sqrt(trace + 1) / 2;
            return new Quaternion(new Vector3(y.Z - z.Y, z.X - x.Z, x.Y - y.X) / (4 * w), w);
        }
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Turns z over level ground to the direction (x, 0, z). A direction of no length gives no rotation.</summary>
    public static Quaternion Heading(float x, float z)
    {
        // Half the angle, as a quaternion has it, leads to the sum of both directions.
        float half = MathF.Sqrt(x * x + z * z) + z;
        return half > 0 ? Quaternion.Normalize(new Quaternion(0, x, 0, half))
            : z < 0 ? new Quaternion(0, 1, 0, 0)
            : Quaternion.Identity;
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vectors.Normalise(from);
        to = Vectors.Normalise(to);
        float dot = Vector3.Dot(from, to);
        if (dot > 0.999999f)
            return Quaternion.Identity;
        if (dot < -0.999999f)
            return Quaternion.CreateFromAxisAngle(Vectors.AnyPerpendicular(from), MathF.PI);
        var axis = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(axis, 1 + dot));
    }

    /// <summary>The axis around which a rotation turns, and by how many degrees. Where nothing turns, that is the x axis.</summary>
    public static (Vector3 Axis, float Degrees) ToAxisAndAngle(Quaternion q)
    {
        if (MathF.Abs(q.W) > 1)
            q = Quaternion.Normalize(q);
        float size = MathF.Sqrt(1 - q.W * q.W);
        return (size > 0.0001f ? new Vector3(q.X, q.Y, q.Z) / size : Vector3.UnitX, 2 * MathF.Acos(q.W) * ToDegrees);
    }

    public static float Angle(Quaternion a, Quaternion b) =>
        2 * Scalars.ArcCosine(MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)) * ToDegrees;

    public static Quaternion MoveTowards(Quaternion from, Quaternion to, float maxDegrees)
    {
        bool isWithin = MathF.Abs(Quaternion.Dot(from, to)) >= MathF.Cos(MathF.Min(maxDegrees, 180) / 2 * ToRadians);
        return isWithin ? to : Quaternion.Slerp(from, to, maxDegrees / Angle(from, to));
    }

    private static Vector3 Positive(float x, float y, float z)
    {
        static float Wrap(float radians) => Scalars.Repeat(radians * ToDegrees, 360);
        return new Vector3(Wrap(x), Wrap(y), Wrap(z));
    }
}
