using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>From now on the player hears the world from this object.</summary>
public sealed class AudioListenerTarget : Component
{
    protected override void OnCreated() => SoundFacade.ListenerTarget = Transform;
}
