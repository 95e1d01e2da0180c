/*
 * Checks that changes of scene end where they should, even when they are interrupted, overtaken or
 * fail. Every test starts on a hub that has run for a second, then travels, opens screens or
 * begins a race and advances far enough for fades and loading to finish. Errors are checked test
 * by test instead of on disposal, because two of the tests expect them.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Races;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class SceneChangeTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public SceneChangeTests()
    {
        _host.StartOnHub();
        _host.Advance(1);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_player_arrives_where_the_last_wish_leads()
    {
        var arrivals = new List<TrackId>();
        Go(TrackId.QUORMANT, secondsOfFade: 3);
        _host.Advance(0.5);
        // The second wish comes half a second into a fade of three, so the first journey is still
        // under way. Its Arrived callback must never run, which is why only one arrival is
        // expected.
        Go(TrackId.DRELSPIRE, secondsOfFade: 0.5f);
        _host.Advance(8);
        Assert.Equal([TrackId.DRELSPIRE], arrivals);
        Assert.Equal("TrackDrelspire", Scenes.Active.Name);
        Assert.Equal(TrackId.DRELSPIRE, Travel.CurrentMergeTrack);

        string round = SceneNames.Round(TrackId.QUORMANT);
        Go(TrackId.VEXHOLT, secondsOfFade: 1);
        // A scene loaded directly also overtakes a journey that has just begun.
        SceneChanges.ShowLoadingScreenAndLoadScene(round);
        _host.Advance(8);
        Assert.Equal(round, Scenes.Active.Name);
        _host.AssertNoErrors();

        // Notes the track only on arrival, so the list tells which journeys were completed and in
        // which order.
        void Go(TrackId track, float secondsOfFade) =>
            Travel.ToTrack(track, new() { Arrived = () => arrivals.Add(track), FadeSeconds = secondsOfFade });
    }

    [Fact]
    public void Each_track_tells_once_what_it_plays()
    {
        var widget = ScreenMainUI.Instance!.MusicWidget;
        Assert.True(_host.AdvanceUntil(() => widget.Content.IsActive, 3));
        string first = widget.TitleText.Text;
        Assert.True(_host.AdvanceUntil(() => !widget.Content.IsActive, 8));
        // Leaving the hub for the garage and coming back is no change of track, so the name of the
        // music must not appear a second time.
        ScreenStack.Instance.ShowScreen<ScreenGarage>();
        _host.Advance(1);
        ScreenStack.Instance.ShowPreviousScreen();
        Assert.False(_host.AdvanceUntil(() => widget.Content.IsActive, 3));

        Travel.ToTrack(TrackId.QUORMANT);
        Assert.True(_host.AdvanceUntil(() => widget.Content.IsActive, 8));
        Assert.NotEqual(first, widget.TitleText.Text);
    }

    [Theory]
    [InlineData(60)]
    [InlineData(3)]
    public void A_race_begins_however_early_the_player_wants_to_go_on(int framesPerSecond)
    {
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[0]);
        // The screen is touched in every frame, from before it is ready until the race shows. At 3
        // frames per second each step lasts a third of a second, so much of the loading falls
        // between two touches. The limit of 300 frames keeps a race that never begins from hanging
        // the test.
        for (int frame = 0; frame < 300 && !ScreenRace.Instance!.IsShowing; frame++)
        {
            ScreenLoadingRace.Instance!.OnTouched();
            ((GameHost)_host).Frame(1.0 / framesPerSecond);
        }
        Assert.True(ScreenRace.Instance!.IsShowing && RaceSession.IsRaceInProgress);
        _host.AssertNoErrors();
    }

    /// <summary>The menu that led to the race stood in a column at the side.</summary>
    [Fact]
    public void A_race_has_all_of_a_wide_window_from_its_first_picture_on()
    {
        _host.Resize(1920, 1080);
        ScreenStack.Instance.ShowScreen<ScreenGarage>();
        _host.Advance(2);
        // Makes sure that the menu really has narrowed the view, for otherwise the full width
        // below would prove nothing. A width of 1 is the whole window.
        Assert.True(Screen.ViewArea.Width < 1);
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[0]);
        Assert.True(_host.AdvanceUntil(static () => ScreenLoadingRace.Instance!.Object.IsActive));
        // Waits for the moment at which the loading screen uncovers the race, since a view widened
        // any later would be seen as a jump.
        Assert.True(_host.AdvanceUntil(static () => !ScreenLoadingRace.Instance!.Object.IsActive));
        Assert.Equal(1, Screen.ViewArea.Width);
        Assert.False(World.FindAll<Transform>(includeInactive: true).Single(static place => place.Name == "Side ground").Object.IsActive);
    }

    [Fact]
    public void Who_is_led_elsewhere_from_the_versus_screen_starts_no_race()
    {
        int started = 0;
        RaceSession.RoundStarted += () => started++;
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        EvenRace.Begin(cup, cup.Races[0]);
        // One second in, the versus screen is up and the race not yet begun. The 15 seconds after
        // the journey would give a forgotten start time to happen.
        _host.Advance(1);
        Travel.ToTrack();
        _host.Advance(15);
        Assert.Equal((0, true), (started, ScreenStack.IsHubUncovered));
    }

    [Fact]
    public void Where_the_way_leads_nowhere_the_player_stays_on_the_hub()
    {
        // NUM_TRACKS is the number of tracks and not a track itself, so neither way has a scene to
        // lead to. Each attempt logs one error, two in all.
        foreach (var go in new Action[] { () => Travel.ToStore(TrackId.NUM_TRACKS), () => Travel.ToPreview(TrackId.NUM_TRACKS) })
        {
            var scene = Scenes.Active;
            go();
            _host.Advance(4);
            Assert.Equal(scene, Scenes.Active);
            Assert.True(ScreenStack.IsHubUncovered);
        }
        Assert.Equal(2, _host.Errors.Count());
    }

    [Fact]
    public void From_a_scene_that_fails_to_build_the_player_comes_back_to_the_hub()
    {
        // Replaces the builder of the scene by one that throws, so the journey fails after it has
        // begun.
        Scenes.Register("TrackQuormant", () => throw new InvalidOperationException("no"));
        // Kept for comparison: the journey may have changed all four by the time the scene fails,
        // and each has to be put back.
        var (scene, track, music, effects) = (Scenes.Active, Travel.CurrentMergeTrack, Sounds.Music, EffectsLevel());
        Travel.ToTrack(TrackId.QUORMANT);
        _host.Advance(8);
        Assert.Equal((scene, track), (Scenes.Active, Travel.CurrentMergeTrack));
        Assert.True(ScreenStack.IsHubUncovered);
        // Without this check, music that was missing both before and after would pass as restored.
        Assert.NotNull(music);
        Assert.Equal((music, effects), (Sounds.Music, EffectsLevel()));
        Assert.Single(_host.Errors);

        static float EffectsLevel() => SoundSystem.Instance!.MixerProject!.GetLevel(SoundSystem.MixerParamVolSfxGame);
    }
}
