/*
 * Notes colliders as they enter and drops them in the update that finds them outside, so time
 * stays slow while at least one remains. The time scale moves gradually and takes the physics step
 * with it, and disabling the component gives both back.
 */
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Slows time down while something is within the collider on this object.</summary>
public sealed class BulletTimeVolume : Component, ITriggerListener
{
    public float SlowTimeScale = 0.1f;

    /// <summary>How fast the time scale changes, in each real second.</summary>
    private const float Change = 6;

    private readonly List<Collider> _inside = [];
    private float _timeScale = 1;

    public void OnTriggerEntered(Collider other)
    {
        if (!_inside.Contains(other))
            _inside.Add(other);
    }

    protected override void OnUpdate()
    {
        var room = Get<Collider>()!;
        // Only entering is reported here, so this check also finds those that left, were switched
        // off or were destroyed.
        _inside.RemoveAll(other => !IsWithin(room, other));
        float wanted = _inside.Count > 0 ? SlowTimeScale : 1;
        if (_timeScale == wanted)
            return;
        // Uses real time, or the change would slow itself down: from 1 to 0.1 takes 0.9 / 6 = 0.15
        // s.
        _timeScale = Scalars.MoveTowards(_timeScale, wanted, Change * Clock.UnscaledDelta);
        Clock.RequestTimeScale(this, _timeScale);
        // Shrinks with the scale, so physics keeps its number of steps in a real second.
        Clock.PhysicsStep = Clock.UsualPhysicsStep * _timeScale;
    }

    protected override void OnDisabled()
    {
        _inside.Clear();
        _timeScale = 1;
        Clock.ReleaseTimeScale(this);
        Clock.PhysicsStep = Clock.UsualPhysicsStep;
    }

    private static bool IsWithin(Collider room, Collider other)
    {
        if (!other || !other.Object.IsActiveInHierarchy)
            return false;
        var place = room.Transform.ToLocalPoint(other.Transform.Position);
        // Boxes of width 4 and 2 overlap while their centres are at most 3 apart.
        var half = (room.Size + other.Size) / 2;
        return MathF.Abs(place.X) <= half.X && MathF.Abs(place.Y) <= half.Y && MathF.Abs(place.Z) <= half.Z;
    }
}
