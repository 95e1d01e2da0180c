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

    public static CameraState Lerp(in CameraState a, in CameraState b, float share) =>
        new(
            Vector3.Lerp(a.Position, b.Position, share),
            Quaternion.Slerp(a.Rotation, b.Rotation, share),
            Scalars.Lerp(a.FieldOfView, b.FieldOfView, share),
            Scalars.Lerp(a.Near, b.Near, share),
            Scalars.Lerp(a.Far, b.Far, share)
        );

    public void ApplyTo(Camera camera)
    {
        camera.Transform.SetPose(Position, Rotation);
        (camera.FieldOfView, camera.Near, camera.Far) = (FieldOfView, Near, Far);
    }
}

/// <summary>Takes a camera from one view to another, which may move meanwhile.</summary>
/// <param name="start">Where it comes from.</param>
public sealed class CameraBlend(Camera camera, CameraState start, float seconds, Easing.EaseType easing)
{
    private float _time;

    public bool HasArrived => _time >= seconds;

    /// <param name="target">The blended camera itself, if somebody has put it to where it shall end.</param>
    public void Update(Camera target, float time)
    {
        _time = MathF.Min(seconds, _time + time);
        CameraState.Lerp(start, CameraState.Of(target), Easing.CalculateTime(easing, _time, seconds)).ApplyTo(camera);
    }
}
