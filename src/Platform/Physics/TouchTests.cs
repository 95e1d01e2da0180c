using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// Finds out which colliders moved by code touch what, and tells both sides when it starts and ends. The way since
/// the last step is swept, so that fast objects miss nothing.
/// </summary>
internal sealed class TouchTests : WorldSystem
{
    private readonly Dictionary<(int, int), Touch> _touching = [];
    private readonly List<Touch> _started = [];
    private readonly List<Touch> _ended = [];
    private int _step;

    private record struct Touch(Collider A, Collider B, Vector3 Point, Vector3 Normal, int Step);

    protected internal override void OnPhysicsStep()
    {
        _step++;
        var colliders = PhysicsWorld.Colliders;
        for (int i = 0; i < colliders.Count; i++)
            colliders[i].Follow();
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].HasMoved)
                TestAgainstOthers(colliders, i);
        FindEnded();
        Tell();
    }

    private static bool CanTouch(Collider a, Collider b) =>
        PhysicsWorld.DoLayersTouch(a.Object.Layer, b.Object.Layer)
        && !ReferenceEquals(a.Object, b.Object)
        && (a.IsTrigger || b.IsTrigger || (a.Body == null && b.Body == null));

    private static bool AreNear(Collider a, Collider b)
    {
        float reach = a.Radius + b.Radius + a.Move.Length() + b.Move.Length();
        return Vector3.DistanceSquared(a.Position, b.Position) <= reach * reach;
    }

    private static void TellTrigger(Collider told, Collider other, bool hasEntered)
    {
        if (!told.IsAlive || !other.IsAlive)
            return;
        var components = told.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is ITriggerListener listener)
                try
                {
                    if (hasEntered)
                        listener.OnTriggerEntered(other);
                    else
                        listener.OnTriggerLeft(other);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, components[i]);
                }
    }

    internal static void TellContact(Collider told, Contact contact)
    {
        if (!told.IsAlive || !contact.Other.IsAlive)
            return;
        var components = told.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IContactListener listener)
                try
                {
                    listener.OnContactStarted(contact);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, components[i]);
                }
    }

    private void TestAgainstOthers(IReadOnlyList<Collider> colliders, int index)
    {
        var own = colliders[index];
        for (int i = 0; i < colliders.Count; i++)
        {
            var other = colliders[i];
            bool isTestedFromThere = other.HasMoved && i <= index;
            if (isTestedFromThere || !CanTouch(own, other) || !AreNear(own, other))
                continue;
            if (Touches(own, other, out var point, out var normal))
                Note(new Touch(own, other, point, normal, _step));
        }
    }

    private static bool Touches(Collider a, Collider b, out Vector3 point, out Vector3 normal)
    {
        JQuaternion rotationA = a.Rotation;
        JQuaternion rotationB = b.Rotation;
        JVector positionA = a.Position;
        JVector positionB = b.Position;
        point = (a.Position + b.Position) / 2;
        normal = Vectors.Normalise(a.Position - b.Position);
        if (NarrowPhase.Overlap(a.Shape, b.Shape, rotationA, rotationB, positionA, positionB))
            return true;

        var way = a.Move - b.Move;
        if (way == Vector3.Zero)
            return false;
        JVector startA = a.Position - a.Move;
        JVector startB = b.Position - b.Move;
        JVector sweepA = a.Move;
        JVector sweepB = b.Move;
        bool isHit = NarrowPhase.Sweep(
            a.Shape,
            b.Shape,
            rotationA,
            rotationB,
            startA,
            startB,
            sweepA,
            sweepB,
            out var pointA,
            out _,
            out var hitNormal,
            out float share
        );
        if (!isHit || share > 1)
            return false;
        point = pointA;
        normal = -(Vector3)hitNormal;
        return true;
    }

    private void Note(Touch touch)
    {
        var key = (touch.A.InstanceId, touch.B.InstanceId);
        var swapped = (key.Item2, key.Item1);
        if (_touching.ContainsKey(swapped))
            key = swapped;
        if (!_touching.ContainsKey(key))
            _started.Add(touch);
        _touching[key] = touch;
    }

    private void FindEnded()
    {
        foreach (var touch in _touching.Values)
        {
            bool isGone = !touch.A.OrNone().IsTouchable() || !touch.B.OrNone().IsTouchable();
            if (isGone || (touch.Step != _step && (touch.A.HasMoved || touch.B.HasMoved)))
                _ended.Add(touch);
        }
        foreach (var touch in _ended)
        {
            _touching.Remove((touch.A.InstanceId, touch.B.InstanceId));
            _touching.Remove((touch.B.InstanceId, touch.A.InstanceId));
        }
    }

    private void Tell()
    {
        for (int i = 0; i < _ended.Count; i++)
        {
            var (a, b, _, _, _) = _ended[i];
            if (!a.IsTrigger && !b.IsTrigger)
                continue;
            TellTrigger(a, b, hasEntered: false);
            TellTrigger(b, a, hasEntered: false);
        }
        for (int i = 0; i < _started.Count; i++)
        {
            var (a, b, point, normal, _) = _started[i];
            if (a.IsTrigger || b.IsTrigger)
            {
                TellTrigger(a, b, hasEntered: true);
                TellTrigger(b, a, hasEntered: true);
            }
            else
            {
                TellContact(a, new Contact(b, point, normal));
                TellContact(b, new Contact(a, point, -normal));
            }
        }
        _ended.Clear();
        _started.Clear();
    }
}

file static class ColliderState
{
    public static bool IsTouchable(this Collider? collider) => collider is { IsActiveAndEnabled: true };
}
