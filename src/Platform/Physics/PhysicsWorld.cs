using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Physics;

/// <summary>All colliders, and the rays that hit them.</summary>
public static class PhysicsWorld
{
    private static readonly List<Collider> All = [];

    /// <summary>All colliders, in no particular order: the touch tests sort them.</summary>
    internal static List<Collider> Colliders => All;

    /// <summary>Finds all hits, in no particular order. The caller's list is cleared first.</summary>
    public static void RayCastAll(Ray ray, float maxDistance, uint layerMask, List<RayHit> hits)
    {
        hits.Clear();
        foreach (var collider in All)
            if ((layerMask & 1u << collider.Object.Layer) != 0 && FindHit(collider, ray, maxDistance) is { } distance)
                hits.Add(new RayHit(collider, ray.At(distance)));
    }

    internal static void Add(Collider collider) => All.Add(collider);

    internal static void Remove(Collider collider) => All.Remove(collider);

    private static float? FindHit(Collider collider, Ray ray, float maxDistance)
    {
        var toCentre = collider.Position - ray.Origin;
        float along = Math.Clamp(Vector3.Dot(toCentre, ray.Direction), 0, maxDistance);
        if ((toCentre - ray.Direction * along).LengthSquared() > collider.Radius * collider.Radius)
            return null;

        JQuaternion rotation = collider.Rotation;
        JVector position = collider.Position;
        JVector origin = ray.Origin;
        JVector direction = ray.Direction;
        bool isHit = NarrowPhase.RayCast(collider.Shape, rotation, position, origin, direction, out float distance, out _);
        return isHit && distance <= maxDistance ? distance : null;
    }
}
