using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>Gives the cameras a small push when its object appears, such as a shot that leaves its ship.</summary>
public sealed class CameraShakeCaller : Component
{
    public float ProjectileShakeDuration = 0.08f;
    public float ProjectileShakeAmount = 0.1f;

    /// <summary>Shots come from a pool: each launch counts.</summary>
    protected override void OnEnabled() => (CameraShake.ShakeDuration, CameraShake.ShakeAmount) = (ProjectileShakeDuration, ProjectileShakeAmount);
}
