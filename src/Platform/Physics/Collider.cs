using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// A box around an object that notices what it touches and that rays hit. It follows the object wherever code moves it, and
/// stops nothing. Its layer is the object's.
/// </summary>
public sealed class Collider : Component
{
    /// <summary>A move longer than this within one step is a jump: nothing in between was touched.</summary>
    private const float LongestSweep = 60;

    private int _moveStamp;
    private bool _isChanged;

    public Vector3 Size
    {
        get;
        set
        {
            _isChanged |= field != value;
            field = value;
        }
    } = Vector3.One;

    internal Vector3 Position { get; private set; }

    /// <summary>Way since the last step.</summary>
    internal Vector3 Move { get; private set; }

    /// <summary>The collider has moved, is new, or has another size.</summary>
    internal bool HasMoved { get; private set; }

    internal BoxEdges Edges { get; private set; }

    internal float Radius { get; private set; }

    /// <summary>Radius around the position that encloses the box and its way since the last step.</summary>
    internal float Reach { get; private set; }

    /// <summary>Lowest x that the reach covers; <see cref="End"/> is the highest.</summary>
    internal float Start => Position.X - Reach;

    internal float End => Position.X + Reach;

    internal void Follow()
    {
        bool wasMoving = HasMoved;
        HasMoved = _isChanged || Transform.MoveStamp != _moveStamp;
        if (!HasMoved && !wasMoving)
            return;
        var before = Position;
        if (HasMoved)
            ReadTransform();
        _isChanged = false;
        Move = Position - before;
        if (Move.LengthSquared() > LongestSweep * LongestSweep)
            Move = Vector3.Zero;
        Reach = Radius + Move.Length();
    }

    protected override void OnEnabled()
    {
        ReadTransform();
        _isChanged = true;
        PhysicsWorld.Add(this);
    }

    protected override void OnDisabled() => PhysicsWorld.Remove(this);

    private void ReadTransform()
    {
        _moveStamp = Transform.MoveStamp;
        ref readonly var toWorld = ref Transform.LocalToWorld;
        Position = toWorld.Translation;
        // A flat box still has two sides.
        var half = Vector3.Max(Size, new Vector3(0.001f)) / 2;
        Edges = new BoxEdges(toWorld.X.AsVector3() * half.X, toWorld.Y.AsVector3() * half.Y, toWorld.Z.AsVector3() * half.Z);
        Radius = MathF.Sqrt(Edges.X.LengthSquared() + Edges.Y.LengthSquared() + Edges.Z.LengthSquared());
    }
}
