/*
 * Carries each hit of a ray cast to the caller's list.
 */
using System.Numerics;

namespace Quennarvolt.Platform.Physics;

public readonly record struct RayHit(Collider Collider, Vector3 Point);
