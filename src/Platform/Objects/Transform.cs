using System.Numerics;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// Position, rotation and scale of an object in its parent's space, and its children. The space is left-handed: x right, y up, z forward.
/// Matrices are row-vector matrices, as System.Numerics multiplies them.
/// </summary>
public class Transform : Component
{
    private readonly List<Transform> _children = [];

    /// <summary>
    /// The position depends on the parent's size. All other transforms are asked for theirs too often for a virtual call.
    /// </summary>
    private readonly bool _isAnchored;

    [Designer]
    private Vector3 _localPosition;

    [Designer]
    private Quaternion _localRotation = Quaternion.Identity;

    [Designer]
    private Vector3 _localScale = Vector3.One;

    private Matrix4x4 _localToWorld;
    private Quaternion _worldRotation;
    private bool _isDirty = true;

    // The children that have worked out their matrix from this one's, each linked to the next. Only they have to hear of a move: most
    // children aren't asked for it in each frame, and going through them all took longer than anything else about a move.
    private Transform? _firstFollower;
    private Transform? _nextFollower;
    private bool _isFollower;

    public Transform() { }

    private protected Transform(bool isAnchored) => _isAnchored = isAnchored;

    public Transform? Parent { get; private set; }

    public IReadOnlyList<Transform> Children => _children;

    public int ChildCount => _children.Count;

    public Transform this[int index] => _children[index];

    public Vector3 LocalPosition
    {
        get => _isAnchored ? AnchoredLocalPosition : _localPosition;
        set
        {
            if (_isAnchored)
                AnchoredLocalPosition = value;
            else if (_localPosition != value)
            {
                _localPosition = value;
                MarkMoved();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;
            _localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;
            _localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Degrees; applied about z, then x, then y.</summary>
    public Vector3 LocalEuler
    {
        get => Rotations.ToEuler(_localRotation);
        set => LocalRotation = Rotations.Euler(value);
    }

    public Vector3 Position
    {
        // Ships have no parent and are asked for their position many times in each frame: what is short enough costs them no call.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Parent is null && !_isAnchored ? _localPosition : WorldPosition;
        set => LocalPosition = Parent is null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Parent is null ? _localRotation : WorldRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Euler
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.Euler(value);
    }

    /// <summary>Product of all scales up to the root; exact as long as no rotated child sits under a non-uniform scale.</summary>
    public Vector3 WorldScale => Parent is null ? _localScale : _localScale * Parent.WorldScale;

    public Vector3 Forward
    {
        get => Rotations.Forward(Rotation);
        set => Rotation = Rotations.Look(value, Vector3.UnitY);
    }

    public Vector3 Up
    {
        get => Rotations.Up(Rotation);
        set => Rotation = Rotations.FromTo(Up, value) * Rotation;
    }

    public Vector3 Right
    {
        get => Rotations.Right(Rotation);
        set => Rotation = Rotations.FromTo(Right, value) * Rotation;
    }

    public ref readonly Matrix4x4 LocalToWorld
    {
        get
        {
            if (_isDirty)
                Refresh();
            return ref _localToWorld;
        }
    }

    /// <summary>Counts up when the world pose may have changed since <see cref="LocalToWorld"/> was last read.</summary>
    public int MoveStamp { get; private set; }

    /// <summary>Index among the siblings; also the order in which interface elements are drawn.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.OnChildrenChanged();
        }
    }

    private Vector3 WorldPosition =>
        Parent is null ? LocalPosition
        : _isDirty ? Parent.ToWorldPoint(LocalPosition)
        : _localToWorld.Translation;

    private Quaternion WorldRotation
    {
        // Ships have no parent: this would only make the code longer that asks them.
        [MethodImpl(MethodImplOptions.NoInlining)]
        get => _isDirty ? Parent!.Rotation * _localRotation : _worldRotation;
    }

    private List<Transform> Siblings => Parent?._children ?? Object.Scene?.Roots ?? [this];

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Rotation = rotation;
        Position = position;
    }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    [MethodImpl(MethodImplOptions.NoInlining)]
    public Vector3 ToLocalPoint(Vector3 world)
    {
        // Most groups of objects stand at the origin, which saves the inversion.
        if (LocalToWorld.IsIdentity)
            return world;
        return Matrix4x4.Invert(_localToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;
    }

    /// <summary>Turns a direction into world space; its length stays.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    public void LookAt(Vector3 target, Vector3? up = null) => Rotation = Rotations.Look(target - Position, up ?? Vector3.UnitY);

    /// <summary>
    /// Moves the object under another parent, or to the root of its scene when there is none. Interface elements that keep
    /// their pose keep their size, too.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (ReferenceEquals(parent, Parent))
            return;
        if (parent is not null && parent.IsBelowOrSame(this))
            throw new InvalidOperationException($"{this} can't move below itself");

        var position = keepWorldPose ? Position : default;
        var rotation = keepWorldPose ? Rotation : default;
        var scale = keepWorldPose ? WorldScale : default;
        var size = keepWorldPose ? FlatSize : default;

        var oldParent = Parent;
        var oldScene = Object.Scene;
        StopFollowing();
        Siblings.Remove(this);
        Parent = parent;
        if (parent is null)
            oldScene?.Roots.Add(this);
        else
            parent._children.Add(this);
        MarkMoved();

        if (keepWorldPose)
        {
            SetPose(position, rotation);
            LocalScale = parent is null ? scale : Divide(scale, parent.WorldScale);
            FlatSize = size;
        }
        oldParent?.OnChildrenChanged();
        parent?.OnChildrenChanged();
        OnParentChanged();
        Object.EnterScene(parent is null ? oldScene : parent.Object.Scene);
    }

