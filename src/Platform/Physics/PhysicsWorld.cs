using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>Layers, ray casts and sweeps, and everything that is told about touching.</summary>
public static class PhysicsWorld
{
    private const int LayerCount = 32;

    private static readonly uint[] Partners = new uint[LayerCount];
    private static readonly List<Collider> All = [];

    static PhysicsWorld()
    {
        Array.Fill(Partners, uint.MaxValue);
        StaticState.OnReset(() => Array.Fill(Partners, uint.MaxValue));
    }

    internal static IReadOnlyList<Collider> Colliders => All;

    /// <summary>Whether objects of two layers notice each other; all do unless told otherwise.</summary>
    public static void SetLayersTouch(int layer, int other, bool doTouch)
    {
        if (doTouch)
        {
            Partners[layer] |= 1u << other;
            Partners[other] |= 1u << layer;
        }
        else
        {
            Partners[layer] &= ~(1u << other);
            Partners[other] &= ~(1u << layer);
        }
    }

    public static bool DoLayersTouch(int layer, int other) => (Partners[layer] & 1u << other) != 0;

    /// <summary>The nearest hit on the layers of the mask. Triggers count.</summary>
    public static bool RayCast(Ray ray, float maxDistance, uint layerMask, out RayHit nearest)
    {
        nearest = default;
        bool isHit = false;
        foreach (var collider in All)
            if (Hits(collider, ray, maxDistance, layerMask, out var hit))
            {
                nearest = hit;
                maxDistance = hit.Distance;
                isHit = true;
            }
        return isHit;
    }

    /// <summary>All hits in no particular order, into a list of the caller's that is cleared first.</summary>
    public static void RayCastAll(Ray ray, float maxDistance, uint layerMask, List<RayHit> hits)
    {
        hits.Clear();
        foreach (var collider in All)
            if (Hits(collider, ray, maxDistance, layerMask, out var hit))
                hits.Add(hit);
    }

    internal static void Add(Collider collider) => All.Add(collider);

    internal static void Remove(Collider collider) => All.Remove(collider);

    private static bool Hits(Collider collider, Ray ray, float maxDistance, uint layerMask, out RayHit hit)
    {
        hit = default;
        if ((layerMask & 1u << collider.Object.Layer) == 0)
            return false;
        var toCentre = collider.Position - ray.Origin;
        float along = Math.Clamp(Vector3.Dot(toCentre, ray.Direction), 0, maxDistance);
        if ((toCentre - ray.Direction * along).LengthSquared() > collider.Radius * collider.Radius)
            return false;

        JQuaternion rotation = collider.Rotation;
        JVector position = collider.Position;
        JVector origin = ray.Origin;
        JVector direction = ray.Direction;
        if (!NarrowPhase.RayCast(collider.Shape, rotation, position, origin, direction, out float distance, out var normal))
            return false;
        if (distance > maxDistance)
            return false;
        hit = new RayHit(collider, ray.At(distance), normal, distance);
        return true;
    }
}
