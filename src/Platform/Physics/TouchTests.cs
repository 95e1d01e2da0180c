/*
 * Tests collider pairs that the physics engine doesn't report itself, and turns the results into
 * messages for started, lasting and ended touches. Each physics step refreshes all colliders, then
 * tests those that have moved against the others. Hits are noted in a table that outlives the
 * step, and the table is then searched for touches that are over. Messages go out last, from that
 * table and two lists that are emptied again afterwards.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// Finds out which colliders moved by code touch what, and tells both sides when it starts and ends. The way since
/// the last step is swept, so that fast objects miss nothing.
/// </summary>
internal sealed class TouchTests : WorldSystem
{
    /// <summary>
    /// Keyed by both instance ids, in the order in which the pair was first noted. That order
    /// depends on which side was tested, so lookups must try both.
    /// </summary>
    private readonly Dictionary<(int, int), Touch> _touching = [];
    private readonly List<Touch> _started = [];
    private readonly List<Touch> _ended = [];
    private int _step;

    /// <param name="Lasts">They still touch where they are now; otherwise they only met on their way.</param>
    private record struct Touch(Collider A, Collider B, Vector3 Point, Vector3 Normal, bool Lasts, int FirstStep, int LastStep);

    protected internal override void OnPhysicsStep()
    {
        _step++;
        var colliders = PhysicsWorld.Colliders;
        // Every collider follows before the first test, because a test reads position and move of
        // both sides.
        for (int i = 0; i < colliders.Count; i++)
            colliders[i].Follow();
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].HasMoved)
                TestAgainstOthers(colliders, i);
        FindEnded();
        Tell();
    }

    internal bool AreTouching(Collider a, Collider b) =>
        _touching.ContainsKey((a.InstanceId, b.InstanceId)) || _touching.ContainsKey((b.InstanceId, a.InstanceId));

    private static bool CanTouch(Collider a, Collider b) =>
        (a.IsTrigger || b.IsTrigger || AreMovedByCode(a, b))
        && !ReferenceEquals(a.Object, b.Object)
        && PhysicsWorld.DoLayersTouch(a.Object.Layer, b.Object.Layer);

    /// <summary>Where one is loose, the physics notices itself; two frozen bodies never meet.</summary>
    private static bool AreMovedByCode(Collider a, Collider b) =>
        !a.IsLoose && !b.IsLoose && (a.Body is null || b.Body is null);

    /// <summary>
    /// Cheap test before the exact one. The moves count because the sweep starts that far back:
    /// radii of 1 and 1 with moves of 3 and 0 reach 5, so a pair 6 apart is skipped.
    /// </summary>
    private static bool AreNear(Collider a, Collider b)
    {
        float reach = a.Radius + b.Radius + a.Move.Length() + b.Move.Length();
        return Vector3.DistanceSquared(a.Position, b.Position) <= reach * reach;
    }

    private void TestAgainstOthers(IReadOnlyList<Collider> colliders, int index)
    {
        var own = colliders[index];
        for (int i = 0; i < colliders.Count; i++)
        {
            var other = colliders[i];
            // Two moved colliders would meet twice in these loops, so only the lower index tests
            // the pair. As the collider itself has moved, this also skips it against itself.
            bool isTestedFromThere = other.HasMoved && i <= index;
            if (isTestedFromThere || !CanTouch(own, other) || !AreNear(own, other))
                continue;
            if (Touches(own, other, out var point, out var normal, out bool lasts))
                Note(new Touch(own, other, point, normal, lasts, _step, _step));
        }
    }

    /// <summary>
    /// Tries the overlap at the present positions first, and sweeps only if there is none. The
    /// sweep uses the present rotations all the way.
    /// </summary>
    private static bool Touches(Collider a, Collider b, out Vector3 point, out Vector3 normal, out bool lasts)
    {
        JQuaternion rotationA = a.Rotation;
        JQuaternion rotationB = b.Rotation;
        JVector positionA = a.Position;
        JVector positionB = b.Position;
        point = (a.Position + b.Position) / 2;
        normal = Vectors.Normalise(a.Position - b.Position);
        lasts = NarrowPhase.Overlap(a.Shape, b.Shape, rotationA, rotationB, positionA, positionB);
        if (lasts)
            return true;

        // Without movement relative to each other, the sweep could find nothing that the overlap
        // missed.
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
        // The share counts in whole moves, so above 1 they would only meet after this step.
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
        // A known pair keeps its first step and isn't started again. Its stored sides may now be
        // the reverse of its key.
        if (_touching.TryGetValue(key, out var known))
            touch = touch with { FirstStep = known.FirstStep };
        else
            _started.Add(touch);
        _touching[key] = touch;
    }

    private void FindEnded()
    {
        foreach (var touch in _touching.Values)
        {
            bool isGone = !touch.A.IsRunning || !touch.B.IsRunning;
            // A lasting touch between two resting colliders isn't tested again, so an old last
            // step doesn't end it. One met only on the way ends unless it is noted anew.
            bool mayHaveEnded = !touch.Lasts || touch.A.HasMoved || touch.B.HasMoved;
            if (isGone || (touch.LastStep != _step && mayHaveEnded))
                _ended.Add(touch);
        }
        foreach (var touch in _ended)
        {
            // Both orders are removed, since the key may be either.
            _touching.Remove((touch.A.InstanceId, touch.B.InstanceId));
            _touching.Remove((touch.B.InstanceId, touch.A.InstanceId));
        }
    }

    private void Tell()
    {
        foreach (var touch in _ended)
            TouchMessages.TellTriggers(touch.A, touch.B, static (listener, other) => listener.OnTriggerLeft(other));
        // Touches from this very step are left out, as they are told as entered below.
        foreach (var touch in _touching.Values)
            if (touch.FirstStep != _step)
                TouchMessages.TellTriggers(touch.A, touch.B, static (listener, other) => listener.OnTriggerStayed(other));
        foreach (var touch in _started)
            if (touch.A.IsTrigger || touch.B.IsTrigger)
                TouchMessages.TellTriggers(touch.A, touch.B, static (listener, other) => listener.OnTriggerEntered(other));
            else
                TouchMessages.TellContact(touch.A, touch.B, new Contact(touch.B, touch.Point, touch.Normal));
        _ended.Clear();
        _started.Clear();
    }
}
