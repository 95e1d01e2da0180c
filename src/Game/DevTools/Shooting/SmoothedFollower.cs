/*
 * Moves and turns its object towards Target, with a separate SmoothingSpec for each position axis
 * and each Euler angle. DoSmoothing does the work, and Moment decides which callback runs it. With
 * Manual none of them does, so the owner has to call it.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Follows another object, with a rule for each axis and for the rotation around it.</summary>
public sealed class SmoothedFollower : Component
{
    public Transform? Target;
    public UpdateType Moment;
    /// <summary>
    /// A spec that is never set has the type Ignore, because that is 0, so its axis stays as it is.
    /// An owner that sets only Position therefore gets a follower that doesn't turn.
    /// </summary>
    public SmoothingSpec PositionX;
    public SmoothingSpec PositionY;
    public SmoothingSpec PositionZ;
    public SmoothingSpec RotationX;
    public SmoothingSpec RotationY;
    public SmoothingSpec RotationZ;

    public enum UpdateType
    {
        Update = 0,

        /// <summary>Follows in each step of the physics.</summary>
        FixedUpdate = 1,

        /// <summary>Follows after all updates of the frame.</summary>
        LateUpdate = 2,

        /// <summary>Follows when its owner calls <see cref="DoSmoothing"/>.</summary>
        Manual = 3,
    }

    public SmoothingSpec Position
    {
        set => PositionX = PositionY = PositionZ = value;
    }

    public SmoothingSpec Rotation
    {
        set => RotationX = RotationY = RotationZ = value;
    }

    public void DoSmoothing(float dt)
    {
        if (Target.OrNone() is not { } target)
            return;
        var (place, wantedPlace) = (Transform.Position, target.Position);
        // SmoothAngular takes the shorter way round. From 350 to 10 degrees the gap is -20, so Exp
        // with 0.5 gives 0, not 180.
        var (angles, wantedAngles) = (Transform.Euler, target.Euler);
        Transform.SetPose(
            new Vector3(
                PositionX.SmoothLinear(place.X, wantedPlace.X, dt),
                PositionY.SmoothLinear(place.Y, wantedPlace.Y, dt),
                PositionZ.SmoothLinear(place.Z, wantedPlace.Z, dt)
            ),
            Rotations.Euler(
                RotationX.SmoothAngular(angles.X, wantedAngles.X, dt),
                RotationY.SmoothAngular(angles.Y, wantedAngles.Y, dt),
                RotationZ.SmoothAngular(angles.Z, wantedAngles.Z, dt)
            )
        );
    }

    protected override void OnUpdate()
    {
        if (Moment == UpdateType.Update)
            DoSmoothing(Clock.Delta);
    }

    protected override void OnPhysicsStep()
    {
        // Lambda depends on the time between calls, which is the physics step here and not the
        // frame's time.
        if (Moment == UpdateType.FixedUpdate)
            DoSmoothing(Clock.PhysicsStep);
    }

    protected override void OnLateUpdate()
    {
        if (Moment == UpdateType.LateUpdate)
            DoSmoothing(Clock.Delta);
    }
}
