using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Where lines meet planes and each other, how they bend and how tightly.</summary>
public static class Lines
{
    /// <summary>How far along each line, in lengths of its direction, it comes nearest to the other. False if they are parallel.</summary>
    public static bool TryFindNearest(Vector3 a, Vector3 directionA, Vector3 b, Vector3 directionB, out float alongA, out float alongB)
    {
        var normal = Vector3.Cross(directionA, directionB);
        float size = normal.LengthSquared();
        alongA = alongB = 0;
        if (size <= 1e-9f * directionA.LengthSquared() * directionB.LengthSquared())
            return false;
        alongA = Vector3.Dot(Vector3.Cross(b - a, directionB), normal) / size;
        alongB = Vector3.Dot(Vector3.Cross(b - a, directionA), normal) / size;
        return true;
    }

    /// <summary>Where on the way from a to b it is nearest to the point: 0 at a, 1 at b, less or more beyond them.</summary>
    public static float ShareNearest(Vector3 a, Vector3 b, Vector3 point)
    {
        var way = b - a;
        float length = way.LengthSquared();
        return length == 0 ? 0 : Vector3.Dot(point - a, way) / length;
    }

    /// <summary>On the curve that leaves its start towards the first handle and comes to its end from the second one.</summary>
    public static Vector3 Bend(Vector3 start, Vector3 leave, Vector3 arrive, Vector3 end, float share)
    {
        float rest = 1 - share;
        return rest * rest * rest * start + 3 * rest * rest * share * leave + 3 * rest * share * share * arrive + share * share * share * end;
    }

    /// <summary>The direction of the same curve, as long as it is fast there.</summary>
    public static Vector3 SlopeOfBend(Vector3 start, Vector3 leave, Vector3 arrive, Vector3 end, float share)
    {
        float rest = 1 - share;
        return 3 * rest * rest * (leave - start) + 6 * rest * share * (arrive - leave) + 3 * share * share * (end - arrive);
    }

    /// <summary>False when the ray leads past the plane or away from it.</summary>
    public static bool TryHit(this Ray ray, Vector3 pointOfPlane, Vector3 normal, out Vector3 hit)
    {
        float distance = Vector3.Dot(normal, pointOfPlane - ray.Origin) / Vector3.Dot(normal, ray.Direction);
        bool isHit = float.IsFinite(distance) && distance >= 0;
        hit = isHit ? ray.At(distance) : default;
        return isHit;
    }

    /// <summary>Of the circle that leaves a place in its direction and leads to the destination; endless if that lies straight ahead.</summary>
    public static float FindBendRadius(Vector3 place, Vector3 direction, Vector3 destination)
    {
        var way = destination - place;
        float aside = Vector3.Cross(Vectors.Normalise(direction), way).Length();
        return aside > 0 ? way.LengthSquared() / (2 * aside) : float.PositiveInfinity;
    }
}
