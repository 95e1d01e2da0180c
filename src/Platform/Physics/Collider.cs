using System.Numerics;
using Jitter2.Collision.Shapes;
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

    private Vector3 _shapeScale;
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

    internal BoxShape Shape { get; private set; } = null!;

    internal Vector3 Position { get; private set; }
    internal Quaternion Rotation { get; private set; } = Quaternion.Identity;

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
        HasMoved = _isChanged || Transform.MoveStamp != _moveStamp;
        var before = Position;
        if (HasMoved)
        {
            if (_isChanged || Transform.WorldScale != _shapeScale)
                FitShape();
            _isChanged = false;
            Place();
        }
        Move = Position - before;
        if (Move.LengthSquared() > LongestSweep * LongestSweep)
            Move = Vector3.Zero;
        Reach = Radius + Move.Length();
    }

    protected override void OnEnabled()
    {
        FitShape();
        Place();
        _isChanged = true;
        PhysicsWorld.Add(this);
    }

    protected override void OnDisabled() => PhysicsWorld.Remove(this);

    private void FitShape()
    {
        _shapeScale = Transform.WorldScale;
        var size = Vector3.Max(Size * Vector3.Abs(_shapeScale), new Vector3(0.001f));
        Shape = new BoxShape(size.X, size.Y, size.Z);
        Radius = size.Length() / 2;
    }

    private void Place()
    {
        _moveStamp = Transform.MoveStamp;
        ref readonly var place = ref Transform.LocalToWorld;
        Position = place.Translation;
        Rotation = Transform.Rotation;
        Edges = new BoxEdges(place.X.AsVector3() * (Size.X / 2), place.Y.AsVector3() * (Size.Y / 2), place.Z.AsVector3() * (Size.Z / 2));
    }
}
