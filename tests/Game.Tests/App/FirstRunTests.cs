using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class FirstRunTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_new_player_agrees_once_and_is_on_the_track_at_every_start()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenSplash._pInstance is { _pState: ScreenSplash.eState.GDPR }));
        _host.Advance(0.5);
        _host.Tap("Agree");
        Assert.True(_host.AdvanceUntil(IsOnTrack));
        Assert.Null(ScreenSplash._pInstance);

        _host.Restart();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(IsOnTrack));
        Assert.Null(ScreenSplash._pInstance);
        Assert.True(ScreenLayerHexReveal._pInstance!._pIsShowing);
        _host.Advance(1);
        Assert.False(ScreenLayerHexReveal._pInstance._pIsShowing);
    }

    private static bool IsOnTrack() => Scenes.Active.Name == "TrackVexholt" && ScreenSplash._pInstance == null && ScreenMainUI._pInstance is { _pIsShowing: true };
}
