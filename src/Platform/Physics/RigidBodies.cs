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
internal sealed class RigidBodies(TouchTests touches) : WorldSystem
{
    private static readonly List<RigidBody> All = [];
    private static readonly List<RigidBody> SwitchedOff = [];

    private readonly Dictionary<Collider, (Body Body, RigidBodyShape? Like)> _standIns = [];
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
        // Has to come before the check for an empty list, so that no RigidBody still holds an
        // inner body when Close disposes of the world.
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
        // Runs from 0 right after a step to 1 a whole step later, so the picture lags behind the
        // simulation by up to one step. Halfway, the body is shown midway between its two poses.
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
        // Collisions can push the spin past its limit. The setter does the clamping: a spin of 10
        // with a limit of 7 is written back about the same axis with length 7.
        if (body.Spin.Length() > body.FastestSpin)
            body.Spin = body.Spin;
    }

    private void Prepare(RigidBody body)
    {
        var inner = body.Body ??= Make(body);
        if (body.ArePartsChanged)
            TakeParts(body, inner);
        var motion = body.IsFrozen ? MotionType.Static : MotionType.Dynamic;
        if (inner.MotionType != motion)
        {
            // Read before the switch: while the inner body is static the getters return the stored
            // values, afterwards they would return the inner body's own. A velocity of (3, 0, 0)
            // set while frozen thus takes effect on release.
            var (velocity, spin) = (body.Velocity, body.Spin);
            inner.MotionType = motion;
            if (!body.IsFrozen)
                (body.Velocity, body.Spin) = (velocity, spin);
        }
        inner.AffectedByGravity = body.UsesGravity;
        // A frozen body follows its transform. A moving one has its transform overwritten by
        // OnAnimate, so code can't place it that way.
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
        inner.Velocity = velocity;
        inner.AngularVelocity = spin;
        inner.BeginCollide += Note;
        body.ArePartsChanged = true;
        return inner;
    }

    private static void TakeParts(RigidBody body, Body inner)
    {
        body.ArePartsChanged = false;
        // Parts and shapes are emptied and refilled together, because ColliderOf matches them by
        // index.
        body.Parts.Clear();
        inner.ClearShapes();
        foreach (var collider in body.GetAllInChildren<Collider>())
            if (!collider.IsTrigger && collider.IsRunning && collider.Body == body)
            {
                body.Parts.Add(collider);
                inner.AddShape(ShapeWithin(body, collider));
            }
        // Inertia is worked out from the shapes, so they have to be in place first.
        if (body.Parts.Count > 0)
            inner.SetMassInertia(body.Mass);
        if (!body.IsFrozen)
            inner.SetActivationState(true);
    }

    private static RigidBodyShape ShapeWithin(RigidBody body, Collider collider)
    {
        var toBody = Quaternion.Inverse(body.Transform.Rotation);
        // The way between the two in world space, turned back into the body's axes. With the body
        // turned 90 degrees about Y, a part at (0, 0, -1) from it gets the offset (1, 0, 0).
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
            if (!_standIns.TryGetValue(collider, out var entry))
                entry.Body = MakeStandIn(collider);
            var standIn = entry.Body;
            // A new entry has no Like yet, so this also gives it its first shape and its place in
            // the dictionary.
            if (!ReferenceEquals(entry.Like, collider.Shape))
            {
                standIn.ClearShapes();
                standIn.AddShape(collider.NewShape());
                _standIns[collider] = (standIn, collider.Shape);
            }
            // Driven by velocity instead of being placed, so that it pushes what is in its way.
            // The speed closes the gap in one step: 0.1 units in a step of 0.02 seconds make 5
            // units a second.
            standIn.Velocity = (collider.Position - (Vector3)standIn.Position) / Clock.PhysicsStep;
            standIn.Orientation = collider.Rotation;
        }
    }

    private Body MakeStandIn(Collider collider)
    {
        var standIn = _world!.CreateRigidBody();
        standIn.MotionType = MotionType.Kinematic;
        standIn.Tag = collider;
        standIn.Position = collider.Position;
        return standIn;
    }

    private void RemoveGone()
    {
        foreach (var (collider, standIn) in _standIns)
            if (!collider.IsRunning || collider.IsTrigger || collider.Body != null)
            {
                _world!.Remove(standIn.Body);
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

    /// <summary>Told by each of the two bodies; what was touched while it was frozen is known already.</summary>
    private void Note(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        var a = ColliderOf(arbiter.Body1, data.Key.Key1, data.Key.Key2);
        var b = ColliderOf(arbiter.Body2, data.Key.Key1, data.Key.Key2);
        if (a == null || b == null || touches.AreTouching(a, b))
            return;
        // Two rigid bodies both raise the event for the same arbiter, with A and B in the same
        // order, so comparing one order is enough.
        foreach (var known in _contacts)
            if (ReferenceEquals(known.A, a) && ReferenceEquals(known.B, b))
                return;
        Vector3 point = arbiter.Body1.Position + data.Contact0.RelativePosition1;
        _contacts.Add((a, b, point, -(Vector3)data.Contact0.Normal));
    }

    /// <summary>The collider of the body whose shape has one of the two numbers.</summary>
    private static Collider? ColliderOf(Body? body, ulong shape, ulong otherShape)
    {
        if (body?.Tag is not RigidBody { Parts: var parts })
            return body?.Tag as Collider;
        for (int i = 0; i < parts.Count; i++)
            if (body.Shapes[i].ShapeId == shape || body.Shapes[i].ShapeId == otherShape)
                return parts[i];
        return null;
    }

    private void TellContacts()
    {
        // Told only after the world's step has returned, so listeners don't run in the middle of
        // it.
        for (int i = 0; i < _contacts.Count; i++)
        {
            var (a, b, point, normal) = _contacts[i];
            TouchMessages.TellContact(a, b, new Contact(b, point, normal));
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
        /// <summary>
        /// A shape without a collider has no layer, which rules the pair out.
        /// </summary>
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            LayerOf(a) is { } layerA && LayerOf(b) is { } layerB && PhysicsWorld.DoLayersTouch(layerA, layerB);

        private static int? LayerOf(IDynamicTreeProxy proxy) =>
            proxy is RigidBodyShape shape ? ColliderOf(shape.RigidBody, shape.ShapeId, shape.ShapeId)?.Object.Layer : null;
    }
}
