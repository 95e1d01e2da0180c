using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Objects;

/// <summary>
/// Follows another object, along and around each axis in its own time: half of what is missing is made up in each half-life. 0 keeps
/// up at once, and an endless one doesn't follow at all.
/// </summary>
public sealed class SmoothedFollower : Component
{
    public Transform? Target;
    public Vector3 HalfLife;

    /// <summary>For the three angles.</summary>
    public Vector3 TurnHalfLife;

    /// <summary>Its owner calls <see cref="Follow"/>.</summary>
    public bool IsLed;

    public void Follow(float time)
    {
        if (Target.OrNone() is not { } target)
            return;
        var (place, angles) = (Transform.Position, Transform.Euler);
        for (int axis = 0; axis < 3; axis++)
        {
            place[axis] += (target.Position[axis] - place[axis]) * MathHelper.LambdaDecay(HalfLife[axis], time);
            angles[axis] += MathHelper.Wrap(target.Euler[axis] - angles[axis], -180, 180) * MathHelper.LambdaDecay(TurnHalfLife[axis], time);
        }
        Transform.SetPose(place, Rotations.Euler(angles));
    }

    protected override void OnLateUpdate()
    {
        if (!IsLed)
            Follow(Clock.Delta);
    }
}
