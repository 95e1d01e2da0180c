using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Audio;

/// <summary>The ears. The one that was switched on last hears.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnabled() => AudioSystem.Listeners.Add(this);

    protected override void OnDisabled() => AudioSystem.Listeners.Remove(this);
}
