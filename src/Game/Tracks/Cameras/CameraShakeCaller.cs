using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Shakes the cameras a little when its object appears, such as a shot that is fired.</summary>
public sealed class CameraShakeCaller : Component
{
    public float ProjectileShakeDuration = 0.08f;
    public float ProjectileShakeAmount = 0.1f;

    /// <summary>Runs for each shot, because shots come from a pool.</summary>
    protected override void OnEnabled() =>
        (CameraShake.ShakeDuration, CameraShake.ShakeAmount) = (ProjectileShakeDuration, ProjectileShakeAmount);
}
