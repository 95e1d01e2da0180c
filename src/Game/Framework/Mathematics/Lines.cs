using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Calculates where lines meet planes and each other, and draws curves between them.</summary>
public static class Lines
{
    private static readonly LinearEquations Solver = new();

    /// <summary>
    /// Finds how far along each line, in lengths of its direction, it comes nearest to the other. False if they are parallel.
    /// </summary>
    public static bool TryFindNearest(Vector3 a, Vector3 directionA, Vector3 b, Vector3 directionB, out float alongA, out float alongB)
    {
        // The solver takes small factors beside large ones for 0, so both directions get the same length.
        var (courseA, courseB, way) = (Vectors.Normalise(directionA), Vectors.Normalise(directionB), b - a);
        float both = Vector3.Dot(courseA, courseB);
        float[]? along = Solver.Solve(
            new[,]
            {
                { courseA.LengthSquared(), -both, Vector3.Dot(way, courseA) },
                { both, -courseB.LengthSquared(), Vector3.Dot(way, courseB) },
            }
        );
        (alongA, alongB) = along is null ? (0, 0) : (along[0] / directionA.Length(), along[1] / directionB.Length());
        return along is not null;
    }

    /// <summary>Finds where a x² + b x + c is 0. If a is 0 or there is no such x, this returns false and both are 0.</summary>
    public static bool TrySolveQuadratic(float a, float b, float c, out float x1, out float x2)
    {
        float root = b * b - 4 * a * c;
        (x1, x2) = (0, 0);
        if (a == 0 || root < 0)
            return false;
        root = MathF.Sqrt(root);
        (x1, x2) = ((-b - root) / (2 * a), (root - b) / (2 * a));
        return true;
    }

    /// <summary>Finds the place on the line from a to b that is nearest to the point: 0 at a, 1 at b, less or more beyond them.</summary>
    public static float ShareNearest(Vector3 a, Vector3 b, Vector3 point)
    {
        var way = b - a;
        float length = way.LengthSquared();
        return length == 0 ? 0 : Vector3.Dot(point - a, way) / length;
    }

    /// <summary>A point on the curve that leaves its start towards the first handle and comes to its end from the second one.</summary>
    public static Vector3 Bend(Vector3 start, Vector3 leave, Vector3 arrive, Vector3 end, float share)
    {
        share = Scalars.Clamp01(share);
        float rest = 1 - share;
        return rest * rest * rest * start
            + 3 * rest * rest * share * leave
            + 3 * rest * share * share * arrive
            + share * share * share * end;
    }

    /// <summary>The derivative of the curve at that point.</summary>
    public static Vector3 SlopeOfBend(Vector3 start, Vector3 leave, Vector3 arrive, Vector3 end, float share) =>
        3 * Bend(leave - start, arrive - leave, end - arrive, share);

    /// <summary>A point on the curve that leaves its start towards the handle and comes to its end from there.</summary>
    public static Vector3 Bend(Vector3 start, Vector3 handle, Vector3 end, float share)
    {
        share = Scalars.Clamp01(share);
        float rest = 1 - share;
        return rest * rest * start + 2 * rest * share * handle + share * share * end;
    }

    /// <summary>The derivative of the curve at that point, and of its continuation beyond the ends.</summary>
    public static Vector3 SlopeOfBend(Vector3 start, Vector3 handle, Vector3 end, float share) =>
        2 * (1 - share) * (handle - start) + 2 * share * (end - handle);

    /// <summary>False when the ray misses the plane or points away from it.</summary>
    public static bool TryHit(this Ray ray, Vector3 pointOfPlane, Vector3 normal, out Vector3 hit)
    {
        float distance = Vector3.Dot(normal, pointOfPlane - ray.Origin) / Vector3.Dot(normal, ray.Direction);
        bool isHit = float.IsFinite(distance) && distance >= 0;
        hit = isHit ? ray.At(distance) : default;
        return isHit;
    }
}
