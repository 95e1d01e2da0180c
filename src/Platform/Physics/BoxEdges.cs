using System.Numerics;

namespace Quennarvolt.Platform.Physics;

/// <summary>The way from the middle of a box to its sides, as it stands in the world.</summary>
internal readonly record struct BoxEdges(Vector3 X, Vector3 Y, Vector3 Z)
{
    /// <summary>Seen along its own edges there is a gap to the other box, and there was one on the way here.</summary>
    /// <param name="way">To the middle of the other box.</param>
    /// <param name="move">What either did that the other one didn't.</param>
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
