/*
 * Plays the lesson of the first duel and checks when input is blocked, which shot is fired and
 * what else may come in between. The tests bring the duel to a certain moment with PlayUntil, then
 * interfere through Host or the duel itself, and often finish with Learn to prove that the lesson
 * still comes to its end. Results of shots arrive through the static event QteButton.DuelEnded, so
 * a listener has to be added before the duel is over.
 */
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

[Trait("Category", "Slow")]
public sealed class DuelLessonTests : TaughtGame
{
    [Fact]
    public void In_the_first_duel_the_player_fires_in_the_best_moment()
    {
        BeginWith(LessonId.Duel);
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        Learn(LessonId.Duel);
        // Comparing the whole list also proves that just one duel has ended during the lesson; a
        // second shot would make it longer.
        Assert.Equal([QteButton.Accuracy.Perfect], shots);
    }

    [Fact]
    public void Who_presses_on_after_a_perfect_shot_sees_its_comic_too()
    {
        BeginWith(LessonId.Duel);
        bool isOver = false;
        QteButton.DuelEnded += _ => isOver = true;
        PlayUntil(() => isOver);
        // At most six touches, 0.4 seconds apart, are spent on getting to the comic, which is
        // about 2.4 seconds. The loop stops as soon as the comic shows, so that no further touch
        // can close it.
        for (int touch = 0; touch < 6 && ScreenComicPopup.Instance is { IsShowing: false }; touch++)
        {
            Host.TapAt(new(360, 500));
            Host.Advance(0.4);
        }
        Assert.True(ScreenComicPopup.Instance!.IsShowing);
    }

    [Fact]
    public void Before_the_best_moment_of_the_first_duel_nothing_can_be_pressed()
    {
        BeginWith(LessonId.Duel);
        var button = ScreenMainUI.Instance!.GetInChildren<QteButton>(includeInactive: true)!;
        PlayUntil(() => button.IsRunning && ScreenLayerSpotlight.BrightArea is not null);
        // The loop ends either at the perfect moment or when input is let through. If the block
        // were lifted too early, the accuracy asserted next would be another one.
        while (button.CurrentAccuracy != QteButton.Accuracy.Perfect && UIInputBlocker.IsInputBlocked)
            Host.Press(Key.Space);
        Assert.Equal(QteButton.Accuracy.Perfect, button.CurrentAccuracy);
        Host.Advance(1);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void The_first_duel_takes_the_grid_from_the_player_only_when_its_ships_have_met()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Duel.Instance is { IsActive: true });
        double secondsHeld = 0;
        while (ScreenCharacterPopup.Instance is { IsShowing: false })
        {
            // Time is taken from the clock around each short step and only added when input is
            // blocked at its end. The sum is therefore the time for which the grid was held, not
            // the length of the duel.
            double before = Clock.RealTime;
            Host.Advance(0.1);
            if (!UIInputBlocker.IsInputBlocked)
                continue;
            Assert.True(Duel.Instance!.IsAnnounced);
            secondsHeld += Clock.RealTime - before;
        }
        Assert.InRange(secondsHeld, 2, 4);
    }

    [Fact]
    public void The_first_duel_leaves_a_golden_ship_to_the_player()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Lessons.Current == LessonId.Duel);
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(Host.AdvanceUntil(static () => GoldenShip.Instance is { IsInPlay: true }));
        Host.Advance(0.1);
        // Five seconds with the golden ship in play must pass without a block. Learn then shows
        // that the lesson was only put off.
        Assert.False(Host.AdvanceUntil(static () => UIInputBlocker.IsInputBlocked, 5));
        Learn(LessonId.Duel);
    }

    [Fact]
    public void A_new_rank_is_celebrated_before_a_duel_that_nobody_knows_of()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Duel.Instance is { IsActive: true });
        Promote(PilotProgress.PlayerLevel + 1);
        Assert.True(Host.AdvanceUntil(static () => ScreenLevelUp.Instance!.IsShowing, 3));
        Learn(LessonId.Duel);
    }

    [Fact]
    public void Who_loses_the_first_duel_out_of_sight_gets_no_other_one()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => ScreenLayerSpotlight.Instance is { IsShowing: true, IsLeaving: false });
        // The listener is added before Cancel so that the cancelled duel is recorded as well.
        // Somebody who does what is shown fires a perfect shot, as the first test proves, so a
        // perfect shot in this list would betray a second duel.
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        Duel.Instance!.Cancel();
        Learn(LessonId.Duel);
        Assert.DoesNotContain(QteButton.Accuracy.Perfect, shots);
    }
}
