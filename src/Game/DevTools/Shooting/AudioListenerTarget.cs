using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Shooting;

/// <summary>Makes its object the place from which the player hears the world.</summary>
public sealed class AudioListenerTarget : Component
{
    protected override void OnCreated()
    {
        if (SoundSystem.Exists)
            SoundSystem.ListenerTarget = Transform;
    }
}
