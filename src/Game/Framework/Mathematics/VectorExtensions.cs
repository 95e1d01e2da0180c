using System.Numerics;

namespace Quennarvolt.Game.Framework.Mathematics;

public static class VectorExtensions
{
    public static Vector3 Right(this in Matrix4x4 matrix) => new(matrix.M11, matrix.M12, matrix.M13);

    public static Vector3 Up(this in Matrix4x4 matrix) => new(matrix.M21, matrix.M22, matrix.M23);

    public static Vector3 Forward(this in Matrix4x4 matrix) => new(matrix.M31, matrix.M32, matrix.M33);
}
