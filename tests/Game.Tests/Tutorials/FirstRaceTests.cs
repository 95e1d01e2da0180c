/*
 * Plays the lesson of the first race from start to finish on a headless host, with an
 * ObedientPlayer that acts step by step. Tests open with OpenRaces, which prepares a player whose
 * earlier lessons are done and starts the hub, and then let the player act until the race reaches
 * the moment of interest. From there they press keys, tap or just let time pass. Progress is read
 * from static state, chiefly RaceSession.Round, Lessons.Current and the Instance of the screens,
 * so OpenRaces has to run before anything is read or pressed.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Hud;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class FirstRaceTests : IDisposable
{
    private const int FirstRankWithRaces = 6;

    /// <summary>The lessons before the first race, without the last two, which lead into it.</summary>
    private static readonly LessonId[] LessonsBefore = FirstSittingTests.LessonsBeforeFirstRace[..^2];

    /// <summary>
    /// Limits the calls of ObedientPlayer.Act, not the seconds played. A loop that reaches it ends
    /// without a word, so the code after it has to notice that the awaited state never came.
    /// </summary>
    private const int MostSteps = 20_000;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so a case gets its own host and
    /// Dispose ends it.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(11)]
    [InlineData(4)]
    [InlineData(6)]
    public void Who_does_what_is_shown_is_fired_at_and_comes_home(int seed)
    {
        // The seed is the only thing that differs between the cases, so the claims about the first
        // shot and the weapon's button have to hold for three different runs of chance.
        OpenRaces(seed);
        RoundResult? result = null;
        RaceSession.RoundFinished += finished => result = finished;
        // Zero stands for "no shot yet". The handler keeps the progress at which an opponent first
        // fired: after shots at 0.3 and 0.5 it still holds 0.3, and the player's own shots leave
        // it alone.
        float shot = 0;
        WeaponBase.Fired += ship => shot = !ship.IsPlayer && shot == 0 ? ship.Fight.Progress : shot;

        var player = new ObedientPlayer(_host);
        bool isInTheWay = false;
        for (int step = 0; step < MostSteps && result is null; step++)
        {
            player.Act();
            // Once true, this stays true. A PerfectStartButton that is missing counts like one
            // that is visible, since only a button found in the Hidden state makes the last
            // condition false.
            isInTheWay |=
                ScreenRace.Instance is { IsShowing: true } race
                && race.GetInChildren<WeaponControl>() is { CanFire: true }
                && race.GetInChildren<PerfectStartButton>() is not { Current: PerfectStartButton.State.Hidden };
        }

        // A null result means that the steps ran out before the round was finished.
        Assert.NotNull(result);
        Assert.False(isInTheWay, "The weapon's button came while the player was still shown the launch");
        // If no opponent fires, the value is still 0 and falls below the range, so this also
        // proves that there was a shot. The upper end rules out a first shot just before the
        // finish.
        Assert.InRange(shot, 0.05f, 0.95f);
    }

    /// <summary>The trainer first tells how to start. After that the race begins even if the player does nothing.</summary>
    [Fact]
    public void The_count_stands_still_only_while_the_trainer_speaks()
    {
        OpenRaces(seed: 11);
        var player = new ObedientPlayer(_host);
        for (int step = 0; step < MostSteps && RaceSession.Round is not { DoWaitOnCountdown: true }; step++)
            player.Act();
        // The player does not act from here on. What happens next comes from the one tap below and
        // from time passing.
        var round = RaceSession.Round!;
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsShowing: true, IsTweening: false }, 30));
        // Ten seconds go by with the trainer on screen. SecondsToStart must still be null after
        // them, which shows that the count is held and not merely slow.
        _host.Advance(10);
        var example = ScreenRace.Instance!.LaunchExample.Object;
        Assert.Equal((null, true), (round.SecondsToStart, example.IsActive));
        _host.TapAt(Screen.SafeArea.Centre);
        // The tap sends the trainer away and the count runs out by itself. When racing begins the
        // player has not launched yet, and the launch must follow within five seconds without any
        // input.
        Assert.True(_host.AdvanceUntil(() => round.State == Round.RoundState.Racing, 10));
        Assert.Equal((false, false), (round.PlayerLaunched, example.IsActive));
        Assert.True(_host.AdvanceUntil(() => round.PlayerLaunched, 5));
    }

    /// <summary>
    /// Both keys must close the trainer's popup, but only Space may cost a shot.
    /// </summary>
    [Theory]
    [InlineData(Key.Confirm, 0)]
    [InlineData(Key.Space, 1)]
    public void While_the_trainer_explains_the_weapon_one_key_leads_on_and_the_other_fires(Key key, int shots)
    {
        OpenRaces(seed: 11);
        var player = new ObedientPlayer(_host);
        for (int step = 0; step < MostSteps && !IsWeaponExplained(); step++)
            player.Act();
        // The popup has to be fully in place before the key is pressed, or the case would test a
        // key pressed during its movement.
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsShowing: true, IsTweening: false }, 5));
        _host.Advance(1);
        var weapon = (WeaponBase)RaceSession.Round!.PlayerShip!.Weapon!;
        // Shots are counted as a difference: with 3 left before the key and 2 after it, one was
        // fired.
        int before = weapon.ShotsLeft;
        _host.Press(key);
        _host.Advance(1);
        Assert.Equal((false, shots), (ScreenCharacterPopup.Instance!.IsShowing, before - weapon.ShotsLeft));

        // The trainer speaks at other moments of the race too, so the weapon must also be ready to
        // fire for this to be its explanation.
        static bool IsWeaponExplained() =>
            ScreenCharacterPopup.Instance is { IsShowing: true }
            && ScreenRace.Instance is { IsShowing: true } race
            && race.GetInChildren<WeaponControl>() is { CanFire: true };
    }

    [Fact]
    public void Who_leaves_the_race_before_the_launch_is_shown_it_in_the_next_one()
    {
        OpenRaces(seed: 11);
        var player = new ObedientPlayer(_host);
        // Three rounds of leaving show that the lesson can be broken off again and again, and not
        // just once.
        for (int race = 0; race < 3; race++)
        {
            for (int step = 0; step < MostSteps && RaceSession.Round is not { DoWaitOnCountdown: true }; step++)
                player.Act();
            // Back should reach the race itself, so the test waits until that screen has stopped
            // moving and nothing lies in front of it.
            Assert.True(
                _host.AdvanceUntil(static () =>
                    ScreenRace.Instance is { IsShowing: true, IsTweening: false } race && ScreenStack.Instance.IsInFront(race)
                )
            );
            _host.Press(Key.Back);
            _host.Advance(8);
            _host.Tap("ScreenMessagePopup/Popup/Buttons/Yes");
            Assert.True(_host.AdvanceUntil(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false }));
            _host.Advance(2);
            // No lesson may be left running and the trainer must be gone. The lesson must also not
            // count as completed, since that is what lets the next pass meet the held countdown
            // again.
            Assert.Equal((null, false), (Lessons.Current, ScreenCharacterPopup.Instance!.IsShowing));
            Assert.False(Lessons.HasCompleted(LessonId.FirstRace));
        }
        _host.AssertNoErrors();
    }

    [Fact]
    public void Who_gives_the_race_up_after_the_launch_is_led_home()
    {
        OpenRaces(seed: 12);
        var player = new ObedientPlayer(_host);
        for (int step = 0; step < MostSteps && RaceSession.Round is not { PlayerLaunched: true }; step++)
            player.Act();
        // Makes sure that the loop ended with the launch and not because the steps ran out.
        Assert.True(RaceSession.Round is { PlayerLaunched: true });
        _host.Press(Key.Back);
        _host.Advance(1);
        _host.Tap("ScreenMessagePopup/Popup/Buttons/Yes");
        Assert.True(_host.AdvanceUntil(static () => ScreenRaceMenu.Instance is { IsShowing: true, IsTweening: false }));
        // After the launch, giving up does not break the lesson off: the hand must appear in the
        // race menu within five seconds, and following it must bring the lesson to its end.
        Assert.True(_host.AdvanceUntil(static () => ScreenLayerTutorialHand.Instance is { IsShowing: true }, 5));
        for (int step = 0; step < MostSteps && Lessons.Current == LessonId.FirstRace; step++)
            player.Act();
        Assert.NotEqual(LessonId.FirstRace, Lessons.Current);
        _host.AssertNoErrors();
    }

    /// <summary>The lesson's race brings no card, which nobody may take for a change who knows them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_who_has_never_picked_a_card_is_told_that_winners_do(bool hasPicked)
    {
        OpenRaces(seed: 12);
        // Set after OpenRaces, because that creates the player this flag belongs to.
        RewardPicks.HasTakenPromised = hasPicked;
        var player = new ObedientPlayer(_host);
        bool isTold = false;
        // Both conditions are needed: the lesson must be marked as completed and no lesson may
        // still be running, so that nothing said on the way home is missed.
        for (int step = 0; step < MostSteps && !(Lessons.HasCompleted(LessonId.FirstRace) && Lessons.Current is null); step++)
        {
            player.Act();
            // The trainer may speak for only a few steps, so one step in which he speaks over the
            // results is remembered to the end.
            isTold |= ScreenRaceResults.Instance is { IsShowing: true } && ScreenCharacterPopup.Instance is { IsSpeaking: true };
        }
        Assert.Equal(!hasPicked, isTold);
    }

    /// <summary>
    /// The pauses shift the presses against the movements of the screens. In the 30 seconds
    /// allowed, a pause of 1.1 gives at most 28 presses and one of 0.3 about a hundred.
    /// </summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(0.7)]
    [InlineData(1.1)]
    public void After_the_race_the_confirm_key_leads_home_however_early_it_is_pressed(double pause)
    {
        OpenRaces(seed: 12);
        var player = new ObedientPlayer(_host);
        for (int step = 0; step < MostSteps && RaceSession.Round is not { PlayerLaunched: true }; step++)
            player.Act();
        _host.Press(Key.Back);
        _host.Advance(1);
        _host.Press(Key.Left);
        _host.Tap("ScreenMessagePopup/Popup/Buttons/Yes");
        // IsTweening is left out on purpose here, so the first Confirm can fall while the menu is
        // still moving in.
        Assert.True(_host.AdvanceUntil(static () => ScreenRaceMenu.Instance is { IsShowing: true }));
        for (double seconds = 0; Lessons.Current == LessonId.FirstRace && seconds < 30; seconds += pause)
        {
            _host.Press(Key.Confirm);
            _host.Advance(pause);
        }
        _host.Advance(2);
        Assert.True(ScreenStack.IsHubUncovered);
    }

    /// <summary>
    /// The order matters. The player, the completed lessons and the configuration must be there
    /// before the hub starts, and the level is raised only once it runs. LessonsBefore leaves
    /// RaceMenu and ShipSelection open, so the player is led through these two to the race. The
    /// seed comes last, so random numbers drawn during the start do not shift those of the race.
    /// </summary>
    private void OpenRaces(int seed)
    {
        (SamplePlayer.Newcomer with { BestShip = ItemId.SHIP_05, Coins = 500 }).Create();
        Guidance.Begin();
        Welcome.HighestCompletedStage = Welcome.Stage.Merge;
        Array.ForEach(LessonsBefore, Lessons.MarkAsCompleted);
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        _host.StartOnHub();
        PilotProgress.SetPlayerLevel(FirstRankWithRaces);
        SharedRandom.Seed(seed);
    }
}
