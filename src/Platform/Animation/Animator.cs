using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Animation;

/// <summary>
/// A component that poses its object after the updates of a frame. What belongs to the interface moves on while the game's time is
/// slowed or stopped.
/// </summary>
public abstract class Animator : Component
{
    protected override void OnEnabled() => AnimationSystem.Add(this);

    protected override void OnDisabled() => AnimationSystem.Remove(this);

    internal abstract void Advance(float seconds);
}
