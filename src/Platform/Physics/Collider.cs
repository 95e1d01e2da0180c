using System.Numerics;
using Jitter2.Collision.Shapes;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// Gives an object a body that others touch. It follows the object wherever code moves it; under a
/// <see cref="RigidBody"/> it is part of that body. Its layer is the object's.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>A move longer than this within one step is a jump: nothing in between was touched.</summary>
    private const float LongestSweep = 60;

    /// <summary>Reports what enters instead of stopping it.</summary>
    public bool IsTrigger;

    public Vector3 Centre;

    private RigidBodyShape? _shape;
    private int _moveStamp = -1;

    /// <summary>Made for the scale that the object has when it is first switched on.</summary>
    internal RigidBodyShape Shape => _shape ??= NewShape();

    internal Vector3 Position { get; private set; }
    internal Quaternion Rotation { get; private set; } = Quaternion.Identity;

    /// <summary>Way since the last step.</summary>
    internal Vector3 Move { get; private set; }
    internal bool HasMoved { get; private set; }
    internal float Radius { get; private set; }
    internal RigidBody? Body { get; private set; }

    internal RigidBodyShape NewShape() => MakeShape(Vector3.Abs(Transform.WorldScale));

    /// <summary>To be overridden by the kinds of colliders here; the library's types stay inside the platform.</summary>
    private protected abstract RigidBodyShape MakeShape(Vector3 scale);

    protected override void OnEnabled()
    {
        Body = GetInParents<RigidBody>();
        var box = Shape.WorldBoundingBox;
        Radius = ((Vector3)(box.Max - box.Min)).Length() / 2;
        Place();
        Move = Vector3.Zero;
        HasMoved = true;
        PhysicsWorld.Add(this);
    }

    protected override void OnDisabled() => PhysicsWorld.Remove(this);

    internal void Follow()
    {
        HasMoved = Transform.MoveStamp != _moveStamp;
        if (!HasMoved)
        {
            Move = Vector3.Zero;
            return;
        }
        var before = Position;
        Place();
        Move = Position - before;
        if (Move.LengthSquared() > LongestSweep * LongestSweep)
            Move = Vector3.Zero;
    }

    private void Place()
    {
        _moveStamp = Transform.MoveStamp;
        Position = Transform.ToWorldPoint(Centre);
        Rotation = Transform.Rotation;
    }
}

public sealed class BoxCollider : Collider
{
    public Vector3 Size = Vector3.One;

    private protected override RigidBodyShape MakeShape(Vector3 scale)
    {
        var size = Vector3.Max(Size * scale, new Vector3(0.001f));
        return new BoxShape(size.X, size.Y, size.Z);
    }
}

public sealed class SphereCollider : Collider
{
    public float SphereRadius = 0.5f;

    private protected override RigidBodyShape MakeShape(Vector3 scale) =>
        new SphereShape(MathF.Max(0.001f, SphereRadius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
}

/// <summary>Stands along the object's y axis.</summary>
public sealed class CapsuleCollider : Collider
{
    public float CapsuleRadius = 0.5f;

    /// <summary>With both caps.</summary>
    public float Height = 2;

    private protected override RigidBodyShape MakeShape(Vector3 scale)
    {
        float radius = MathF.Max(0.001f, CapsuleRadius * MathF.Max(scale.X, scale.Z));
        return new CapsuleShape(radius, MathF.Max(0.001f, Height * scale.Y - radius * 2));
    }
}
