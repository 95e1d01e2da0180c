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

    private RigidBodyShape? _shape;
    private Vector3 _shapeScale;
    private int _moveStamp;
    private bool _isChanged;
    private RigidBody? _body;

    /// <summary>Reports what enters instead of stopping it.</summary>
    public bool IsTrigger { get; set => Change(ref field, value); }

    public Vector3 Centre { get; set => Change(ref field, value); }

    /// <summary>Another one whenever size or scale have changed.</summary>
    internal RigidBodyShape Shape => _shape!;

    internal Vector3 Position { get; private set; }
    internal Quaternion Rotation { get; private set; } = Quaternion.Identity;

    /// <summary>Way since the last step.</summary>
    internal Vector3 Move { get; private set; }

    /// <summary>Or is new, or has another size.</summary>
    internal bool HasMoved { get; private set; }

    internal float Radius { get; private set; }

    /// <summary>The body that it is a part of, unless that is switched off.</summary>
    internal RigidBody? Body => _body is { IsRunning: true } ? _body : null;

    /// <summary>What moves it is the physics, and not code.</summary>
    internal bool IsLoose => Body is { IsFrozen: false };

    internal RigidBodyShape NewShape() => MakeShape(Vector3.Abs(Transform.WorldScale));

    /// <summary>To be overridden by the kinds of colliders here; the library's types stay inside the platform.</summary>
    private protected abstract RigidBodyShape MakeShape(Vector3 scale);

    /// <summary>For what its shape is made of.</summary>
    private protected void Change<T>(ref T value, T newValue)
    {
        if (EqualityComparer<T>.Default.Equals(value, newValue))
            return;
        value = newValue;
        _isChanged = true;
    }

    protected override void OnEnabled()
    {
        _body = GetInParents<RigidBody>();
        FitShape();
        Place();
        Move = Vector3.Zero;
        _isChanged = true;
        PhysicsWorld.Add(this);
    }

    protected override void OnDisabled()
    {
        PhysicsWorld.Remove(this);
        Body?.ArePartsChanged = true;
    }

    internal void Follow()
    {
        HasMoved = _isChanged || Transform.MoveStamp != _moveStamp;
        if (!HasMoved)
        {
            Move = Vector3.Zero;
            return;
        }
        if (_isChanged || Transform.WorldScale != _shapeScale)
            FitShape();
        _isChanged = false;
        var before = Position;
        Place();
        Move = Position - before;
        if (Move.LengthSquared() > LongestSweep * LongestSweep)
            Move = Vector3.Zero;
    }

    private void FitShape()
    {
        _shapeScale = Transform.WorldScale;
        _shape = NewShape();
        var box = _shape.WorldBoundingBox;
        Radius = ((Vector3)(box.Max - box.Min)).Length() / 2;
        Body?.ArePartsChanged = true;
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
    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    private protected override RigidBodyShape MakeShape(Vector3 scale)
    {
        var size = Vector3.Max(Size * scale, new Vector3(0.001f));
        return new BoxShape(size.X, size.Y, size.Z);
    }
}

public sealed class SphereCollider : Collider
{
    public float SphereRadius { get; set => Change(ref field, value); } = 0.5f;

    private protected override RigidBodyShape MakeShape(Vector3 scale) =>
        new SphereShape(MathF.Max(0.001f, SphereRadius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z))));
}

/// <summary>Stands along the object's y axis.</summary>
public sealed class CapsuleCollider : Collider
{
    public float CapsuleRadius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>With both caps.</summary>
    public float Height { get; set => Change(ref field, value); } = 2;

    private protected override RigidBodyShape MakeShape(Vector3 scale)
    {
        float radius = MathF.Max(0.001f, CapsuleRadius * MathF.Max(scale.X, scale.Z));
        return new CapsuleShape(radius, MathF.Max(0.001f, Height * scale.Y - radius * 2));
    }
}
