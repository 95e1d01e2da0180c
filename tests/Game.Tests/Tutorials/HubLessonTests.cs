/*
 * Plays the lessons about the first golden ship and the first duel on a headless hub. Tests begin
 * with one lesson and play on to a certain moment. Several then disturb the game there, by a
 * restart, a change of track, a long drag or a cancelled duel, and check that the lesson can still
 * be learnt and that input does not stay blocked.
 */
using System.Numerics;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>The first golden ship and the first duel.</summary>
[Trait("Category", "Slow")]
public sealed class HubLessonTests : GuidedPlayerTest
{
    [Fact]
    public void The_first_golden_ship_stays_bright_until_it_has_fallen()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenLayerSpotlight.IsOn);
        var track = ScreenMainUI.Instance!.ExplainedTrack.Rect.GetScreenArea();
        var light = ScreenLayerSpotlight.Instance!.Light.GetScreenArea();
        // One unit is taken off the far corner, so a track that ends exactly on the edge of the
        // light passes whether or not Contains counts that edge.
        Assert.True(light.Contains(track.Min) && light.Contains(track.Max - Vector2.One));
        PlayUntil(static () => ScreenGoldenShipClaim.Instance!.IsShowing);
        Assert.False(ControllerGoldenShip.Instance!.IsInPlay);
    }

    [Fact]
    public void Who_quits_while_the_first_golden_ship_is_there_leaves_no_error_behind()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ControllerGoldenShip.Instance is { IsInPlay: true });
        Host.Restart();
        Host.AssertNoErrors();
    }

    [Fact]
    public void Who_changes_the_track_before_the_first_golden_ship_learns_about_it_later()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        SceneLoaderHelper.LoadTrackSceneMergeMode();
        // The old hub has to disappear first. Without this wait the next one could be met at once
        // by the hub that is about to be left.
        Assert.True(Host.AdvanceUntil(static () => !ScreenMainUI.Instance!.IsShowing));
        Assert.True(Host.AdvanceUntil(static () => ScreenHelper.HudOnTop && Lessons.Current is null));
        Assert.False(Lessons.HasCompleted(LessonId.GoldenShip));
        Learn([LessonId.GoldenShip]);
    }

    [Fact]
    public void The_laser_is_explained_once_the_player_has_let_go_of_a_ship()
    {
        BeginWith(LessonId.GoldenShip);
        PlayUntil(static () => ScreenMainUI.Instance!.GoldenShipWarning.IsShown);
        var wasHeld = new List<bool>();
        ScreenLayerSpotlight.Instance!.Showing += () => wasHeld.Add(Pointer.IsHeld);
        Host.Drag("Slot 1", onto: "Slot 2", seconds: 15);
        Learn([LessonId.GoldenShip]);
        // At least one light must have come, because the check for true alone would also pass on
        // an empty list.
        Assert.Contains(false, wasHeld);
        Assert.DoesNotContain(true, wasHeld);
    }

    [Fact]
    public void In_the_first_duel_the_player_fires_in_the_best_moment()
    {
        BeginWith(LessonId.Duel);
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        Learn([LessonId.Duel]);
        // Comparing the whole list also proves that the duel ended just once.
        Assert.Equal([QteButton.Accuracy.Perfect], shots);
    }

    [Fact]
    public void The_first_duel_leaves_a_golden_ship_to_the_player()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Lessons.Current == LessonId.Duel);
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(Host.AdvanceUntil(static () => ControllerGoldenShip.Instance is { IsInPlay: true }));
        Host.Advance(0.1);
        // With the golden ship in play, the waiting duel lesson must not take the input away for 5
        // seconds.
        Assert.False(Host.AdvanceUntil(static () => UIInputBlocker.IsInputBlocked, 5));
        Learn([LessonId.Duel]);
    }

    [Fact]
    public void Who_loses_the_first_duel_out_of_sight_gets_no_other_one()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => ScreenLayerSpotlight.Instance is { IsShowing: true, IsLeaving: false });
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        ControllerQte.Instance!.Cancel();
        Learn([LessonId.Duel]);
        // A duel that is played through with the lesson ends in Perfect, so a Perfect here would
        // mean that a second duel had come after the cancelled one.
        Assert.DoesNotContain(QteButton.Accuracy.Perfect, shots);
    }

    [Fact]
    public void Before_the_best_moment_of_the_first_duel_nothing_can_be_pressed()
    {
        BeginWith(LessonId.Duel);
        // The button is looked up before the duel runs, so inactive children have to be included.
        var button = ScreenMainUI.Instance!.GetInChildren<QteButton>(includeInactive: true)!;
        PlayUntil(() => button.IsRunning && ScreenLayerSpotlight.BrightPlace is not null);
        // Space is pressed until the best moment comes or the block is lifted. If a press counted
        // too early or the block ended too soon, the accuracy checked below would not be Perfect.
        // The loop relies on Press to move the game's time on.
        while (button.CurrentAccuracy != QteButton.Accuracy.Perfect && UIInputBlocker.IsInputBlocked)
            Host.Press(Key.Space);
        Assert.Equal(QteButton.Accuracy.Perfect, button.CurrentAccuracy);
        Host.Advance(1);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }
}
