using System.Numerics;
using Jitter2.Dynamics;
using Quennarvolt.Platform.Objects;
using Body = Jitter2.Dynamics.RigidBody;

namespace Quennarvolt.Platform.Physics;

/// <summary>An object that the physics moves, with the colliders on it and below it. Colliders moved by code push it.</summary>
public sealed class RigidBody : Component
{
    public float Mass = 1;

    public bool UsesGravity = true;

    /// <summary>Stays where it is until this is switched off.</summary>
    public bool IsFrozen;

    /// <summary>Radians a second.</summary>
    public float FastestSpin = 7;

    private Vector3 _velocity;
    private Vector3 _spin;

    internal Body? Body { get; set; }

    /// <summary>The physics moves it already; before that its velocities wait here.</summary>
    private Body? Moving => Body is { MotionType: MotionType.Dynamic } ? Body : null;

    /// <summary>The colliders that make up the body, in the order of the library's shapes.</summary>
    internal List<Collider> Parts { get; } = [];

    internal bool ArePartsChanged { get; set; }

    internal Vector3 PreviousPosition { get; set; }
    internal Quaternion PreviousRotation { get; set; }

    public Vector3 Velocity
    {
        get => Moving is { } body ? body.Velocity : _velocity;
        set
        {
            _velocity = value;
            if (Moving is not { } body)
                return;
            body.Velocity = value;
            body.SetActivationState(true);
        }
    }

    /// <summary>Radians a second about each axis.</summary>
    public Vector3 Spin
    {
        get => Moving is { } body ? body.AngularVelocity : _spin;
        set
        {
            _spin = value.Length() > FastestSpin ? Vector3.Normalize(value) * FastestSpin : value;
            if (Moving is not { } body)
                return;
            body.AngularVelocity = _spin;
            body.SetActivationState(true);
        }
    }

    protected override void OnEnabled() => RigidBodies.Add(this);

    protected override void OnDisabled() => RigidBodies.Remove(this);
}
