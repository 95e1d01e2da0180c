using Quennarvolt.Content;
using Quennarvolt.Content.Sound;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Merge;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class MergeMusicTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Another_piece_follows_after_some_minutes_but_not_on_other_music_or_silence()
    {
        var sound = SoundFacadeContent.Build("SoundFacade");
        _host.AdvanceUntil(() => SoundFacade.Exists);
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        new SceneObject("Music").Add<MergeModeMusicStarter>();
        _host.Advance(1);
        string? first = sound.MusicInfo?.MusicGroupName;
        _host.Advance(300);
        string? second = sound.MusicInfo?.MusicGroupName;
        Assert.StartsWith("MUSIC_MERGE", first);
        Assert.StartsWith("MUSIC_MERGE", second);
        Assert.NotEqual(first, second);

        sound.PlayMusic("MUSIC_DREAM_CATCHER");
        _host.Advance(300);
        Assert.Equal("MUSIC_DREAM_CATCHER", sound.MusicInfo?.MusicGroupName);
        sound.FadeMusicOut(1);
        _host.Advance(300);
        Assert.Null(sound.MusicInfo);
    }
}
