using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

public static class VectorExtensions
{
    public static Vector3 Right(this in Matrix4x4 matrix) => new(matrix.M11, matrix.M12, matrix.M13);

    public static Vector3 Up(this in Matrix4x4 matrix) => new(matrix.M21, matrix.M22, matrix.M23);

    public static Vector3 Forward(this in Matrix4x4 matrix) => new(matrix.M31, matrix.M32, matrix.M33);

    /// <summary>The length over level ground.</summary>
    public static float MagnitudeXZ(this Vector3 vector) => MathF.Sqrt(vector.SqrMagnitudeXZ());

    /// <summary>The square of the length over level ground.</summary>
    public static float SqrMagnitudeXZ(this Vector3 vector) => vector.X * vector.X + vector.Z * vector.Z;

    /// <summary>The steepest way up along the ground, or zero on level ground.</summary>
    public static Vector3 GetUphillVector(Vector3 groundNormal) => Vectors.Normalise(Vectors.Clip(Vector3.UnitY, groundNormal));
}
