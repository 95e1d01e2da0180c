using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Tutorials.FeatureLessons;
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
        Assert.Equal([QteButton.Accuracy.Perfect], shots);
    }

    [Fact]
    public void Before_the_best_moment_of_the_first_duel_nothing_can_be_pressed()
    {
        BeginWith(LessonId.Duel);
        var button = ScreenMainUI.Instance!.GetInChildren<QteButton>(includeInactive: true)!;
        PlayUntil(() => button.IsRunning && ScreenLayerSpotlight.BrightArea is not null);
        while (button.CurrentAccuracy != QteButton.Accuracy.Perfect && UIInputBlocker.IsInputBlocked)
            Host.Press(Key.Space);
        Assert.Equal(QteButton.Accuracy.Perfect, button.CurrentAccuracy);
        Host.Advance(1);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void While_the_first_duels_ships_approach_each_other_a_warning_tells_why_nothing_can_be_pressed()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Duel.Instance is { IsActive: true });
        while (!Duel.Instance!.IsAnnounced)
        {
            Assert.Equal((true, true), (UIInputBlocker.IsInputBlocked, ScreenMainUI.Instance!.DuelWarning.IsShown));
            Host.Advance(0.5);
        }
    }

    [Fact]
    public void Between_the_first_duels_warning_and_the_players_turn_is_no_idle_wait()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Duel.Instance is { IsActive: true });
        double warned = Clock.RealTime;
        while (!Duel.Instance!.IsReadyForInput)
        {
            if (ScreenMainUI.Instance!.DuelWarning.IsShown)
                warned = Clock.RealTime;
            Assert.InRange(Clock.RealTime - warned, 0, 1);
            Host.Frame();
        }
    }

    [Fact]
    public void The_first_duels_warning_is_over_when_the_trainer_speaks()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => ScreenCharacterPopup.Instance is { IsShowing: true } && Duel.Instance!.IsReadyForInput);
        Host.Advance(3);
        Assert.False(ScreenMainUI.Instance!.IsWarningShown);
    }

    [Fact]
    public void The_first_duel_leaves_a_golden_ship_to_the_player()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Lessons.Current == LessonId.Duel);
        ScreenMainUI.Instance!.CallGoldenShip(withWarning: false);
        Assert.True(Host.AdvanceUntil(static () => GoldenShip.Instance is { IsInPlay: true }));
        Host.Advance(0.1);
        Assert.False(Host.AdvanceUntil(static () => UIInputBlocker.IsInputBlocked, 5));
        Learn(LessonId.Duel);
    }

    [Fact]
    public void Who_loses_the_first_duel_out_of_sight_gets_no_other_one()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => ScreenLayerSpotlight.Instance is { IsShowing: true, IsLeaving: false });
        var shots = new List<QteButton.Accuracy?>();
        QteButton.DuelEnded += shots.Add;
        Duel.Instance!.Cancel();
        Learn(LessonId.Duel);
        Assert.DoesNotContain(QteButton.Accuracy.Perfect, shots);
    }
}
