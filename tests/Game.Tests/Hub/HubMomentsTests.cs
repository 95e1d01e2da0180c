/*
 * Checks which of the things that wait for the player may come on the hub, in which order and
 * when. Many tests register a moment of their own with HubMoments.Add, giving a condition that
 * says whether it is due and an action that records the state at the time it came. The host then
 * drags, presses keys or lets time pass, and the records are compared. The grid, ranks and known
 * ships are mostly set before the hub starts, so that no other moment gets in the way.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Encounters;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HubMomentsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// Asked anew each time, so it can be used inside conditions that are polled while time passes.
    /// </summary>
    private static bool IsHandShowing => ScreenLayerTutorialHand.Instance!.IsShowing;

    [Fact]
    public void All_that_waits_for_the_player_comes_in_order()
    {
        StartWithShip(MergeSlotState.InPlay);
        _host.PutAway(TimeSpan.FromHours(3));
        // The lowest level with the career open, which makes a level-up page due and leaves a
        // feature for the hand to point at afterwards.
        PilotProgress.SetPlayerLevel(GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.CAREER));

        WaitFor(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false });
        // The level-up page is due already, so three quiet seconds show that it waits for the
        // first page to be closed.
        _host.Advance(3);
        Assert.False(ScreenLevelUp.Instance!.IsShowing);
        _host.Tap("Collect");

        // Waiting for the page alone would not do: the OK button can only be used once the intro
        // has run.
        WaitFor(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false });
        Assert.False(IsHandShowing);
        _host.Tap("Rewards/Buttons/OK");

        TakeGift();

        WaitFor(() => IsHandShowing);
        Assert.False(ScreenLevelUp.Instance.IsShowing);
        // Another rank while the hand points: the page must come and the hand must give way to it.
        PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel + 1);
        WaitFor(() => ScreenLevelUp.Instance.IsShowing);
        Assert.False(IsHandShowing);
    }

    [Fact]
    public void Whoever_comes_back_to_the_game_sees_the_hub_before_the_earnings()
    {
        StartWithShip(MergeSlotState.InPlay);
        _host.Advance(5);
        _host.PutAway(TimeSpan.FromHours(3));

        float breath = HubMomentTable.Of(HubMoment.OfflineEarnings).Breath;
        // Together the two waits allow the page to come from 0.1 seconds before the breath ends to
        // 0.3 seconds after it, as 0.4 seconds are added to the shortened first wait.
        Assert.False(_host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance!.IsShowing, maxSeconds: breath - 0.1));
        Assert.True(_host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance!.IsShowing, maxSeconds: 0.4));
    }

    [Fact]
    public void The_way_to_a_feature_is_shown_until_anything_comes_between()
    {
        PlayersRank.Set(6);
        StartWithShip(MergeSlotState.InPlay);
        // The gift of the day comes before the way to a feature, so it has to be taken or the hand
        // would not appear.
        TakeGift();
        Features.Introduce(Feature.GARAGE);
        WaitFor(() => IsHandShowing);
        // Something more urgent comes between. Once it is over, the hand must stay away for eight
        // seconds, though the feature was never visited.
        KnownShips.ShipToReveal = GameData.Instance.GetShipData(ItemId.SHIP_03);
        WaitFor(() => ScreenShipReveal.Instance is { IsShowing: true, CanLaunch: true });
        _host.Tap("Launch/Button");
        Assert.False(_host.AdvanceUntil(() => IsHandShowing, 8));
    }

    [Fact]
    public void Where_lessons_are_given_the_hub_points_at_no_feature()
    {
        Guidance.Begin();
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData": [{"Key": "HASFTUE", "Value": true}]}"""));
        // With each lesson marked as done, no lesson can bring up the hand. If it showed, it could
        // only be pointing at a feature.
        Array.ForEach(Enum.GetValues<LessonId>(), Lessons.MarkAsCompleted);
        KnownShips.Unlock(ItemId.SHIP_02);
        PlayersRank.Set(15);
        StartWithShip(MergeSlotState.InPlay);
        TakeGift();
        Features.Introduce(Feature.EVENTS);
        Assert.False(_host.AdvanceUntil(() => IsHandShowing, 8));
    }

    [Fact]
    public void What_is_less_urgent_than_the_way_to_a_feature_comes_after_it()
    {
        PlayersRank.Set(6);
        StartWithShip(MergeSlotState.InPlay);
        TakeGift();
        // Makes the moment come once: the action sets the flag, and the condition does not hold
        // any more.
        bool hasCome = false;
        // Registered before the feature is introduced and due all the time, so that only its lower
        // urgency can hold it back.
        HubMoments.Add(HubMoment.LimitedBundle, () => !hasCome, () => hasCome = true);
        Features.Introduce(Feature.GARAGE);

        WaitFor(() => IsHandShowing);
        _host.Advance(8);
        Assert.True(IsHandShowing);
        WaitFor(() => hasCome);
        Assert.False(IsHandShowing);
    }

    [Theory]
    [InlineData("Slot 2")]
    [InlineData("Slot 1")]
    public void Nothing_comes_while_a_finger_drags_a_ship_or_lies_on_it(string end)
    {
        StartWithShip(MergeSlotState.Full);
        _host.Advance(1);
        var wasHeld = new List<bool>();
        // Due at every moment, so only the rule under test keeps it away. The list shows for each
        // time it came whether a finger was down.
        HubMoments.Add(HubMoment.LimitedBundle, static () => true, () => wasHeld.Add(Pointer.IsHeld));
        _host.Drag("Slot 1", onto: end, seconds: 3);
        _host.Advance(2);
        // Proves that the moment came at all; the next check alone would pass on an empty list.
        Assert.Contains(false, wasHeld);
        Assert.DoesNotContain(true, wasHeld);
    }

    [Fact]
    public void Who_merges_quickly_is_not_interrupted_before_the_next_pause()
    {
        StartWithShip(MergeSlotState.Full);
        _host.Advance(1);
        int times = 0;
        HubMoments.Add(HubMoment.LimitedBundle, static () => true, () => times++);
        for (int i = 0; i < 8; i++)
        {
            // Even rounds drag from slot 1 to slot 2 and odd ones back again, so the single ship
            // is always where the next drag begins.
            _host.Drag($"Slot {1 + i % 2}", onto: $"Slot {2 - i % 2}");
            _host.Advance(0.3);
        }
        // The rest of 0.3 seconds between two drags was too short each time. Half a second more
        // makes 0.8 since the last drag, and that is enough.
        Assert.Equal(0, times);
        _host.Advance(0.5);
        Assert.Equal(1, times);
    }

    [Theory]
    [InlineData(HubMoment.LimitedBundle)]
    [InlineData(HubMoment.NewRank)]
    public void Who_has_more_pairs_to_merge_is_not_interrupted_between_two(HubMoment moment)
    {
        // Two pairs: SHIP_03 in the first two slots and SHIP_05 in the next two.
        for (int slot = 0; slot < 4; slot++)
            MergeGrid.Of(TrackId.VEXHOLT)[slot] = new(slot < 2 ? ItemId.SHIP_03 : ItemId.SHIP_05, MergeSlotState.Full);
        // Ships up to SHIP_06 are known, so that neither merge brings up a new ship, which would
        // be a moment of its own.
        for (var ship = ItemId.SHIP_01; ship <= ItemId.SHIP_06; ship++)
            KnownShips.Unlock(ship);
        _host.StartOnHub();
        _host.Advance(1);
        int times = 0;
        _host.Drag("Slot 1", onto: "Slot 2");
        // Conditions that never hold keep the rank and the gift from coming by themselves. The
        // moment under test is added last, because it may be NewRank too and has to be the one
        // that counts.
        HubMoments.Add(HubMoment.NewRank, static () => false, static () => { });
        HubMoments.Add(HubMoment.DailyGift, static () => false, static () => { });
        HubMoments.Add(moment, () => times == 0, () => times++);
        _host.Advance(1.5);
        // The hands have rested for 1.5 seconds, but a pair is left. After the second merge the
        // same rest is enough.
        Assert.Equal(0, times);
        _host.Drag("Slot 3", onto: "Slot 4");
        _host.Advance(1.5);
        Assert.Equal(1, times);
    }

    [Theory]
    [InlineData(HubMoment.Lesson)]
    [InlineData(HubMoment.IdleHint)]
    public void A_new_ship_has_a_second_for_itself(HubMoment moment)
    {
        _host.StartOnHub();
        _host.Advance(3);
        int times = 0;
        // One ship beyond the best so far, so that it is new to the player. The moment is held
        // back at 0.9 seconds and must have come by 1.1.
        KnownShips.Unlock(KnownShips.GetBestShip()!.ItemId + 1);
        HubMoments.Add(moment, static () => true, () => times++);
        _host.Advance(0.9);
        Assert.Equal(0, times);
        _host.Advance(0.2);
        // The condition holds all the time, so the moment may have come more than once by now.
        Assert.NotEqual(0, times);
    }

    [Theory]
    [InlineData(HubMoment.Praise)]
    [InlineData(HubMoment.Comic)]
    [InlineData(HubMoment.Remark)]
    public void The_trainer_and_the_story_only_wait_until_the_hands_rest(HubMoment moment)
    {
        StartWithShip(MergeSlotState.Full);
        _host.Advance(1);
        bool isDue = false;
        var wasDragged = new List<bool>();
        HubMoments.Add(
            moment,
            () => isDue |= MergeBoard.Instance!.Dragging,
            () =>
            {
                isDue = false;
                wasDragged.Add(MergeBoard.Instance!.Dragging);
            }
        );
        _host.Drag("Slot 1", onto: "Slot 2", seconds: 1);
        _host.Advance(1.5);
        // Exactly one entry: the moment was not lost, came once and came after the ship was let
        // go.
        Assert.Equal([false], wasDragged);
    }

    [Theory]
    [InlineData(HubMoment.NewRank)]
    [InlineData(HubMoment.OfflineEarnings)]
    [InlineData(HubMoment.DailyGift)]
    [InlineData(HubMoment.Achievement)]
    public void A_warning_has_the_hub_to_itself(HubMoment moment)
    {
        _host.StartOnHub();
        var hub = ScreenMainUI.Instance!;
        var map = hub.Object.GetInChildren<MiniMap>()!;
        hub.GoldenShipWarning.Play();
        // Null means that the moment has not come yet; afterwards it holds whether the warning was
        // still shown.
        bool? wasWarned = null;
        HubMoments.Add(moment, () => wasWarned is null, () => wasWarned = hub.GoldenShipWarning.IsShown);
        _host.Advance(0.1);
        // The map makes room while the warning plays and has to be back soon after the moment has
        // come.
        Assert.Equal(0, map.Group.Alpha);
        WaitFor(() => wasWarned is not null);
        Assert.False(wasWarned);
        _host.Advance(0.1);
        Assert.Equal(1, map.Group.Alpha);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_reward_banner_or_new_ship_takes_a_dragged_ship_out_of_the_players_hand(bool byKey)
    {
        var slots = MergeGrid.Of(TrackId.VEXHOLT);
        slots[0] = slots[1] = new(ItemId.SHIP_03, MergeSlotState.Full);
        for (var ship = ItemId.SHIP_01; ship <= ItemId.SHIP_04; ship++)
            KnownShips.Unlock(ship);
        _host.StartOnHub();
        _host.Advance(2);
        var wasMerged = new Dictionary<HubMoment, bool>();
        bool isDue = false;
        bool isMerged = false;
        // Set when a merge starts, so each moment can record whether it came before or after the
        // ship reached its twin.
        MergeSlot.MergeStarted += _ => isMerged = true;
        foreach (
            var moment in (HubMoment[])
                [
                    HubMoment.OfflineEarnings,
                    HubMoment.NewTrack,
                    HubMoment.NewShip,
                    HubMoment.NewRank,
                    HubMoment.DailyGift,
                    HubMoment.Achievement,
                ]
        )
            HubMoments.Add(
                moment,
                () => (isDue |= MergeBoard.Instance!.Dragging) && !wasMerged.ContainsKey(moment),
                () => wasMerged[moment] = isMerged
            );
        if (byKey)
        {
            // By keys the ship is taken up with Confirm, carried for five seconds and put on its
            // twin with Right and Confirm. A carried ship has to count as dragged, or nothing
            // would fall due.
            Focus.Current = Elements.Find("Slot 1")!.Get<Control>();
            _host.Press(Key.Up);
            _host.Press(Key.Confirm);
            _host.Advance(5);
            _host.Press(Key.Right);
            _host.Press(Key.Confirm);
        }
        else
        {
            _host.Drag("Slot 1", onto: "Slot 2", seconds: 5);
        }
        // Six is the number of moments in the list above, so it has to change with that list.
        WaitFor(() => wasMerged.Count == 6);
        Assert.DoesNotContain(false, wasMerged.Values);
    }

    [Fact]
    public void Nothing_comes_between_the_player_and_a_golden_ship()
    {
        StartWithShip(MergeSlotState.Full);
        GoldenShip.Instance!.Send();
        var wasInPlay = new Dictionary<HubMoment, bool>();
        var moments = (HubMoment[])[HubMoment.NewRank, HubMoment.NewTrack, HubMoment.Comic, HubMoment.Lesson];
        foreach (var moment in moments)
            HubMoments.Add(moment, () => !wasInPlay.ContainsKey(moment), () => wasInPlay[moment] = GoldenShip.Instance!.IsInPlay);
        // The golden ship may stay for long, hence the wide limit. Each moment must come in the
        // end, and none while it is in play.
        Assert.True(_host.AdvanceUntil(() => wasInPlay.Count == moments.Length, maxSeconds: 120));
        Assert.DoesNotContain(true, wasInPlay.Values);
    }

    /// <summary>
    /// The ship is put into the grid before the hub starts, so the hub opens with it.
    /// </summary>
    private void StartWithShip(MergeSlotState state)
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, state);
        _host.StartOnHub();
    }

    /// <summary>Takes the gift of the day.</summary>
    private void TakeGift()
    {
        // Waits until the page stands still, since a tap on a moving button could miss it.
        WaitFor(() => ScreenDailyLoginRewards.Instance is { IsShowing: true, IsTweening: false });
        Assert.False(IsHandShowing);
        _host.Tap("Collect");
    }

    /// <summary>
    /// Fails the test if the condition does not come true within the host's own time limit.
    /// </summary>
    private void WaitFor(Func<bool> condition) => Assert.True(_host.AdvanceUntil(condition));
}
