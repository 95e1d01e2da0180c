using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>What a camera shows: from where, which way, how wide and how far.</summary>
public readonly record struct CameraState(Vector3 Position, Quaternion Rotation, float FieldOfView, float Near, float Far)
{
    public static CameraState Of(Camera camera) =>
        new(camera.Transform.Position, camera.Transform.Rotation, camera.FieldOfView, camera.Near, camera.Far);

    /// <summary>A view between two others. Easings that overshoot stop at the second one.</summary>
    public static CameraState Lerp(in CameraState a, in CameraState b, float share)
    {
        share = Scalars.Clamp01(share);
        return new(
            Vector3.Lerp(a.Position, b.Position, share),
            Quaternion.Slerp(a.Rotation, b.Rotation, share),
            Scalars.Lerp(a.FieldOfView, b.FieldOfView, share),
            Scalars.Lerp(a.Near, b.Near, share),
            Scalars.Lerp(a.Far, b.Far, share)
        );
    }

    public void ApplyTo(Camera camera)
    {
        camera.Transform.SetPose(Position, Rotation);
        (camera.FieldOfView, camera.Near, camera.Far) = (FieldOfView, Near, Far);
    }
}

/// <summary>Moves a camera from one view to another, even if that one moves meanwhile.</summary>
public sealed class CameraBlend
{
    private readonly Camera _camera;
    private readonly CameraState _start;
    private readonly float _seconds;
    private readonly Easing.EaseType _easing;
    private readonly Action? _onComplete;
    private CameraState _target;
    private float _time;

    /// <param name="start">The first view, which the camera shows at once.</param>
    /// <param name="onComplete">Called on arrival, and again with every further update.</param>
    public CameraBlend(
        Camera camera,
        CameraState start,
        CameraState target,
        float seconds,
        Easing.EaseType easing,
        Action? onComplete = null
    )
    {
        (_camera, _start, _target) = (camera, start, target);
        (_seconds, _easing, _onComplete) = (seconds, easing, onComplete);
        start.ApplyTo(camera);
    }

    public bool HasArrived => _time >= _seconds;

    public void Update(float time)
    {
        _time = MathF.Min(_seconds, _time + time);
        CameraState.Lerp(_start, _target, Easing.CalculateTime(_easing, _time, _seconds)).ApplyTo(_camera);
        if (HasArrived)
            _onComplete?.Invoke();
    }

    /// <param name="target">The camera whose view is the new target. It may be the blended camera itself, if other code has just moved it.</param>
    public void Update(Camera target, float time)
    {
        _target = CameraState.Of(target);
        Update(time);
    }
}
