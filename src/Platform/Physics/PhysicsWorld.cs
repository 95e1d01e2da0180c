using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Physics;

/// <summary>All colliders, and the rays that hit them.</summary>
public static class PhysicsWorld
{
    /// <summary>In no particular order: <see cref="TouchSystem"/> sorts them.</summary>
    internal static readonly List<Collider> Colliders = [];

    /// <summary>Finds all hits, in no particular order. The caller's list is cleared first.</summary>
    public static void RayCastAll(Ray ray, float maxDistance, uint layerMask, List<RayHit> hits)
    {
        hits.Clear();
        foreach (var collider in Colliders)
            if (
                (layerMask & 1u << collider.Object.Layer) != 0
                && collider.Edges.FindDistance(ray, collider.Position, maxDistance) is { } distance
            )
                hits.Add(new RayHit(collider, ray.At(distance)));
    }

    internal static void Add(Collider collider) => Colliders.Add(collider);

    internal static void Remove(Collider collider) => Colliders.Remove(collider);
}
