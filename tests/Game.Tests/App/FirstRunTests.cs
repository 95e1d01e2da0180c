/*
 * Plays the start of the whole game from its first scene, as a player would, with taps and keys. A
 * new player passes the logos, the question about consent and a comic before reaching the track,
 * while a returning one gets there directly. The tests wait for states of the screens instead of
 * counting frames, since loading may take a varying number of them.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.App;

public sealed class FirstRunTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("Agree", true)]
    [InlineData("Refuse", false)]
    public void A_new_player_answers_once_and_is_on_the_track_at_every_start(string answer, bool agrees)
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }));
        _host.Advance(0.5);
        _host.Tap(answer);
        Assert.Equal(agrees, DataConsent.HasGivenConsent);
        // The comic must have stopped moving before the test goes on. It stays silent even after
        // eight seconds, and the music starts only within two seconds of reaching the track.
        Assert.True(_host.AdvanceUntil(static () => ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false }));
        _host.Advance(8);
        Assert.Null(Sounds.Music);
        _host.Press(Key.Back);
        Assert.True(_host.AdvanceUntil(IsOnTrack));
        Assert.True(_host.AdvanceUntil(static () => Sounds.Music is not null, 2));
        Assert.Null(ScreenSplash.Instance);
        // The restart waits until the comic counts as completed, so the second start meets a
        // player who has seen it.
        Assert.True(_host.AdvanceUntil(static () => Welcome.HighestCompletedStage == Welcome.Stage.IntroComic));

        _host.Restart();
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(IsOnTrack));
        // The question is not put again, whichever answer was given, as this runs for both.
        Assert.Null(ScreenSplash.Instance);
        Assert.True(ScreenLayerHexReveal.Instance!.IsShowing);
        _host.Advance(1);
        Assert.False(ScreenLayerHexReveal.Instance.IsShowing);
    }

    [Theory]
    [InlineData(Key.Confirm)]
    [InlineData(Key.Back)]
    public void Any_key_skips_the_logos_and_answers_nothing_by_that(Key key)
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Animation }));
        // The key comes while the logos are still moving. It must lead to the question and not
        // answer it as well, so the state is still Gdpr half a second later.
        _host.Press(key);
        _host.Advance(0.5);
        Assert.Equal(ScreenSplash.SplashState.Gdpr, ScreenSplash.Instance!.State);
    }

    /// <summary>
    /// The scene alone is not enough: the splash screen must be gone and the main screen showing.
    /// </summary>
    private static bool IsOnTrack() =>
        Scenes.Active.Name == "TrackVexholt" && ScreenSplash.Instance == null && ScreenMainUI.Instance is { IsShowing: true };
}
