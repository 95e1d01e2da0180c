using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Physics;

/// <summary>
/// Finds out which colliders touch, and tells both sides when that starts. The way since the last step is swept, so that fast
/// objects miss nothing.
/// </summary>
internal sealed class TouchSystem : WorldSystem
{
    private readonly Dictionary<(int, int), Touch> _touching = [];
    private readonly List<Touch> _started = [];
    private readonly List<(int, int)> _ended = [];
    private int _step;

    /// <param name="Lasts">The colliders still touch where they are now. Otherwise they only met on their way.</param>
    private readonly record struct Touch(Collider A, Collider B, bool Lasts, int LastStep);

    protected internal override void OnPhysicsStep()
    {
        _step++;
        var colliders = PhysicsWorld.Colliders;
        foreach (var collider in colliders)
            collider.Follow();
        SortAlongX(colliders);
        for (int i = 0; i < colliders.Count; i++)
            TestAgainstNext(colliders, i);
        ForgetEnded();
        foreach (var touch in _started)
        {
            Tell(touch.A, touch.B);
            Tell(touch.B, touch.A);
        }
        _started.Clear();
    }

    /// <summary>
    /// Sorts by where colliders start. They hardly change places from one step to the next, which suits an insertion sort.
    /// </summary>
    private static void SortAlongX(List<Collider> colliders)
    {
        for (int i = 1; i < colliders.Count; i++)
        {
            var sorted = colliders[i];
            int at = i;
            for (; at > 0 && colliders[at - 1].Start > sorted.Start; at--)
                colliders[at] = colliders[at - 1];
            colliders[at] = sorted;
        }
    }

    /// <summary>Tests a collider against those behind it in the list, up to the first one that starts beyond its end.</summary>
    private void TestAgainstNext(List<Collider> colliders, int index)
    {
        var own = colliders[index];
        for (int i = index + 1; i < colliders.Count && colliders[i].Start <= own.End; i++)
        {
            var other = colliders[i];
            // Rules out most of them before anything costly is asked.
            if (MathF.Abs(other.Position.Z - own.Position.Z) > own.Reach + other.Reach)
                continue;
            bool canMeet = (own.HasMoved || other.HasMoved) && !ReferenceEquals(own.Object, other.Object);
            if (canMeet && Touches(own, other, out bool lasts))
                Note(new Touch(own, other, lasts, _step));
        }
    }

    private static bool Touches(Collider a, Collider b, out bool lasts)
    {
        var way = b.Position - a.Position;
        var move = a.Move - b.Move;
        float reach = a.Radius + b.Radius + move.Length();
        lasts = false;
        return way.LengthSquared() <= reach * reach && a.Edges.Touches(b.Edges, way, move, out lasts);
    }

    private void Note(Touch touch)
    {
        var key = (touch.A.InstanceId, touch.B.InstanceId);
        var swapped = (key.Item2, key.Item1);
        if (_touching.ContainsKey(swapped))
            key = swapped;
        else if (!_touching.ContainsKey(key))
            _started.Add(touch);
        _touching[key] = touch;
    }

    private void ForgetEnded()
    {
        foreach (var (key, touch) in _touching)
        {
            bool isGone = !touch.A.IsRunning || !touch.B.IsRunning;
            bool mayHaveEnded = !touch.Lasts || touch.A.HasMoved || touch.B.HasMoved;
            if (isGone || (touch.LastStep != _step && mayHaveEnded))
                _ended.Add(key);
        }
        foreach (var key in _ended)
            _touching.Remove(key);
        _ended.Clear();
    }

    /// <summary>Tells all listeners on a collider's object. One that fails doesn't keep the others from hearing it.</summary>
    private static void Tell(Collider told, Collider other)
    {
        if (!told.IsAlive)
            return;
        var components = told.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is ITriggerListener listener)
                try
                {
                    listener.OnTriggerEntered(other);
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, components[i]);
                }
    }
}
