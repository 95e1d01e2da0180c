using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using Body = Jitter2.Dynamics.RigidBody;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// Moves rigid bodies. Costs nothing while there are none: only with the first one do the solid colliders moved by
/// code get their stand-ins in the physics library's world.
/// </summary>
internal sealed class RigidBodies : WorldSystem
{
    private static readonly List<RigidBody> All = [];
    private static readonly List<RigidBody> SwitchedOff = [];

    private readonly Dictionary<Collider, Body> _standIns = [];
    private readonly List<(Collider A, Collider B, Vector3 Point, Vector3 Normal)> _contacts = [];
    private readonly List<Collider> _gone = [];
    private Jitter2.World? _world;
    private double _lastStepTime;

    internal static void Add(RigidBody body) => All.Add(body);

    internal static void Remove(RigidBody body)
    {
        All.Remove(body);
        SwitchedOff.Add(body);
    }

    protected internal override void OnPhysicsStep()
    {
        RemoveSwitchedOff();
        if (All.Count == 0)
        {
            Close();
            return;
        }
        _world ??= new Jitter2.World { BroadPhaseFilter = new LayerFilter(), Gravity = new JVector(0, -9.81f, 0) };
        foreach (var body in All)
            Prepare(body);
        RemoveGone();
        MoveStandIns();
        _world.Step(Clock.PhysicsStep, multiThread: false);
        _lastStepTime = Clock.Time;
        foreach (var body in All)
            LimitSpin(body);
        TellContacts();
    }

    /// <summary>Shows each body between its last two steps, so that slow motion stays smooth.</summary>
    protected internal override void OnAnimate()
    {
        if (_world is null)
            return;
        float share = Math.Clamp((float)(Clock.Time - _lastStepTime) / Clock.PhysicsStep, 0, 1);
        foreach (var body in All)
        {
            if (body.Body is not { } inner || body.IsFrozen)
                continue;
            var position = Vector3.Lerp(body.PreviousPosition, inner.Position, share);
            var rotation = Quaternion.Slerp(body.PreviousRotation, inner.Orientation, share);
            body.Transform.SetPose(position, rotation);
        }
    }

    private static void LimitSpin(RigidBody body)
    {
        if (body.Spin.Length() > body.FastestSpin)
            body.Spin = body.Spin;
    }

    private void Prepare(RigidBody body)
    {
        body.Body ??= Make(body);
        var inner = body.Body;
        var motion = body.IsFrozen ? MotionType.Static : MotionType.Dynamic;
        if (inner.MotionType != motion)
        {
            var (velocity, spin) = (body.Velocity, body.Spin);
            inner.MotionType = motion;
            if (!body.IsFrozen)
                (body.Velocity, body.Spin) = (velocity, spin);
        }
        inner.AffectedByGravity = body.UsesGravity;
        if (body.IsFrozen)
        {
            inner.Position = body.Transform.Position;
            inner.Orientation = body.Transform.Rotation;
        }
        body.PreviousPosition = inner.Position;
        body.PreviousRotation = inner.Orientation;
    }

    private Body Make(RigidBody body)
    {
        var (velocity, spin) = (body.Velocity, body.Spin);
        var inner = _world!.CreateRigidBody();
        inner.Position = body.Transform.Position;
        inner.Orientation = body.Transform.Rotation;
        inner.Tag = body;
        foreach (var collider in body.GetAllInChildren<Collider>())
            if (!collider.IsTrigger)
                inner.AddShape(ShapeWithin(body, collider));
        if (inner.Shapes.Count > 0)
            inner.SetMassInertia(body.Mass);
        inner.Velocity = velocity;
        inner.AngularVelocity = spin;
        inner.BeginCollide += Note;
        return inner;
    }

    private static RigidBodyShape ShapeWithin(RigidBody body, Collider collider)
    {
        var toBody = Quaternion.Inverse(body.Transform.Rotation);
        var offset = Vector3.Transform(collider.Transform.ToWorldPoint(collider.Centre) - body.Transform.Position, toBody);
        return new TransformedShape(collider.NewShape(), offset, JMatrix.CreateFromQuaternion(toBody * collider.Transform.Rotation));
    }

    private void MoveStandIns()
    {
        var colliders = PhysicsWorld.Colliders;
        for (int i = 0; i < colliders.Count; i++)
        {
            var collider = colliders[i];
            if (collider.IsTrigger || collider.Body != null)
                continue;
            if (!_standIns.TryGetValue(collider, out var standIn))
            {
                _standIns[collider] = standIn = _world!.CreateRigidBody();
                standIn.MotionType = MotionType.Kinematic;
                standIn.Tag = collider;
                standIn.AddShape(collider.NewShape());
                standIn.Position = collider.Position;
            }
            standIn.Velocity = (collider.Position - (Vector3)standIn.Position) / Clock.PhysicsStep;
            standIn.Orientation = collider.Rotation;
        }
    }

    private void RemoveGone()
    {
        foreach (var (collider, standIn) in _standIns)
            if (!collider.IsActiveAndEnabled || !collider.IsAlive)
            {
                _world!.Remove(standIn);
                _gone.Add(collider);
            }
        foreach (var collider in _gone)
            _standIns.Remove(collider);
        _gone.Clear();
    }

    private void RemoveSwitchedOff()
    {
        foreach (var body in SwitchedOff)
            if (body.Body is { } inner)
            {
                body.Body = null;
                _world?.Remove(inner);
            }
        SwitchedOff.Clear();
    }

    private void Note(Arbiter arbiter)
    {
        var a = ColliderOf(arbiter.Body1);
        var b = ColliderOf(arbiter.Body2);
        if (a == null || b == null)
            return;
        ref var data = ref arbiter.Handle.Data;
        Vector3 point = arbiter.Body1.Position + data.Contact0.RelativePosition1;
        _contacts.Add((a, b, point, -(Vector3)data.Contact0.Normal));
    }

    private static Collider? ColliderOf(Body body) =>
        body.Tag switch
        {
            Collider collider => collider,
            RigidBody rigidBody => rigidBody.GetInChildren<Collider>(),
            _ => null,
        };

    private void TellContacts()
    {
        for (int i = 0; i < _contacts.Count; i++)
        {
            var (a, b, point, normal) = _contacts[i];
            TouchTests.TellContact(a, new Contact(b, point, normal));
            TouchTests.TellContact(b, new Contact(a, point, -normal));
        }
        _contacts.Clear();
    }

    private void Close()
    {
        if (_world is null)
            return;
        _standIns.Clear();
        _world.Dispose();
        _world = null;
    }

    private sealed class LayerFilter : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            LayerOf(a) is { } layerA && LayerOf(b) is { } layerB && PhysicsWorld.DoLayersTouch(layerA, layerB);

        private static int? LayerOf(IDynamicTreeProxy proxy) =>
            (proxy as RigidBodyShape)?.RigidBody?.Tag is Component component
                ? component.Object.Layer
                : null;
    }
}
