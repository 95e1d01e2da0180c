/*
 * Drives the hub through daily gifts, achievement banners, cards, daily goals and the career road,
 * and checks what the player sees and receives. The constructor creates a sample racer and starts
 * the hub for each test, and Dispose fails the test if an error was logged. Progress is mostly
 * made by PlayerDeeds.Count instead of real play, after which WaitFor advances the game until a
 * screen or drawer has reached the wanted state. Popups are usually waited for until they are
 * showing and no longer tweening, and only then tapped.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using static Quennarvolt.Game.Merge.Money.Wallet;

namespace Quennarvolt.Game.Tests.Hub;

/// <summary>Gifts, goals, achievements and cards as the player meets them.</summary>
public sealed class RewardsOnTheHubTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    /// <summary>
    /// Filled only by the handlers that single tests add to Gained, each with its own filter on the
    /// source.
    /// </summary>
    private double _gained;

    public RewardsOnTheHubTests()
    {
        // The player's data has to be in place before the hub starts, because the hub is built
        // from it.
        SamplePlayer.Racer.Create();
        _host.StartOnHub();
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Each_new_day_has_its_gift_which_is_had_once_whenever_the_game_ends()
    {
        // The sample player has nothing to collect on the first day, so a gift seen later must
        // come from the change of day.
        _host.Advance(3);
        Assert.False(ScreenDailyLoginRewards.Instance!.IsShowing);

        double gems = Gems;
        _host.Restart(TimeSpan.FromDays(1));
        _host.StartOnHub();
        WaitForGift();
        // The game ends here with the gift shown but not collected. It has to be offered again on
        // the same day.
        _host.Restart();
        _host.StartOnHub();
        WaitForGift();
        // While the gift is open, the counters may be seen but not used: a tap on them must be
        // refused because something lies above.
        foreach (string way in (string[])["Pilot", "Gems"])
            Assert.Contains(
                "lies under",
                Assert.Throws<InvalidOperationException>(() => _host.Tap($"ScreenLayerStatsPanel/{way}")).Message
            );
        _host.Tap("Collect");
        _host.Advance(0.3);
        // After 0.3 seconds at most two of the three gems have been credited, so the restart falls
        // into the flight. The total of three afterwards shows that the rest is neither lost nor
        // paid twice.
        Assert.InRange(Gems, gems, gems + 2);
        _host.Restart();
        _host.StartOnHub();
        Assert.Equal(gems + 3, Gems);
        _host.Advance(5);
        Assert.False(ScreenDailyLoginRewards.Instance!.IsShowing);
    }

    [Fact]
    public void The_counters_lie_in_front_of_a_gift_only_until_it_goes_even_if_it_was_just_coming_in()
    {
        var counters = ScreenLayerStatsPanel.Instance!.Canvas!;
        ScreenDailyLoginRewards.Instance!.ShowPopupOverlay(ScreenDailyLoginRewards.Instance);
        Assert.Equal(SortingLayers.Id(CountersInFront.SortingLayer), counters.SortingLayer);
        // No time passes between showing and ending, so the popup is caught on its way in. The
        // counters must still return to layer 0, their usual one.
        ScreenDailyLoginRewards.Instance.EndFlow();
        _host.Advance(0.5);
        Assert.Equal(0, counters.SortingLayer);
    }

    [Fact]
    public void An_achievement_shows_itself_over_the_track_while_the_player_goes_on_merging()
    {
        MergeVexholt(25);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        _host.Advance(1.5);
        // The count is taken before the drag, so that the merge by hand can be told from the 25
        // that were only counted.
        int merged = AllAchievements.Of(TrackId.VEXHOLT).All[1].Count;
        // Copies the ship of the second place into the first, so that dragging one onto the other
        // is a merge. The grid counts from 0 and the names of the slots from 1.
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(MergeGrid.Of(TrackId.VEXHOLT)[1].Item, MergeSlotState.Full);
        _host.Drag("Slot 1", onto: "Slot 2");
        _host.Advance(0.5);
        Assert.Equal(merged + 1, AllAchievements.Of(TrackId.VEXHOLT).All[1].Count);
        // The banner must be neither gone nor on its way out, since a leaving screen may still
        // count as showing.
        Assert.True(ScreenAchievementEarned.Instance is { IsShowing: true, IsLeaving: false }, "The merge has sent the banner away");

        WaitFor(static () => ScreenStack.IsHubUncovered);
        Assert.False(CollectedCards.HasUnlockedCard(CardId.TRACK_VEXHOLT));
        MergeVexholt(80);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        _host.Tap("Collect");
        _host.Advance(1);
        Assert.True(CollectedCards.HasUnlockedCard(CardId.VORTAN_SHIP_1));
        // The first banner went away without being collected, so its reward is the one that still
        // waits.
        Assert.Equal(1, AllAchievements.GetNumUnclaimedAchievements());
    }

    [Fact]
    public void The_counters_still_lead_to_the_shop_while_an_achievement_is_announced()
    {
        MergeVexholt(25);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        _host.Tap("ScreenLayerStatsPanel/Gems");
        WaitFor(static () => ScreenPremiumStore.Instance is { IsShowing: true, IsTweening: false });
        // Half a second is enough for the banner to leave. One that is still showing but already
        // leaving is accepted.
        _host.Advance(0.5);
        Assert.False(ScreenAchievementEarned.Instance is { IsShowing: true, IsLeaving: false }, "The banner has stayed");
    }

    [Fact]
    public void Achievements_follow_each_other_at_once()
    {
        MergeVexholt(25);
        // Both achievements are ready before the first banner appears, so the second has to wait
        // its turn.
        PlayerDeeds.Count<AchievementQTE>(5);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        Assert.IsType<AchievementMergeShips>(ScreenAchievementEarned.Instance!.Achievement!.Achievement);
        _host.Press(Key.Back);
        // The first banner has to leave and the second to come within these 0.8 seconds. The type
        // checked below tells the two apart.
        _host.Advance(0.8);
        Assert.True(ScreenAchievementEarned.Instance.IsShowing);
        Assert.IsType<AchievementQTE>(ScreenAchievementEarned.Instance.Achievement!.Achievement);
    }

    [Fact]
    public void Further_achievements_wait_while_the_player_looks_at_something_else()
    {
        MergeVexholt(25);
        PlayerDeeds.Count<AchievementQTE>(5);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        ScreenMainUI.Instance!.ShowPopupOverlay(ScreenSettings.Instance);
        // The counters drop back behind the settings almost at once, while the banner itself is
        // given the rest of the second to leave.
        _host.Advance(0.1);
        Assert.Equal(0, ScreenLayerStatsPanel.Instance!.Canvas!.SortingLayer);
        _host.Advance(0.9);
        Assert.False(ScreenAchievementEarned.Instance!.IsShowing, "The banner has stayed");
        // Long enough for the waiting achievement to show itself if the open settings did not hold
        // it back. It may come only after the Back key has closed them.
        _host.Advance(7);
        Assert.True(ScreenSettings.Instance!.IsShowing);
        Assert.False(ScreenAchievementEarned.Instance!.IsShowing);
        _host.Press(Key.Back);
        WaitFor(static () => ScreenAchievementEarned.Instance!.IsShowing);
    }

    [Fact]
    public void Nobody_is_told_of_an_achievement_that_was_already_collected()
    {
        MergeVexholt(25);
        Assert.True(AllAchievements.HasCompletedAchievementsToShowPlayer);
        // Single also proves that the 25 merges complete exactly one achievement on this track.
        // Claiming it must take it out of what is still to be announced.
        Assert.True(
            AllAchievements.Claim(AllAchievements.Of(TrackId.VEXHOLT).All.Single(static achievement => achievement.IsReady), place: default)
        );
        Assert.False(AllAchievements.HasCompletedAchievementsToShowPlayer);
    }

    [Fact]
    public void What_was_not_collected_waits_on_the_list_and_a_new_card_is_worth_a_gem_once()
    {
        MergeVexholt(25);
        _host.Frame();
        // The one uncollected achievement is counted on the profile button, one level above the
        // list that is opened next.
        Assert.Equal(1, ScreenMainUI.Instance!.GetFeatureButton(Feature.PROFILE)!.Object.GetInChildren<FeatureBadge>()!.Pip.Number);
        Features.Open(Feature.ACHIEVEMENTS);
        _host.Advance(1);
        _host.Tap("Row 0/Content/Ground/Goal/Claim");
        WaitFor(static () => ScreenCardReward.Instance is { IsShowing: true, IsIntroSequenceRunning: false });
        _host.Tap("OK");
        WaitFor(static () => !ScreenCardReward.Instance!.IsShowing);
        Assert.Equal(0, AllAchievements.GetNumUnclaimedAchievements());

        // Counts only gems that come from cards, so that rewards of other kinds cannot hide a
        // missing or doubled gem.
        Gained += (amount, unit, source) => _gained += unit == CurrencyUnit.GEM && source == CurrencySource.CARD ? amount : 0;
        Features.Open(Feature.CARD_COLLECTION);
        _host.Advance(1);
        // The same card is opened twice. Only the first look may pay, so the sum below has to be 1
        // and not 2.
        for (int look = 0; look < 2; look++)
        {
            _host.Tap("Slot 1");
            WaitFor(static () => ScreenCardPopup.Instance is { IsShowing: true, IsTweening: false });
            _host.Tap("Close");
            WaitFor(static () => !ScreenCardPopup.Instance!.IsShowing);
        }
        _host.Advance(2);
        Assert.Equal(1, _gained);
        // The guide's card is the other one.
        Assert.Equal(1, CollectedCards.GetNumUnlockedUnviewedCards());

        // An empty place on the page leads to the way to get its card.
        _host.Tap("Pages/Content/TEAM_NAME_SOLVEN");
        _host.Advance(0.5);
        _host.Tap("Slot 3");
        _host.Advance(3);
        // The tap on the empty slot has led to the list of achievements. The row that gives the
        // missing card must have been scrolled into view, not merely exist.
        var list = ScreenAchievements.Instance!;
        var sought = Array.Find(
            list.List.GetAllInChildren<ScreenAchievementsRow>(),
            static row => row.Achievement?.Card == CardId.SOLVEN_SHIP_3
        );
        Assert.True(list.List.Viewport!.ContainsScreenPoint(Elements.MiddleOf(sought!.Rect)));
    }

    [Fact]
    public void An_achievement_whose_reward_waits_stands_on_top_and_stays_there_once_it_is_collected()
    {
        // The last achievement of the track is chosen because it would stand far down if the list
        // kept the order of the track.
        var last = AllAchievements.Of(TrackId.VEXHOLT).All[^1];
        PlayerDeeds.Count<Achievement>(last.Achievement.TargetCount, one => one == last.Achievement);
        Features.Open(Feature.ACHIEVEMENTS);
        _host.Advance(2);
        var first = Elements.Find("Row 0")!.Get<ScreenAchievementsRow>()!;
        Assert.Equal(last, first.Achievement);
        // Called directly instead of tapped. A moment later the row must still hold the same
        // achievement, now claimed, so that it does not jump away under the player's finger.
        first.OnClaimButton();
        _host.Advance(0.1);
        Assert.Equal((last, true), (first.Achievement, last.IsClaimed));
    }

    [Fact]
    public void The_confirm_key_alone_collects_one_achievement_after_the_other()
    {
        AchievementProgress[] ready = [.. AllAchievements.Of(TrackId.VEXHOLT).All.Take(3)];
        foreach (var one in ready)
            PlayerDeeds.Count<Achievement>(one.Achievement.TargetCount, goal => goal == one.Achievement);
        Features.Open(Feature.ACHIEVEMENTS);
        _host.Advance(2);
        // Ten presses for three achievements leave some over for the screens that come in between,
        // such as the one that shows a new card.
        for (int press = 0; press < 10; press++)
        {
            _host.Press(Key.Confirm);
            _host.Advance(1.5);
        }
        Assert.All(ready, static one => Assert.True(one.IsClaimed));
    }

    [Fact]
    public void The_goals_open_when_the_name_of_the_music_is_gone()
    {
        var hub = ScreenMainUI.Instance!;
        WaitFor(() => hub.MusicWidget.IsShown);
        WaitFor(() => hub.DailyGoalsDrawer.IsExpanded);
        // Checked at the very moment the drawer has opened, which proves the order: the music's
        // name comes first and is gone before the goals appear.
        Assert.False(hub.MusicWidget.IsShown);
    }

    [Fact]
    public void Who_leaves_the_hub_before_the_goals_have_opened_finds_them_open_on_the_next_visit()
    {
        // The garage is opened before any time has passed, so the drawer had no chance to open.
        // The eight seconds spent there must not use up its opening.
        Assert.True(Features.Open(Feature.GARAGE));
        _host.Advance(8);
        Features.Open(Feature.HOME);
        WaitFor(static () => ScreenMainUI.Instance!.DailyGoalsDrawer.IsExpanded);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Goals_that_the_player_has_just_looked_at_do_not_open_by_themselves(bool isAway)
    {
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        _host.Advance(1);
        // The first tap opens the drawer and the second shuts it, which counts as having seen the
        // goals. Neither waiting on the hub nor a visit to the garage may open it again.
        _host.Tap("Slider/Tab");
        _host.Advance(0.5);
        _host.Tap("Slider/Tab");
        if (isAway)
        {
            Features.Open(Feature.GARAGE);
            _host.Advance(3);
            Features.Open(Feature.HOME);
        }
        Assert.False(_host.AdvanceUntil(() => drawer.IsExpanded, 12));
    }

    [Fact]
    public void A_press_that_comes_too_late_for_an_achievement_does_not_reach_what_lies_below()
    {
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(() => drawer.IsExpanded);
        MergeVexholt(25);
        WaitFor(static () => ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false });
        // The place is noted while the button can still be hit, because it is needed after the
        // banner has faded.
        var place = _host.MiddleOf("Collect");
        WaitFor(static () => ScreenAchievementEarned.Instance!.IsInputBlocked);
        // The banner is already invisible but still catches the pointer, so a late press ends
        // there. Half a second later it lets presses through.
        _host.Advance(0.55);
        Assert.Equal(0, ScreenAchievementEarned.Instance!.Alpha);
        Assert.Contains(nameof(ScreenAchievementEarned), HitAt(place));
        _host.Advance(0.5);
        Assert.DoesNotContain(nameof(ScreenAchievementEarned), HitAt(place));

        // Moves the pointer and tells what lies under it. Nothing at all gives an empty text,
        // which also passes the check that the banner is gone.
        string HitAt(Vector2 point)
        {
            _host.Hands.MoveTo(point);
            return InterfaceEvents.Hovered?.Path ?? "";
        }
    }

    [Fact]
    public void At_midnight_the_open_drawer_has_new_goals_and_what_was_not_collected_is_gone()
    {
        WaitFor(static () => ScreenMainUI.Instance!.DailyGoalsDrawer.IsExpanded);
        var done = DailyGoals.ActiveDailyGoals[1];
        // A thousand is meant to exceed the target, so the goal is completed but its reward is
        // left uncollected when the day ends.
        PlayerDeeds.Count<Achievement>(1000, goal => goal == done.Achievement);
        double gems = Gems;
        // Fifteen hours away carry the game past midnight.
        _host.PutAway(TimeSpan.FromHours(15));
        WaitForGift();

        // The gift is shown but not yet taken, so any gem more would have come from the old goal,
        // whose reward must lapse.
        Assert.Equal(gems, Gems);
        Assert.All(DailyGoals.ActiveDailyGoals, static goal => Assert.Equal(0, goal.Count));
        Assert.Equal(0, DailyGoals.GetNumUnclaimedActiveGoals());
    }

    [Fact]
    public void The_drawer_waits_for_the_end_of_a_lesson_and_makes_room_for_what_the_next_one_shows()
    {
        // Asks for calm in the name of this test and gives it back below with the same object. The
        // music's name still appears meanwhile, only the drawer holds back.
        HubMoments.RequestCalm(true, this);
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(static () => ScreenMainUI.Instance!.MusicWidget.IsShown);
        _host.Advance(10);
        Assert.False(drawer.IsExpanded);
        HubMoments.RequestCalm(false, this);
        WaitFor(() => drawer.IsExpanded);
        _host.Advance(0.5);
        // The drawer stays open for the printer room's button and shuts for that of the cards, so
        // it gives way only where it has to.
        drawer.MakeRoomFor(ScreenMainUI.Instance.GetFeatureButton(Feature.PRINTER_ROOM)!);
        Assert.True(drawer.IsExpanded);
        drawer.MakeRoomFor(ScreenMainUI.Instance.GetFeatureButton(Feature.CARD_COLLECTION)!);
        Assert.False(drawer.IsExpanded);
    }

    [Fact]
    public void The_drawer_changes_its_language_with_everything_else_and_shuts_on_the_back_key()
    {
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(() => drawer.IsExpanded);
        string[] english = ReadGoals();
        LocalisedTexts.Instance.Language = "DE";
        _host.Advance(0.5);
        // No slot may read as it did before. A language that reached only some of the slots would
        // leave a common text here.
        Assert.Empty(english.Intersect(ReadGoals()));
        Assert.EndsWith(ScreenBase.Localise("TEXT_SEC"), ScreenLayerStatsPanel.Instance!.IncomeText.Text);
        // German writes the comma as its decimal mark, so the numbers have to be formatted anew as
        // well as the words.
        Assert.Contains(',', ScreenLayerStatsPanel.Instance.CoinsText.Text);

        _host.Press(Key.Back);
        Assert.False(drawer.IsExpanded);

        // Joins all labels of a slot into one text, so a slot counts as changed as soon as one of
        // its labels differs.
        string[] ReadGoals() =>
            Array.ConvertAll(
                drawer.GoalSlots,
                static slot => string.Concat(slot.GetAllInChildren<Label>().Select(static label => label.Text))
            );
    }

    [Fact]
    public void The_drawer_follows_what_the_player_does_and_its_tab_tells_what_is_done()
    {
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(() => drawer.IsExpanded);
        var goal = DailyGoals.ActiveDailyGoals[2];
        int target = goal.Achievement.TargetCount;
        // One short of the target: for a target of 5 the slot has to end in 4/5, and the tab must
        // not yet show anything.
        PlayerDeeds.Count<Achievement>(target - 1, one => one == goal.Achievement);
        Assert.EndsWith(
            $"{target - 1}/{target}",
            string.Concat(drawer.GoalSlots[2].GetAllInChildren<Label>().Select(static label => label.Text))
        );
        Assert.False(drawer.GoldenTrailPip.Object.IsActive);

        // Shuts the drawer, so that the last step is done while only the tab can tell of it.
        drawer.OnTabButton();
        PlayerDeeds.Count<Achievement>(1, one => one == goal.Achievement);
        Assert.Equal((true, 1), (drawer.GoldenTrailPip.Object.IsActive, drawer.GoldenTrailPip.Number));
        drawer.OnTabButton();
        _host.Advance(0.5);
        // The names count from 1, so this is the goal with index 2. Collecting it leaves nothing
        // for the tab to report.
        _host.Tap("Goal 3/Content/Ground/Goal/State/Claim");
        Assert.False(drawer.GoldenTrailPip.Object.IsActive);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void Arrows_lead_through_the_goals_before_they_come_to_the_exchange(int width, int height)
    {
        _host.Resize(width, height);
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(() => drawer.IsExpanded);
        var goal = DailyGoals.ActiveDailyGoals[0];
        // Completing the first goal gives it a Claim button, which becomes a stop of its own on
        // the way up.
        PlayerDeeds.Count<Achievement>(goal.Achievement.TargetCount, one => one == goal.Achievement);
        _host.Advance(1);
        Focus.Current = drawer.TabButton.Get<Control>();
        _host.Press(Key.Left);
        // Each pair is a key and the name of what must have the focus afterwards. Confirm collects
        // the first goal, whose button then goes, and the focus has to fall back on the goal
        // itself instead of being lost.
        foreach (
            var (key, focus) in new[]
            {
                (Key.Right, "Goal 3"),
                (Key.Up, "Goal 2"),
                (Key.Up, "Claim"),
                (Key.Up, "Way to swap"),
                (Key.Down, "Claim"),
                (Key.Confirm, "Goal 1"),
                (Key.Up, "Way to swap"),
                (Key.Right, "Refresh"),
            }
        )
        {
            _host.Press(key);
            _host.Advance(0.6);
            Assert.Equal(focus, Focus.Current.OrNone()?.Name);
        }
        Assert.True(goal.IsClaimed);
    }

    [Fact]
    public void Goals_that_were_just_appearing_when_the_drawer_was_shut_are_whole_when_it_opens_again()
    {
        var drawer = ScreenMainUI.Instance!.DailyGoalsDrawer;
        WaitFor(() => drawer.IsExpanded);
        // Shuts the drawer a twentieth of a second after it has opened, while the slots are still
        // growing. Left half grown, they would keep a scale below 1.
        _host.Advance(0.05);
        drawer.OnTabButton();
        _host.Advance(1);
        drawer.OnTabButton();
        _host.Advance(1);
        Assert.All(drawer.GoalSlots, static slot => Assert.Equal(1, slot.Transform.LocalScale.Y, 0.001));
    }

    [Fact]
    public void A_gift_brings_as_many_coins_as_it_shows_even_if_ships_take_off_before_it_is_taken()
    {
        // Clearing the data starts the streak anew, so the first tile is the gift of today.
        DailyGifts.ClearAllData();
        DailyGifts.CheckStreak();
        WaitForGift();
        var gift = ScreenDailyLoginRewards.Instance!.RewardTiles[0];
        double atFirst = gift.Reward.Amount;
        // A ship in play on another track raises the value of the gift, and one frame has to be
        // enough for the tile to follow.
        MergeGrid.Of(TrackId.QUORMANT)[0] = new(ItemId.SHIP_10, MergeSlotState.InPlay);
        _host.Frame();
        Assert.True(gift.Reward.Amount > atFirst);
        Gained += (amount, _, source) => _gained += source == CurrencySource.DAILY_LOGIN_REWARD ? amount : 0;
        _host.Tap("Collect");
        _host.Advance(5);
        // Compared with the amount the tile shows at the end, not with the one at first. The
        // tolerance covers the rounding of many small shares.
        Assert.Equal(gift.Reward.Amount, _gained, 0.01);
    }

    [Fact]
    public void The_road_shows_at_once_what_the_player_gets_while_looking_at_it()
    {
        Features.Open(Feature.CAREER);
        _host.Advance(1);
        var page = ScreenCareer.Instance!;
        Assert.True(page.OfferOfPass.Object.IsActive);
        PilotCareer.UnlockVip();
        // The offer has to vanish within the same call, without a frame in between.
        Assert.False(page.OfferOfPass.Object.IsActive);
        PilotCareer.Road!.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch);
        int reached = PilotCareer.Road.NotchIndex;
        // The points count at once, but the notch on the page is only reached after a while, so
        // the page must not jump ahead.
        Assert.False(page.Notches[reached].IsReached);
        WaitFor(() => page.Notches[reached].IsReached);
    }

    [Fact]
    public void The_number_of_prizes_above_changes_its_language_with_the_page()
    {
        // Points for fifteen notches put the player far enough along the road for the button to
        // prizes above to appear.
        PilotCareer.Road!.AddPoints(GameData.Instance.TrophyRoadData.PointsPerNotch * 15);
        Features.Open(Feature.CAREER);
        var page = ScreenCareer.Instance!;
        WaitFor(() => page.PrizesAboveButton.Object.IsActive);
        string english = page.PrizesAboveText.Text;
        LocalisedTexts.Instance.Language = "DE";
        _host.Frame();
        Assert.NotEqual(english, page.PrizesAboveText.Text);
    }

    /// <summary>
    /// Counts merges only for goals of this track that name no particular ship. The grid itself is
    /// not touched.
    /// </summary>
    private static void MergeVexholt(int times) =>
        PlayerDeeds.Count<AchievementMergeShips>(times, static goal => goal is { OnTrack: TrackId.VEXHOLT, ShipId: ItemId.UNDEFINED });

    /// <summary>The earnings of the time away are shown before the gift.</summary>
    private void WaitForGift()
    {
        // The earnings do not always come. Then the full 12 seconds pass and the gift is waited
        // for directly.
        if (_host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }, 12))
            _host.Tap("Collect");
        WaitFor(static () => ScreenDailyLoginRewards.Instance is { IsShowing: true, IsTweening: false });
    }

    /// <summary>
    /// Fails the test if the condition has not come true by the time AdvanceUntil gives up.
    /// </summary>
    private void WaitFor(Func<bool> condition) => Assert.True(_host.AdvanceUntil(condition));
}
