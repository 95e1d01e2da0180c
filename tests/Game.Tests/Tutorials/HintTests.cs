/*
 * Checks the help given outside the lessons: the hand that shows an idle player what to do, and
 * the trainer's remarks about a full grid, the best ships, races and cards. Most tests put two
 * ships on the grid with Begin, which also starts the hub, then let time pass and look at the hand
 * or the trainer's popup. The waiting times come from GameData, so the tests follow its values.
 * Many checks come in pairs: silence up to shortly before the time, and the hint soon after it.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Races.Results;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Players;

namespace Quennarvolt.Game.Tests.Tutorials;

public sealed class HintTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    /// <summary>
    /// Today's gift is collected before the hub starts, so that it does not come up in the middle
    /// of a test that waits for something else.
    /// </summary>
    public HintTests() => DailyGifts.Collect(OnceADay.Today, default);

    /// <summary>
    /// Runs after each test, so a test whose own checks pass still fails if the game has reported
    /// an error.
    /// </summary>
    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    /// <summary>
    /// A hand that is on its way out counts as gone, although its screen may still be showing.
    /// </summary>
    private static bool IsHandShowing => ScreenLayerTutorialHand.Instance is { IsShowing: true, IsLeaving: false };

    private static float WaitTime => GameData.Instance.DynamicTutorialWaitTime;

    /// <summary>
    /// Two reasons for a hint: a pair that can be merged with no coins to buy, and two different
    /// ships with plenty of coins.
    /// </summary>
    [Theory]
    [InlineData(ItemId.SHIP_03, ItemId.SHIP_03, 0)]
    [InlineData(ItemId.SHIP_03, ItemId.SHIP_04, 1e9)]
    public void An_idle_player_is_shown_what_can_be_done_until_the_next_touch(ItemId one, ItemId other, double coins)
    {
        Begin(one, other);
        // Without this, a gift crate could land on the grid during the wait and change what there
        // is to do.
        MergeBoard.RequestDisableCrateGifts(true, this);
        // The wallet is emptied first, so the first case really has 0 coins and only the merge is
        // left to show.
        Wallet.CoinsRemove(Wallet.Coins, Wallet.CurrencySpendReason.QUICK_BUY_SHIP);
        Wallet.CoinsAdd(coins, Wallet.CurrencySource.DEBUG);
        // One second before the time there is no hand, and two seconds later, one second past it,
        // there must be one.
        _host.Advance(WaitTime - 1);
        Assert.False(IsHandShowing);
        _host.Advance(2);
        // Waits for the hand to go and expects that to fail: it must be there now and stay for all
        // 15 seconds.
        Assert.False(_host.AdvanceUntil(static () => !IsHandShowing, 15));
        Assert.True(ScreenStack.IsHubUncovered);

        _host.Tap("Track view");
        _host.Advance(1);
        Assert.False(IsHandShowing);
    }

    [Fact]
    public void Who_plays_with_keys_is_not_idle()
    {
        Begin(ItemId.SHIP_03, ItemId.SHIP_03);
        // Goes on for five seconds beyond the waiting time with one key each second. The hand
        // would appear inside the loop if keys did not count as activity.
        for (int second = 0; second < WaitTime + 5; second++)
        {
            _host.Press(second % 2 == 0 ? Key.Left : Key.Right);
            _host.Advance(1);
            Assert.False(IsHandShowing);
        }
        // A second has already passed since the last key, so the player has now been idle for one
        // second more than the waiting time.
        _host.Advance(WaitTime);
        Assert.True(IsHandShowing);
        _host.Press(Key.Left);
        _host.Advance(0.5);
        Assert.False(IsHandShowing);
    }

    [Fact]
    public void Who_wants_a_ship_that_has_no_place_is_shown_at_once_how_to_make_room()
    {
        Begin(ItemId.SHIP_03, ItemId.SHIP_03);
        Wallet.CoinsAdd(1e9, Wallet.CurrencySource.DEBUG);
        // Fills the remaining places, so the quick buy below has nowhere to put its ship. The pair
        // of SHIP_03 is still there to be merged.
        while (MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_04)) { }
        _host.Advance(2);
        _host.Tap("Quick buy");
        // Half a second after the tap the hand must be there, so it answers the failed purchase
        // and does not wait for the player to be idle.
        _host.Advance(0.5);
        Assert.True(IsHandShowing);
    }

    [Fact]
    public void Where_nothing_can_be_merged_any_more_the_player_learns_to_scrap_a_ship()
    {
        // SHIP_10 and SHIP_11 stand alone and SHIP_12 fills the rest. Only the SHIP_12s have
        // equals, and the test relies on those not being mergeable here.
        KnownShips.Unlock(ItemId.SHIP_12);
        Begin(ItemId.SHIP_10, ItemId.SHIP_11);
        while (MergeGrid.Of(TrackId.VEXHOLT).TryAdd(ItemId.SHIP_12)) { }
        var player = new SensiblePlayer(_host);
        // Keeps the text once it has been seen, because the trainer may be gone by the time the
        // hand shows. The loop ends only when both have happened, or after 40 steps.
        string told = "";
        for (int step = 0; step < 40 && !(told.Length > 0 && IsHandShowing); step++)
        {
            if (
                ScreenCharacterPopup.Instance is { IsShowing: true, CurrentPanel.SpeechBubbleText.Text: var text }
                && text == LocalisedTexts.Instance.GetString("TEXT_FULL_GRID")
            )
                told = text;
            player.Act();
        }
        Assert.NotEqual("", told);
        Assert.True(IsHandShowing);

        // Of the two single ships it must be SHIP_11 that is in the way, not the lower SHIP_10.
        // Once that one is scrapped, none is found any more and the hand goes.
        var slot = MergeBoard.Instance!.FindShipInTheWay()!;
        Assert.Equal(ItemId.SHIP_11, slot.MergeableObject!.ItemId);
        _host.DragFromTo(
            Elements.MiddleOf(slot.Rect),
            Elements.MiddleOf(ScreenLayerNavigationPanel.Instance!.TrashButton.Rect),
            seconds: 1
        );
        _host.Advance(1);
        Assert.Null(MergeBoard.Instance.FindShipInTheWay());
        Assert.False(IsHandShowing);
    }

    [Fact]
    public void The_hint_makes_room_for_what_the_hub_has_to_show()
    {
        Begin(ItemId.SHIP_03, ItemId.SHIP_03);
        _host.Advance(WaitTime + 1);
        // Starts as true, so the test also fails if the hub never runs the moment added below.
        // That moment is always ready, and it notes whether the hand is still there when its turn
        // comes.
        bool wasHandShowing = true;
        HubMoments.Add(HubMoment.DailyGift, static () => true, () => wasHandShowing = IsHandShowing);
        _host.Advance(1);
        Assert.False(wasHandShowing);
    }

    [Fact]
    public void Who_thinks_at_the_printers_finds_the_hub_as_it_was()
    {
        GameData.Instance.Configure(JsonNode.Parse("""{"GameData":[{"Key":"HASFTUE","Value":false}]}"""));
        (SamplePlayer.Racer with { Rank = 20, BestShip = ItemId.SHIP_20 }).Create();
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_10, MergeSlotState.Full);
        _host.StartOnHub();
        _host.Advance(8);
        _host.TapAt(new(360, 900));
        _host.Advance(3);
        Assert.True(Features.Open(Feature.PRINTER_ROOM));
        // Twice the waiting time passes in the printer room. No hand may show there, and going
        // back must lead to a hub with nothing on top of it.
        _host.Advance(2 * WaitTime);
        Assert.False(IsHandShowing);
        _host.Press(Key.Back);
        _host.Advance(5);
        Assert.True(ScreenStack.IsHubUncovered);
    }

    [Theory]
    [InlineData(ItemId.SHIP_24)]
    [InlineData(ItemId.SHIP_60)]
    public void The_best_ship_of_a_class_is_praised_once(ItemId ship)
    {
        Begin(ItemId.SHIP_03, ItemId.SHIP_04);
        KnownShips.Unlock(ship);
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance!.IsShowing, 5));
        _host.Advance(1);
        // The remark may have several pages, so the ground is tapped once a second until the popup
        // has closed.
        while (ScreenCharacterPopup.Instance!.IsShowing)
        {
            _host.Tap("ScreenCharacterPopup/Ground");
            _host.Advance(1);
        }
        // Five quiet seconds, as long as the first remark was given to appear, show that it is not
        // repeated.
        Assert.False(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance!.IsShowing, 5));
    }

    [Fact]
    public void Who_could_beat_the_first_boss_but_only_merges_hears_of_races()
    {
        UnlockRaces();
        // The ships are unlocked before the hub starts, so they are already known when the waiting
        // time begins.
        for (var ship = ItemId.SHIP_01; ship <= ItemId.SHIP_12; ship++)
            KnownShips.Unlock(ship);
        _host.StartOnHub();
        // Nothing may be said until 20 seconds before the time. The 90 seconds below then reach 70
        // seconds past it.
        _host.Advance(GameData.Instance.MergePromptWaitTime - 20);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);
        // A golden ship that is in play comes first.
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance.IsShowing, 90));
    }

    [Fact]
    public void Who_stays_at_the_races_hears_of_ships_and_the_reward_cards_start_the_time_anew()
    {
        UnlockRaces();
        Begin(ItemId.SHIP_03, ItemId.SHIP_04);
        Assert.True(Features.Open(Feature.RACE_AREA));
        // Uses up all but 20 seconds of the waiting time, so a clock that is not started anew by
        // the reward cards would run out soon after them.
        _host.Advance(GameData.Instance.RacePromptWaitTime - 20);
        Assert.False(ScreenCharacterPopup.Instance!.IsShowing);

        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        RewardPicks.Earn(cup, cup.Races[0], [true]);
        GameModes.Current = GameModes.GameMode.QuickRace;
        Travel.FromRace(onArrived: static () => { });
        Assert.True(_host.AdvanceUntil(static () => ScreenRewardBoard.Instance!.IsShowing, 10));
        _host.Advance(5);
        RewardPicks.Take();
        Travel.ToRaceMenu();
        // Almost the whole time must pass in silence once more after the return to the races. Only
        // then may the trainer speak, at the latest 40 seconds after the time is up.
        Assert.False(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance.IsShowing, GameData.Instance.RacePromptWaitTime - 20));
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance.IsShowing, 60));
    }

    private static void UnlockRaces()
    {
        PlayersRank.SetFor(Feature.CHAMPIONSHIP);
    }

    [Fact]
    public void Who_has_all_cards_hears_a_word_about_it_once()
    {
        Begin(ItemId.SHIP_03, ItemId.SHIP_04);
        // The cards are unlocked while the hub is running, so the remark has to come without a new
        // start.
        foreach (var card in GameData.Instance.CardData.Cards)
            CollectedCards.UnlockCard(card.Id);
        Assert.True(_host.AdvanceUntil(static () => ScreenCharacterPopup.Instance is { IsSpeaking: true }, 10));
        Assert.Equal(
            LocalisedTexts.Instance.GetString("TEXT_ALL_CARDS"),
            ScreenCharacterPopup.Instance!.CurrentPanel.SpeechBubbleText.Text
        );
        _host.Advance(1);
        ScreenCharacterPopup.CloseScreen();
        _host.Advance(2);
        // Looks for anybody at all and not for this text, so the trainer has to stay silent for
        // ten seconds after being closed.
        Assert.False(_host.AdvanceUntil(static () => ScreenCharacterPopup.IsAnybodyThere, 10));
    }

    /// <summary>
    /// The grid is set before the hub starts, so the hub comes up with these two ships in its first
    /// two slots. Tests that need a full grid add the rest afterwards.
    /// </summary>
    private void Begin(ItemId one, ItemId other)
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(one, MergeSlotState.InPlay);
        MergeGrid.Of(TrackId.VEXHOLT)[1] = new(other, MergeSlotState.InPlay);
        _host.StartOnHub();
    }
}
