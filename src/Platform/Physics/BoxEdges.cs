using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Physics;

/// <summary>Ways from the middle of a box to three of its sides, in world space.</summary>
internal readonly record struct BoxEdges(Vector3 X, Vector3 Y, Vector3 Z)
{
    /// <summary>Whether two boxes touch where they are now, or did on their way there.</summary>
    /// <param name="way">Way to the middle of the other box.</param>
    /// <param name="move">How far this box has moved relative to the other one.</param>
    /// <param name="lasts">They touch where they are now.</param>
    public bool Touches(in BoxEdges other, Vector3 way, Vector3 move, out bool lasts)
    {
        // The way is followed back from where they are now. Boxes that don't touch have a gap between them along at least one of these
        // directions: straight out of a side, or across an edge of each.
        var touching = new WayInside(1);
        bool isTouching =
            NarrowAlong(X, other, way, move, ref touching)
            && NarrowAlong(Z, other, way, move, ref touching)
            && NarrowAlong(Y, other, way, move, ref touching)
            && NarrowAlong(other.X, other, way, move, ref touching)
            && NarrowAlong(other.Z, other, way, move, ref touching)
            && NarrowAlong(other.Y, other, way, move, ref touching)
            && NarrowAcross(X, other, way, move, ref touching)
            && NarrowAcross(Y, other, way, move, ref touching)
            && NarrowAcross(Z, other, way, move, ref touching);
        lasts = isTouching && touching.Start == 0;
        return isTouching;
    }

    /// <summary>How far a ray flies until it is in the box, or null if it isn't before its end.</summary>
    public float? FindDistance(Ray ray, Vector3 centre, float maxDistance)
    {
        var inside = new WayInside(maxDistance);
        var way = ray.Origin - centre;
        bool isHit =
            inside.Narrow(Vector3.Dot(X, way), Vector3.Dot(X, ray.Direction), X.LengthSquared())
            && inside.Narrow(Vector3.Dot(Y, way), Vector3.Dot(Y, ray.Direction), Y.LengthSquared())
            && inside.Narrow(Vector3.Dot(Z, way), Vector3.Dot(Z, ray.Direction), Z.LengthSquared());
        return isHit ? inside.Start : null;
    }

    private bool NarrowAcross(Vector3 edge, in BoxEdges other, Vector3 way, Vector3 move, ref WayInside touching) =>
        NarrowAlong(Vector3.Cross(edge, other.X), other, way, move, ref touching)
        && NarrowAlong(Vector3.Cross(edge, other.Y), other, way, move, ref touching)
        && NarrowAlong(Vector3.Cross(edge, other.Z), other, way, move, ref touching);

    private bool NarrowAlong(Vector3 direction, in BoxEdges other, Vector3 way, Vector3 move, ref WayInside touching) =>
        touching.Narrow(Vector3.Dot(direction, way), Vector3.Dot(direction, move), ReachAlong(direction) + other.ReachAlong(direction));

    private float ReachAlong(Vector3 direction) =>
        MathF.Abs(Vector3.Dot(direction, X)) + MathF.Abs(Vector3.Dot(direction, Y)) + MathF.Abs(Vector3.Dot(direction, Z));
}