    /// <summary>A child by name, or a deeper one by a path like "Panel/Title". Inactive ones count.</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at._children.Find(child => child.Object.Name == name);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>Finds a child by name at any depth. Direct children come before deeper ones.</summary>
    public Transform? FindDeep(string path) =>
        Find(path) ?? _children.Select(child => child.FindDeep(path)).FirstOrDefault(static found => found is not null);

    public bool IsBelowOrSame(Transform other)
    {
        for (Transform? at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    /// <summary>To be called by code that changes the pose other than through the properties.</summary>
    protected internal void MarkMoved()
    {
        MoveStamp++;
        if (_isAnchored)
            OnMoved();
        if (_isDirty)
            return;
        _isDirty = true;
        var follower = _firstFollower;
        _firstFollower = null;
        while (follower is not null)
        {
            var next = follower._nextFollower;
            (follower._nextFollower, follower._isFollower) = (null, false);
            if (!follower._isDirty)
                follower.MarkMoved();
            follower = next;
        }
    }

    /// <summary>Position of a transform whose position or size depends on its parent's.</summary>
    private protected virtual Vector3 AnchoredLocalPosition
    {
        get => default;
        set { }
    }

    private protected virtual Vector2 FlatSize
    {
        get => default;
        set { }
    }

    /// <summary>Called when the world pose of an interface element may have changed.</summary>
    private protected virtual void OnMoved() { }

    /// <summary>Called when a child came, went or changed its index.</summary>
    protected virtual void OnChildrenChanged() { }

    protected virtual void OnParentChanged() { }

    internal void RemoveFromParent()
    {
        var parent = Parent;
        StopFollowing();
        Siblings.Remove(this);
        Parent = null;
        parent?.OnChildrenChanged();
    }

    internal void AdoptCopy(Transform child)
    {
        child.Parent = this;
        _children.Add(child);
    }

    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    private void Follow(Transform parent)
    {
        if (_isFollower)
            return;
        _isFollower = true;
        _nextFollower = parent._firstFollower;
        parent._firstFollower = this;
    }

    private void StopFollowing()
    {
        if (!_isFollower)
            return;
        ref var link = ref Parent!._firstFollower;
        while (!ReferenceEquals(link, this))
            link = ref link!._nextFollower;
        link = _nextFollower;
        (_nextFollower, _isFollower) = (null, false);
    }

    private void Refresh()
    {
        _isDirty = false;
        if (Parent is not null)
            Follow(Parent);
        if (Parent is not null && _localRotation.IsIdentity && _localScale == Vector3.One)
        {
            // Most children aren't turned or scaled, which saves the multiplication.
            _localToWorld = Parent.LocalToWorld;
            _localToWorld.Translation = Vector3.Transform(LocalPosition, _localToWorld);
            _worldRotation = Parent._worldRotation;
            return;
        }
        var local = Matrix4x4.CreateFromQuaternion(_localRotation);
        local.X *= _localScale.X;
        local.Y *= _localScale.Y;
        local.Z *= _localScale.Z;
        local.Translation = LocalPosition;
        if (Parent is null)
        {
            _localToWorld = local;
            _worldRotation = _localRotation;
        }
        else
        {
            _localToWorld = local * Parent.LocalToWorld;
            _worldRotation = Parent._worldRotation * _localRotation;
        }
    }
}
