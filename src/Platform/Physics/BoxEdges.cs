using System.Numerics;

namespace Quennarvolt.Platform.Physics;

/// <summary>Ways from the middle of a box to three of its sides, in world space.</summary>
internal readonly record struct BoxEdges(Vector3 X, Vector3 Y, Vector3 Z)
{
    /// <summary>Whether a plane across one of this box's edges has always kept the two boxes apart during the step.</summary>
    /// <param name="way">Way to the middle of the other box.</param>
    /// <param name="move">How far this box has moved relative to the other one.</param>
    public bool HasGapTo(in BoxEdges other, Vector3 way, Vector3 move) =>
        HasGapAlong(X, other, way, move) || HasGapAlong(Z, other, way, move) || HasGapAlong(Y, other, way, move);

    private static bool HasGapAlong(Vector3 edge, in BoxEdges other, Vector3 way, Vector3 move)
    {
        float reach =
            edge.LengthSquared()
            + MathF.Abs(Vector3.Dot(edge, other.X))
            + MathF.Abs(Vector3.Dot(edge, other.Y))
            + MathF.Abs(Vector3.Dot(edge, other.Z));
        return MathF.Abs(Vector3.Dot(edge, way)) > reach + MathF.Abs(Vector3.Dot(edge, move));
    }
}
