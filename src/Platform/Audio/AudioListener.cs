using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Audio;

/// <summary>The ears. The one that was switched on last hears.</summary>
public sealed class AudioListener : Component
{
    /// <summary>Units a second; whoever moves it tells.</summary>
    public Vector3 Velocity;

    protected override void OnEnabled() => AudioSystem.Listeners.Add(this);

    protected override void OnDisabled() => AudioSystem.Listeners.Remove(this);
}
