using Quennarvolt.Content.Sound;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.App;

internal static class AddedSound
{
    /// <summary>Adds the sound service, which only the start-up brings otherwise.</summary>
    public static SoundFacade AddSound(this HeadlessHost host)
    {
        var sound = SoundFacadeContent.Build("Sound");
        Assert.True(host.AdvanceUntil(() => SoundFacade.Instance == sound, 1));
        return sound;
    }
}
