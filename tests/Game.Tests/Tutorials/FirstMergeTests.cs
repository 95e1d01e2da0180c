/*
 * Plays the very first minutes of the game, from the question about consent through the comic to
 * the first merge, with players who obey, hurry, try anything or kill the game. Start brings the
 * game to the hub, and DoWhatIsShown is the obedient player that most tests repeat until
 * Welcome.IsPlayerNew turns false. AssertFreeAfterLastLine then proves that nothing of the lesson
 * is left on the screen. Progress is held in static state and in the saved data, so tests which
 * need another beginning change it before they call Start. Kill replaces the host and carries on
 * with a copy of the data.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class FirstMergeTests : IDisposable
{
    /// <summary>
    /// DoWhatIsShown waits this long before each action, so it also sets the pace for the time
    /// limits in the tests.
    /// </summary>
    private const double SecondsToRead = 1.5;

    /// <summary>
    /// The copied data of killed games, one folder for each call of Kill, kept until Dispose
    /// deletes them.
    /// </summary>
    private readonly List<string> _folders = [];
    /// <summary>
    /// Kill puts a new host here, so the field has to be read afresh and never kept in a local
    /// variable across a kill.
    /// </summary>
    private HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        // The host goes first, because after a kill it runs on one of the folders that are deleted
        // next.
        CloseGame();
        _folders.ForEach(static folder => Directory.Delete(folder, recursive: true));
    }

    [Fact]
    public void Who_does_what_is_shown_has_merged_within_half_a_minute()
    {
        Start();
        double start = Clock.RealTime;
        PlayUntilMerged(within: 30);
        // The lower limit catches a lesson that rushes through or skips its steps.
        Assert.True(Clock.RealTime - start > 10);
        AssertFreeAfterLastLine();
    }

    [Fact]
    public void The_trainer_stays_until_both_ships_have_become_one()
    {
        Start();
        bool hasStayed = false;
        // The trainer is looked at in the very moment of the merge, as she may be gone when
        // PlayUntilMerged returns. Without a merge the value stays false and the test fails.
        MergeSlot.Merged += _ => hasStayed = ScreenCharacterPopup.Instance is { IsSpeaking: true };
        PlayUntilMerged(within: 30);
        Assert.True(hasStayed);
    }

    [Fact]
    public void The_trainer_also_stays_while_the_player_puts_a_ship_elsewhere()
    {
        BuyTwoShips();
        StartAtMerge();
        _host.Drag("Slot 1", onto: "Slot 3");
        // Slots are named from 1 but indexed from 0, so "Slot 3" is index 2.
        Assert.Equal(ItemId.SHIP_01, MergeBoard.Instance!.MergeSlots[2].MergeableObject!.ItemId);
        Assert.False(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is not { IsSpeaking: true }, 3));
        PlayUntilMerged(within: 10);
        AssertFreeAfterLastLine();
    }

    /// <param name="firstShip">The first slot with a ship. Those before it are empty.</param>
    [Theory]
    [InlineData("Slot 1")]
    [InlineData("Slot 2")]
    public void Ships_can_be_merged_by_keys_and_the_hand_makes_way(string firstShip)
    {
        BuyTwoShips();
        StartAtMerge();
        // Moving the first ship away leaves the pair in slots 2 and 3, so the keys have to start
        // at the second slot.
        if (firstShip == "Slot 2")
            _host.Drag("Slot 1", onto: "Slot 3");
        _host.Advance(1);
        _host.Press(Key.Confirm);
        Assert.Equal(firstShip, MergeBoard.Instance!.DraggedSlot?.Name);
        // While a ship is held by keys, the hand is still there but wholly transparent.
        Assert.Equal(0, ScreenLayerTutorialHand.Instance!.Mirror.Get<FadeGroup>()!.Alpha);
        // One step to the right leads from the first ship to its twin in both cases, from slot 1
        // to 2 or from slot 2 to 3.
        _host.Press(Key.Right);
        _host.Press(Key.Confirm);
        Assert.True(_host.AdvanceUntil(static () => !Welcome.IsPlayerNew, 3));
        AssertFreeAfterLastLine();
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.7)]
    public void Who_presses_enter_too_often_does_not_take_the_new_ship_up_again(double secondsBetween)
    {
        BuyTwoShips();
        StartAtMerge();
        _host.Advance(1);
        _host.Press(Key.Confirm);
        _host.Press(Key.Right);
        _host.Press(Key.Confirm);
        // The player keeps pressing until the reveal covers the grid, and after each press no ship
        // may be held. The two intervals make the presses fall into different moments of the
        // merge.
        while (ScreenShipReveal.Instance is not { IsShowing: true })
        {
            _host.Advance(secondsBetween);
            _host.Press(Key.Confirm);
            Assert.False(MergeBoard.Instance!.Dragging);
        }
        AssertFreeAfterLastLine();
    }

    [Fact]
    public void Enter_shows_that_it_refuses_the_first_question_and_the_hub_waits_behind_the_comic()
    {
        // The scene is loaded directly, because Start would answer the question with "Agree".
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }));
        _host.Advance(0.5);
        _host.Press(Key.Confirm);
        // The first press only makes the focus visible on "Refuse"; the second one presses it. So
        // nobody refuses without having seen what Enter does.
        Assert.Equal(("Refuse", true), (Focus.Current!.Name, Focus.IsShown));
        _host.Press(Key.Confirm);
        Assert.True(_host.AdvanceUntil(static () => ScreenComicPopup.Instance is { IsShowing: true }));
        Assert.False(DataConsent.HasGivenConsent);
        while (ScreenComicPopup.Instance!.IsShowing)
        {
            _host.Press(Key.Back);
            _host.Frame();
            // Checked in each frame while the player tries to get past the comic, so that even a
            // short flash of the loading screen is noticed.
            Assert.False(ScreenLoadingGeneric.Instance!.IsShowing);
        }
        Assert.True(IsOnHub());
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(1.2)]
    public void Nobody_buys_before_being_told_to(double secondsOnHub)
    {
        Start();
        _host.Advance(secondsOnHub);
        for (int i = 0; i < 2; i++)
            _host.TapAt(_host.MiddleOf("Quick buy"));
        // Two taps on the button came before the trainer asked for them and must have bought
        // nothing.
        Assert.False(MergeBoard.Instance!.AreThereCratesOnGrid);
        PlayUntilMerged(within: 35);
        AssertFreeAfterLastLine();
    }

    [Fact]
    public void The_game_can_be_closed_while_a_button_is_shown()
    {
        Start();
        // The game has to be closed while the hand is up, so the test plays only until it appears
        // and leaves the lesson unfinished.
        while (ScreenLayerTutorialHand.Instance is not { IsShowing: true })
            DoWhatIsShown();
        _host.Quit();
        _host.AssertNoErrors();
    }

    [Theory]
    [InlineData("Quick buy")]
    [InlineData("Settings")]
    public void Between_two_lines_nothing_can_be_touched(string element)
    {
        Start();
        HearOutWhatShipsEarn();
        _host.TapAt(_host.MiddleOf(element));
        _host.Advance(0.5);
        // An uncovered hub means that the settings stayed closed, and a grid without crates that
        // nothing was bought. Both are checked whichever button was tapped.
        Assert.True(ScreenStack.IsHubUncovered);
        Assert.False(MergeBoard.Instance!.AreThereCratesOnGrid);
        PlayUntilMerged(within: 20);
    }

    [Fact]
    public void What_the_first_ship_earns_overnight_waits_until_it_is_merged()
    {
        Start();
        HearOutWhatShipsEarn();
        _host.Restart(TimeSpan.FromHours(9));
        Start();
        PlayUntilMerged(within: 30);
        // The earnings may only appear some steps after the merge. Twelve steps of at least 1.5
        // seconds give them 18 seconds or more.
        for (int i = 0; i < 12 && !ScreenOfflineEarnings.Instance!.IsShowing; i++)
            DoWhatIsShown();
        Assert.True(ScreenOfflineEarnings.Instance!.IsShowing);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(9)]
    public void Whoever_kills_the_game_again_and_again_gets_on(double secondsOnHub)
    {
        Start();
        // Each run must save enough for the next to get further, and 15 runs are the limit. With 4
        // seconds on the hub, a run has time for about three steps, since each takes at least 1.5
        // seconds.
        for (int runs = 0; Welcome.IsPlayerNew; runs++)
        {
            Assert.True(runs < 15);
            double end = Clock.RealTime + secondsOnHub;
            while (Welcome.IsPlayerNew && Clock.RealTime < end)
                DoWhatIsShown();
            // The game is also killed after the run in which the merge succeeds, so the last start
            // shows whether the trainer stays away for good.
            Kill();
            Start();
        }
        _host.Advance(4);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
    }

    [Theory]
    [InlineData("")]
    [InlineData("1")]
    [InlineData("1 1")]
    [InlineData("1 1 1 1")]
    public void The_first_lesson_begins_with_whatever_lies_on_the_grid(string ships)
    {
        Guidance.Begin();
        // Each number stands for a ship, counted from SHIP_01, so "1 1" puts two of the first kind
        // on the grid. The empty string gives no entries and leaves the grid empty.
        foreach (string number in ships.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01 + int.Parse(number) - 1);
        DataConsent.GiveConsent();
        Start();
        // The purse is emptied after the start, so the lesson has to reach the merge without any
        // coins of the player.
        Wallet.CoinsRemove(Wallet.Coins, Wallet.CurrencySpendReason.QUICK_BUY_SHIP);
        PlayUntilMerged(within: 30);
        AssertFreeAfterLastLine();
    }

    [Fact]
    public void Who_merges_before_she_speaks_is_not_asked_for_another_ship()
    {
        BuyTwoShips();
        Scenes.Load(StartUpScenes.First);
        // The drag begins as soon as the slot can be reached and takes two seconds, so it is under
        // way before the trainer would come.
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("Slot 1") is { } slot && Elements.CanReach(slot)));
        _host.Drag("Slot 1", onto: "Slot 2", seconds: 2);
        Assert.True(Welcome.IsPlayerNew);
        // She must not show up in any frame between the merge and the moment when the new ship can
        // be launched.
        while (ScreenShipReveal.Instance is not { CanLaunch: true })
        {
            Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
            _host.Frame();
        }
        AssertFreeAfterLastLine();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_tries_everything_else_first_is_not_stuck(int seed)
    {
        var random = new Random(seed);
        Start();
        double end = Clock.RealTime + 150;
        while (Welcome.IsPlayerNew)
        {
            // The limit of 150 seconds covers the whole run. One step of what is shown after six
            // random acts has to be enough to get on.
            Assert.True(Clock.RealTime < end, "Stuck");
            for (int i = 0; i < 6; i++)
                TryAnything(random);
            DoWhatIsShown();
        }
        AssertFreeAfterLastLine();
    }

    [Fact]
    public void Who_needs_no_lessons_can_see_it_from_any_stage()
    {
        _host.StartOnHub();
        // This player starts on the hub without the first run, and the lesson is entered at a
        // later stage. Its line and the hand have to fit that stage.
        Welcome.Begin(Welcome.Stage.QuickBuy2);
        Assert.True(_host.AdvanceUntil(static () => ScreenLayerTutorialHand.Instance is { IsShowing: true }, 10));
        Assert.Equal(
            LocalisedTexts.Instance.GetString("FTUE05_SPEECH06"),
            ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text
        );
        int merges = 0;
        // The merge itself ends the loop here, where the other tests ask whether the player is
        // still new.
        MergeSlot.Merged += _ => merges++;
        for (int steps = 0; merges == 0; steps++)
        {
            Assert.True(steps < 20);
            DoWhatIsShown();
        }
        AssertFreeAfterLastLine();
    }

    /// <summary>The player has already done all but the merge.</summary>
    private static void BuyTwoShips()
    {
        Guidance.Begin();
        // With this stage completed, only the merge is left. The two equal ships below are the
        // pair that it needs, and consent is given so that the question doesn't have to be
        // answered. All of this must be done before the game is started.
        Welcome.HighestCompletedStage = Welcome.Stage.QuickBuy2;
        MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01);
        MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_01);
        DataConsent.GiveConsent();
    }

    private void StartAtMerge()
    {
        Start();
        // The hand has to come within five seconds, after which the player takes the usual time to
        // read.
        Assert.True(_host.AdvanceUntil(static () => ScreenLayerTutorialHand.Instance is { IsShowing: true }, 5));
        _host.Advance(SecondsToRead);
    }

    /// <summary>Waits until the first ship flies and the trainer has spoken of it.</summary>
    private void HearOutWhatShipsEarn()
    {
        // Stages are compared by their order, so this works only as long as their values rise in
        // the order in which they are played.
        while (Welcome.HighestCompletedStage < Welcome.Stage.QuickBuy1)
            DoWhatIsShown();
        Assert.True(_host.AdvanceUntil(static () => Elements.Find("Ground") is { } ground && Elements.CanReach(ground)));
        _host.Advance(SecondsToRead);
        // The tap sends the trainer's line away, and half a second later the test stands in the
        // gap before the next one.
        _host.Tap("Ground");
        _host.Advance(0.5);
    }

    private void TryAnything(Random random)
    {
        // Both places are drawn even if the act needs none, so a call always takes five numbers
        // from the generator.
        var (from, to) = (AnyPlace(random), AnyPlace(random));
        // Of the eight equally likely values, 0 goes back, 1 puts the game away for an hour, 2 to
        // 4 drag and 5 to 7 tap.
        switch (random.Next(8))
        {
            case 0:
                _host.Press(Key.Back);
                break;
            case 1:
                _host.PutAway(TimeSpan.FromHours(1));
                break;
            case < 5:
                _host.DragFromTo(from, to);
                break;
            default:
                _host.TapAt(from);
                break;
        }
    }

    /// <summary>
    /// The upper bounds are exclusive, so the place lies on the screen, from 0 to its width or
    /// height less one.
    /// </summary>
    private static Vector2 AnyPlace(Random random) => new(random.Next(Screen.Width), random.Next(Screen.Height));

    private void Start()
    {
        Scenes.Load(StartUpScenes.First);
        // Either the question about consent appears, or the game is already loading because it was
        // answered before. The answer is given only in the first case.
        Assert.True(
            _host.AdvanceUntil(static () =>
                ScreenLoadingGeneric.Instance || ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr }
            )
        );
        _host.Advance(0.5);
        if (ScreenSplash.Instance)
            _host.Tap("Agree");
        ReadComic();
    }

    private void ReadComic()
    {
        for (int taps = 0; !IsOnHub(); taps++)
        {
            // Ten rounds are the limit, so a comic that can't be left fails the test and doesn't
            // hang it.
            Assert.True(taps < 10);
            if (ScreenComicPopup.Instance is { IsShowing: true })
                _host.TapAt(Screen.SafeArea.Centre);
            // The result is ignored on purpose: if the hub hasn't come within two seconds, the
            // next round taps again. If it is there from the start, nothing is tapped.
            _host.AdvanceUntil(IsOnHub, 2);
        }
    }

    /// <summary>
    /// The comic has to exist and be hidden; as long as its instance is null, this is false.
    /// </summary>
    private static bool IsOnHub() => ScreenMainUI.Instance is { IsShowing: true } && ScreenComicPopup.Instance is { IsShowing: false };

    private void Kill()
    {
        _host.Frame();
        // The data is copied while the game still runs, so whatever it would write on closing
        // properly is missing from the copy, as after a real kill. The next host begins with that
        // copy.
        string folder = KilledGame.CopyDataOf(_host);
        _folders.Add(folder);
        CloseGame();
        _host = new HeadlessHost(GameContent.Register, folder);
    }

    private void CloseGame()
    {
        // Errors are checked before each host goes, so one that happened in a killed run fails the
        // test too.
        _host.AssertNoErrors();
        _host.Dispose();
    }

    private void PlayUntilMerged(double within)
    {
        double end = Clock.RealTime + within;
        while (Welcome.IsPlayerNew)
        {
            DoWhatIsShown();
            // The limit is checked after the step, so a merge that comes too late fails as well.
            // The message names the last completed stage, which tells where the player got stuck.
            Assert.True(Clock.RealTime < end, $"{Welcome.HighestCompletedStage}");
        }
    }

    /// <summary>Does what the hand shows, and nothing else.</summary>
    private void DoWhatIsShown()
    {
        _host.Advance(SecondsToRead);
        // The hand goes before the trainer, since both may be shown at once and then the hand
        // tells what to do. One that is already leaving is no longer followed.
        if (ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false })
        {
            // Only a list of exactly two ships is taken as the pair to merge. With any other
            // result the hand is taken to point at the button for buying.
            if (MergeBoard.Instance!.FindDuplicates(notMax: true) is [var one, var other])
                _host.Drag(one.Name, onto: other.Name);
            else
                _host.Tap("Quick buy");
        }
        else if (ScreenCharacterPopup.Instance!.IsShowing)
            _host.Tap("Ground");
        else if (ScreenShipReveal.Instance is { IsShowing: true, CanLaunch: true })
            _host.Tap("Launch/Button");
    }

    private void AssertFreeAfterLastLine()
    {
        // Twelve more steps, at least 18 seconds, hear out the last lines and launch the new ship
        // before the screen has to be free.
        for (int i = 0; i < 12; i++)
            DoWhatIsShown();
        Assert.False(UIInputBlocker.IsInputBlocked);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
        Assert.False(ScreenLayerSpotlight.Instance!.IsShowing);
        // The stage must be exactly Merge: an earlier one would mean that the lesson comes back at
        // the next start.
        Assert.Equal(Welcome.Stage.Merge, Welcome.HighestCompletedStage);
    }
}
