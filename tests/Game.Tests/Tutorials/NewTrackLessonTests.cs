/*
 * Checks the lesson about the map of tracks: what is lit while the trainer explains, a popup that
 * gets in the way, and a player who reached the second track without guidance. The tests wait for
 * a certain board or screen state, step in, and then let Learn carry the lesson to its end.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class NewTrackLessonTests : TaughtGame
{
    [Fact]
    public void Only_a_spot_is_lit_while_the_trainer_explains_the_map()
    {
        BeginWith(LessonId.NewTrack);
        PlayUntil(static () => MergeBoard.Instance is { IsAGridLoaded: true, CurrentlyLoadedGrid: TrackId.QUORMANT });
        PlayUntil(static () => ScreenMergeTrackSelect.Instance!.IsShowing && ScreenCharacterPopup.Instance!.IsSpeaking);
        Host.Advance(1);
        Assert.True(ScreenLayerSpotlight.IsOn);
        // The height of a spot; the missing bright area below rules out that a larger region is
        // lit as well.
        Assert.Equal(110, ScreenLayerSpotlight.Instance!.Light.Height, tolerance: 0.1f);
        Assert.Null(ScreenLayerSpotlight.BrightArea);
        Learn(LessonId.NewTrack);
    }

    [Fact]
    public void A_popup_over_what_the_hand_would_show_can_be_closed_first()
    {
        BeginWith(LessonId.NewTrack);
        // The map must have stopped moving before the popup covers it.
        PlayUntil(static () => ScreenMergeTrackSelect.Instance is { IsShowing: true, IsTweening: false });
        ScreenMergeTrackSelect.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        Host.Advance(5);
        Host.Tap("Close");
        Learn(LessonId.NewTrack);
    }

    [Fact]
    public void Who_went_to_the_second_track_alone_plays_and_learns_on_and_hears_of_the_map_on_opening_it()
    {
        BeginWith(LessonId.NewTrack, LessonId.Career);
        SaveData.Set("MS_HVMT_QUORMANT", ValueKind.Bool, true);
        // Travels without opening the map, so its lesson is still unlearnt on arrival.
        Travel.ToTrack(TrackId.QUORMANT);
        PlayUntil(static () => Lessons.Current == LessonId.Career);
        Lessons.EndCurrent();

        // Crates show that play goes on at the new track after the career lesson has been ended.
        Assert.True(Host.AdvanceUntil(static () => MergeBoard.Instance!.AreThereCratesOnGrid, 20));
        Assert.True(Features.CountNews(Feature.TRACK_SELECT) > 0);

        Assert.True(Features.Open(Feature.TRACK_SELECT));
        Learn(LessonId.NewTrack);
        // The news counted above must go once the lesson has been learnt.
        Assert.Equal(0, Features.CountNews(Feature.TRACK_SELECT));
    }
}
