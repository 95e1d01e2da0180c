using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Audio;

/// <summary>The player's ears. When there are several, the one that was switched on last hears.</summary>
public sealed class AudioListener : Component
{
    /// <summary>Units a second, set by whoever moves the listener.</summary>
    public Vector3 Velocity;

    protected override void OnEnabled() => AudioSystem.Listeners.Add(this);

    protected override void OnDisabled() => AudioSystem.Listeners.Remove(this);
}
