/*
 * Checks when a lesson gets its turn on the hub, what may hold it back, and how long it stays away
 * after the player has turned from it. Tests name the coming lessons with BeginWith, then act as a
 * player and watch Lessons.Current and the sign that ScreenLayerDusk gives beforehand. Entries
 * added to HubMoments stand for other things that compete for the hub, and Clock.RealTime measures
 * the waits. The flag _isBannerDue links the tests with the banner that BeginBesideBanners
 * registers.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tutorials;

/// <summary>When a lesson comes, and what the player may do before that.</summary>
[Trait("Category", "Slow")]
public sealed class LessonTurnTests : TaughtGame
{
    /// <summary>
    /// Tests set it to ask for a banner, and the banner clears it when it comes.
    /// </summary>
    private bool _isBannerDue;

    [Fact]
    public void A_lesson_waits_for_a_pause_but_not_for_ever()
    {
        BeginWith(LessonId.PilotProfile);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        Touch(seconds: 8);
        Assert.Null(Lessons.Current);
        // One touch a second holds the lesson back for the first 8 seconds, but it must have begun
        // before 20 have passed.
        Touch(seconds: 12);
        Assert.Equal(LessonId.PilotProfile, Lessons.Current);

        void Touch(double seconds)
        {
            // Stops as soon as a lesson has begun, so that no further touch lands on the lesson
            // itself.
            for (double passed = 0; passed < seconds && Lessons.Current is null; passed += 1)
            {
                Host.TapAt(Platform.Rendering.Screen.SafeArea.Centre);
                Host.Advance(1);
            }
        }
    }

    [Fact]
    public void Who_buys_again_and_again_for_minutes_goes_on_buying_and_is_taught_afterwards()
    {
        // At 0.8 seconds a press, 240 purchases keep the player busy for at least 192 seconds,
        // more than three minutes.
        const int purchases = 240;
        BeginWith(LessonId.CardCollection);
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        Saved.Bool("SLNP_HSQBW2").InPreferences().Value = true;
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        MergeBoard.RequestDisableCrateGifts(true, this);
        Host.Advance(1);
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.QuickBuyWasPressed += () => bought++;
        for (int press = 0; press < purchases; press++)
        {
            // A purchase needs money and a free slot, so both are renewed before each press.
            // Otherwise the board would fill up and the buying would stop.
            MakeRoomAndMoney();
            Host.Press(GameKeys.Buy);
            Host.Advance(0.8);
            Assert.Null(Lessons.Current);
        }
        // Every press must have reached the button, which shows that nothing covered or blocked it
        // in all that time.
        Assert.Equal(purchases, bought);
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.CardCollection, 5));

        static void MakeRoomAndMoney()
        {
            Wallet.CoinsAdd(1e30, Wallet.CurrencySource.IDLE_INCOME);
            MergeBoard.Instance!.MergeSlots[0].ResetToEmpty();
        }
    }

    [Fact]
    public void No_sign_is_given_for_a_lesson_that_other_things_keep_back()
    {
        bool isOtherDue = true;
        BeginWith(LessonId.CardCollection);
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        // The action does nothing, so this moment stays due and keeps the lesson back until the
        // flag is cleared.
        HubMoments.Add(HubMoment.Achievement, () => isOtherDue, static () => { });
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        Assert.False(Host.AdvanceUntil(static () => ScreenLayerDusk.IsSignGiven, 20));
        isOtherDue = false;
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current == LessonId.CardCollection, 5));
    }

    [Fact]
    public void After_a_banner_has_cut_its_sign_short_a_lesson_soon_comes_all_the_same()
    {
        BeginBesideBanners();
        Assert.True(Host.AdvanceUntil(static () => ScreenLayerDusk.IsSignGiven));
        // The banner becomes due only after the sign has been given, so it falls between the sign
        // and the lesson.
        _isBannerDue = true;
        // The player goes on touching, with 2.5 seconds between touches, and the lesson has to
        // come within ten of them.
        for (int touch = 0; touch < 10 && Lessons.Current is null; touch++)
        {
            Host.TapAt(Platform.Rendering.Screen.SafeArea.Centre);
            Host.Advance(2.5);
        }
        Assert.Equal(LessonId.CardCollection, Lessons.Current);
    }

    [Fact]
    public void It_stays_light_for_who_presses_on_after_something_else_on_the_hub()
    {
        BeginBesideBanners();
        // For 10 seconds of pressing there is no sign, within the next 5 there is one, and as the
        // player presses on regardless, none follows for another 30. Each call continues where the
        // last one stopped, so their order matters.
        Assert.DoesNotContain(true, PressOn(seconds: 10));
        Assert.Contains(true, PressOn(seconds: 5));
        Assert.DoesNotContain(true, PressOn(seconds: 30));

        // Whether there was a sign after each press. Something else comes between them every few seconds.
        List<bool> PressOn(double seconds)
        {
            var signs = new List<bool>();
            for (double end = Clock.RealTime + seconds; Clock.RealTime < end; signs.Add(ScreenLayerDusk.IsSignGiven))
            {
                // A banner is due at presses 0, 8, 16 and so on, which is about every 3.2 seconds
                // at 0.4 seconds a press. On the other presses the flag is cleared, even if no
                // banner has used it.
                _isBannerDue = signs.Count % 8 == 0;
                Host.TapAt(new(360, 500));
                Host.Advance(0.4);
            }
            return signs;
        }
    }

    [Fact]
    public void Who_goes_elsewhere_at_the_sign_gets_there_and_is_taught_in_order_afterwards()
    {
        BeginWith(LessonId.RaceMenu, LessonId.CardCollection, LessonId.ShipSelection);
        Assert.True(Host.AdvanceUntil(static () => ScreenLayerDusk.Instance!.IsShowing));
        Host.Tap("Tab RACE_AREA");
        Host.Advance(5);
        // The tap at the sign wins: the race menu opens, and its own lesson does not begin there
        // although it is still to come.
        Assert.Equal((true, null), (ScreenRaceMenu.Instance!.IsShowing, Lessons.Current));
        Host.Press(Key.Back);
        // The order differs from the one given to BeginWith. The card collection comes first, and
        // the two lessons about the races follow each other.
        Learn(LessonId.CardCollection, LessonId.RaceMenu, LessonId.ShipSelection);
        // Only the last three entries are compared, as others may have been learnt before.
        Assert.Equal([LessonId.CardCollection, LessonId.RaceMenu, LessonId.ShipSelection], Learnt.TakeLast(3));
    }

    [Fact]
    public void Who_opens_another_page_in_the_moment_in_which_a_lesson_begins_is_taught_right_after_the_way_back()
    {
        BeginWith(LessonId.CardCollection);
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current is not null));
        Features.Open(Feature.PROFILE);
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current is null, 2));
        ScreenBase.GoToTopLevelMenu();
        // The limit of 10 seconds is far below the minute that follows a real refusal, so leaving
        // in the very first moment must not count as one.
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current is not null, 10));
    }

    [Fact]
    public void Who_wants_no_lesson_is_left_alone_for_one_two_and_then_four_minutes_and_for_one_again_after_learning_something()
    {
        BeginWith(LessonId.CardCollection, LessonId.Store);
        Assert.True(Host.AdvanceUntil(static () => Lessons.Current is not null));
        // Each refusal doubles the wait until it reaches four minutes, where it stays. ToArray
        // runs the four rounds here, before anything is learnt.
        Assert.Equal([1, 2, 4, 4], Enumerable.Range(0, 4).Select(_ => TurnBack()).ToArray());
        Learn(Lessons.Current!.Value);
        PlayUntil(static () => Lessons.Current is not null);
        // Learning one lesson has set the wait back, so refusing the next one costs a single
        // minute again.
        Assert.Equal(1, TurnBack());

        // Returns the minutes until the next lesson.
        double TurnBack()
        {
            // Two seconds into the lesson, leaving it counts as a refusal and not as a page opened
            // by chance as it began.
            Host.Advance(2);
            Features.Open(Feature.PROFILE);
            Assert.True(Host.AdvanceUntil(static () => Lessons.Current is null, 5));
            ScreenBase.GoToTopLevelMenu();
            double begin = Clock.RealTime;
            // The limit of 300 seconds leaves room for the longest wait of 240.
            Assert.True(Host.AdvanceUntil(static () => Lessons.Current is not null, 300));
            // Rounding to whole minutes takes in the few seconds until the lesson really starts:
            // 63 seconds give 1.05 and count as 1.
            return Math.Round((Clock.RealTime - begin) / 60);
        }
    }

    /// <summary>Two lessons lie on the way to the first race, and the second one begins when the first is over.</summary>
    [Fact]
    public void Who_turns_back_before_the_first_race_is_left_alone_for_a_minute_and_for_two_the_next_time()
    {
        BeginWith(LessonId.RaceMenu, LessonId.ShipSelection);
        Assert.InRange(TurnBack(), 55, 70);
        // No lesson was finished since the last refusal, so the wait has doubled from about 60 to
        // about 120 seconds.
        Assert.InRange(TurnBack(), 115, 130);

        // Returns the seconds until the next lesson.
        double TurnBack()
        {
            // The race menu lesson is learnt on the first way here, so it is the ship selection
            // that is refused both times.
            PlayUntil(static () => Lessons.Current == LessonId.ShipSelection && ScreenSelectShips.Instance!.IsShowing);
            Host.Advance(2);
            ScreenBase.GoToTopLevelMenu();
            Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
            double begin = Clock.RealTime;
            Assert.True(Host.AdvanceUntil(static () => Lessons.Current is not null, 300));
            return Clock.RealTime - begin;
        }
    }

    [Fact]
    public void A_new_rank_is_celebrated_before_the_player_leaves_the_hub()
    {
        BeginWith(LessonId.Championship);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
        PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel + 1);
        // The tab is pressed right after the rank has risen, before the hub had a frame to
        // celebrate it.
        ScreenLayerNavigationPanel.Instance!.OnTab(Feature.RACE_AREA);
        Assert.True(Host.AdvanceUntil(static () => ScreenLevelUp.Instance!.IsShowing, 2));
        Assert.True(Host.AdvanceUntil(static () => !ScreenLevelUp.Instance!.IsIntroSequenceRunning));
        Host.Press(Key.Back);
        // The press on the tab is not lost: once the celebration is closed, the race menu opens
        // without another touch.
        Assert.True(Host.AdvanceUntil(static () => ScreenRaceMenu.Instance!.IsShowing, 3));
    }

    [Fact]
    public void Who_wont_go_to_the_second_track_is_taught_other_things_meanwhile()
    {
        BeginWith(LessonId.NewTrack, LessonId.Printer);
        PlayUntil(static () => Features.ScreenOf(Feature.TRACK_SELECT) is { IsShowing: true, IsTweening: false });
        ScreenBase.GoToTopLevelMenu();
        // The refused lesson must end first, or the next wait would be met by that same lesson.
        PlayUntil(static () => Lessons.Current is null);
        PlayUntil(static () => Lessons.Current is not null);
        Assert.Equal(LessonId.Printer, Lessons.Current);
    }

    [Fact]
    public void A_new_ship_and_rank_hold_up_the_first_duel_only_for_a_moment()
    {
        BeginWith(LessonId.Duel);
        PlayUntil(static () => Lessons.Current == LessonId.Duel);
        // A ship to reveal and a new rank are both put in the way while the duel lesson is already
        // running.
        KnownShips.ShipToReveal = GameData.Instance.GetShipData(ItemId.SHIP_06);
        Promote(PilotProgress.PlayerLevel + 1);
        // Waits until both have been shown and the hub is free again. The duel lesson must still
        // be the current one then, neither dropped nor replaced.
        PlayUntil(static () => ScreenStack.IsHubUncovered && KnownShips.ShipToReveal is null && !PilotProgress.TryShowScreenLevelUp);
        Assert.Equal(LessonId.Duel, Lessons.Current);
    }

    [Fact]
    public void Before_the_first_duel_the_hub_shows_that_it_takes_no_touches()
    {
        BeginWith(LessonId.Duel);
        Assert.True(Host.AdvanceUntil(static () => ScreenMainUI.Instance!.IsGridHeld, 60));
        // Gives the panel one frame to take over the state of the grid.
        Host.Frame();
        var panel = ScreenLayerNavigationPanel.Instance!;
        Assert.False(panel.BuyShipButton.IsInteractable);
        // The button cannot be used now, but a tap on it must be answered with a notice instead of
        // silence.
        Host.TapAt(Platform.Interface.Elements.MiddleOf(panel.BuyShipButton.Rect));
        Host.Advance(0.1);
        Assert.True(panel.GridNews.Object.IsActive);
        Learn(LessonId.Duel);
        Assert.False(ScreenMainUI.Instance!.IsGridHeld);
    }

    /// <summary>Begins on the hub with one lesson to come, before which a banner comes whenever it is due.</summary>
    private void BeginBesideBanners()
    {
        BeginWith(LessonId.CardCollection);
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        // Running the banner only clears the flag, so setting it once brings one banner and then
        // leaves the way free for the lesson.
        HubMoments.Add(HubMoment.Achievement, () => _isBannerDue, () => _isBannerDue = false);
        Assert.True(Host.AdvanceUntil(static () => ScreenStack.IsHubUncovered));
    }
}
