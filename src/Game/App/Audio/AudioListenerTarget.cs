using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>Makes its object the place from which the player hears the world.</summary>
public sealed class AudioListenerTarget : Component
{
    protected override void OnCreated()
    {
        if (SoundFacade.Exists)
            SoundFacade.ListenerTarget = Transform;
    }
}
