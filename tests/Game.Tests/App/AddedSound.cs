using Quennarvolt.Content.Sound;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.App;

internal static class AddedSound
{
    /// <summary>Adds the sound service, which only the start-up brings otherwise.</summary>
    public static SoundSystem AddSound(this HeadlessHost host)
    {
        var sound = SoundSystemContent.Build("Sound");
        Assert.True(host.AdvanceUntil(() => SoundSystem.Instance == sound, 1));
        return sound;
    }
}
