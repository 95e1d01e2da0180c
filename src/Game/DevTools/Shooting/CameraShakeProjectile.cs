using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Shakes a camera as its animation says, such as when a projectile has hit.</summary>
public sealed class CameraShakeProjectile : Component
{
    public const string Trigger = "CameraShakeTrigger";

    public StateAnimator? CameraShakeAnimator;

    public void ShakeCamera() => CameraShakeAnimator.OrNone()?.SetTrigger(Trigger);
}
