using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HubTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public HubTests()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[0] = new(ItemId.SHIP_03, MergeSlotState.InPlay);
        Start();
    }

    public void Dispose()
    {
        _host.AssertNoErrors();
        _host.Dispose();
    }

    [Fact]
    public void Quick_buy_takes_the_price_and_brings_a_crate_until_the_grid_is_full()
    {
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.CurrencySource.IDLE_INCOME);
        _host.Advance(0.1);
        double price = ControllerProgression.GetShipCostQuickBuy(ShipClass.D);
        double spent = 0;
        ControllerCurrency.Spent += (amount, _, _) => spent += amount;
        _host.Tap("Quick buy");
        Assert.Equal(price, spent);
        Assert.Equal(price * 1.2, ControllerProgression.GetShipCostQuickBuy(ShipClass.D), 1e-6);
        for (int i = 0; i < 20; i++)
            _host.Tap("Quick buy");
        double whenFull = spent;
        Assert.False(MergeManager.Instance!.IsThereFreeMergeSlot());
        _host.Tap("Quick buy");
        Assert.Equal(whenFull, spent);
    }

    [Fact]
    public void A_language_chosen_in_the_settings_holds_at_once_and_for_the_next_start()
    {
        Assert.Contains("TEST TRACK", ScreenMainUI.Instance!.TxtStatus.Text);
        _host.Tap("Settings");
        _host.Advance(1);
        _host.Tap("Tabs/DE");
        _host.Advance(0.1);
        Assert.Contains("TESTSTRECKE", ScreenMainUI.Instance.TxtStatus.Text);
        _host.Restart();
        Assert.Equal("DE", LocalisationFacade.Instance.Language);
    }

    [Fact]
    public void A_ship_dropped_on_the_trash_can_is_gone_and_one_that_cannot_be_bought_back_only_after_a_question()
    {
        MergeGrid.Of(TrackId.VEXHOLT)[1] = new(ItemId.SHIP_01, MergeSlotState.InPlay);
        _host.Advance(0.5);
        var slots = MergeManager.Instance!.MergeSlots;
        Scrap("Slot 2");
        Assert.Equal((MergeSlotState.Empty, false), (slots[1].State, ScreenMessagePopup.Instance!.IsShowing));

        Scrap("Slot 1");
        _host.Tap("ScreenMessagePopup/Popup/Buttons/No");
        _host.Advance(1);
        Assert.Equal(ItemId.SHIP_03, slots[0].MergeableObject?.ItemId);

        Scrap("Slot 1");
        _host.Tap("ScreenMessagePopup/Popup/Buttons/Yes");
        _host.Advance(1);
        Assert.Equal(MergeSlotState.Empty, slots[0].State);

        void Scrap(string slot)
        {
            _host.Drag(slot, onto: "Quick buy place");
            _host.Advance(1);
        }
    }

    [Fact]
    public void The_referee_warns_once_of_a_price_for_which_the_next_ship_is_a_bargain()
    {
        while (ControllerProgression.GetShipPurchaseCost(1) <= 4 * GameData.Instance.GetShipData(2)!.BaseCost)
            ControllerProgression.IncreaseShipPurchaseCount(1);
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.CurrencySource.IDLE_INCOME);
        int bought = 0;
        ScreenLayerNavigationPanel.Instance!.BtnQuickBuyPressed += () => bought++;
        _host.Advance(0.1);
        _host.Tap("Quick buy");
        _host.Advance(1);
        Assert.Contains("best price", ScreenCharacterPopup.Instance!.CurrentPanel.TxtSpeechBubble.Text);
        Assert.Equal(0, bought);
        _host.Tap("ScreenCharacterPopup/Dim");
        _host.Advance(1);
        _host.Tap("Quick buy");
        Assert.Equal(1, bought);
    }

    [Fact]
    public void The_next_ship_can_be_bought_as_soon_as_the_player_lets_go_of_another()
    {
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.CurrencySource.IDLE_INCOME);
        _host.Drag("Slot 1", onto: "Slot 2", seconds: 1);
        double spent = 0;
        ControllerCurrency.Spent += (amount, _, _) => spent += amount;
        _host.Tap("Quick buy");
        Assert.True(spent > 0);
    }

    [Fact]
    public void What_ships_earned_while_the_player_was_away_is_collected_once()
    {
        _host.Restart(away: TimeSpan.FromHours(3));
        Start();
        Assert.True(_host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        double waiting = ControllerOfflineEarnings.Instance.OfflineEarnings;
        Assert.InRange(waiting, 1, double.MaxValue);
        double collected = 0;
        ControllerCurrency.Gained += (amount, _, source) => collected += source == ControllerCurrency.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        _host.Tap("Collect");
        ScreenOfflineEarnings.Instance!.OnBtnCollect();
        _host.Advance(2);
        Assert.Equal(waiting * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid, collected, 1e-6);
        Assert.False(ScreenOfflineEarnings.Instance.IsShowing);
    }

    [Theory]
    [InlineData(5, 0)]
    [InlineData(180, 1e15)]
    public void After_some_minutes_away_or_to_a_rich_player_the_coins_come_in_by_themselves(int minutes, double owned)
    {
        ControllerCurrency.CoinsAdd(owned, ControllerCurrency.CurrencySource.DEBUG);
        double collected = 0;
        ControllerCurrency.Gained += (amount, _, source) => collected += source == ControllerCurrency.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        _host.PutAway(TimeSpan.FromMinutes(minutes));
        Assert.True(_host.AdvanceUntil(() => collected > 0));
        _host.Advance(3);
        Assert.Equal(minutes * 60 * Earnings.GetEarningsPerSecond(TrackId.VEXHOLT, getOfflineEarnings: true) * ControllerOfflineEarnings.FreeMultiplier, collected, collected * 0.02);
        Assert.False(ScreenOfflineEarnings.Instance!.IsShowing);
    }

    [Fact]
    public void Ranks_that_came_quickly_are_rewarded_together_once_and_also_after_a_restart()
    {
        ControllerProgression.SetPlayerLevel(2);
        ControllerProgression.SetPlayerLevel(14);
        var rewards = RankRewards.Between(1, 14);
        double gems = ControllerCurrency.Gems;
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        _host.Restart();
        Start();
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        _host.Advance(3);
        Assert.Equal(gems + rewards.Gems, ControllerCurrency.Gems);
        Assert.Equal(rewards.Shards, ControllerCurrency.Shards);
        Assert.False(ScreenLevelUp.Instance!.IsShowing);
    }

    [Fact]
    public void The_celebration_of_a_new_rank_takes_its_time_whatever_is_tapped()
    {
        ControllerProgression.SetPlayerLevel(2);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: true, IsTweening: false }));
        var screen = ScreenLevelUp.Instance!;
        _host.Advance(0.5);
        _host.TapAt(new Vector2(360, 640));
        _host.Advance(2);
        Assert.True(screen.IsIntroSequenceRunning);
        _host.Advance(1.5);
        Assert.True(screen is { IsIntroSequenceRunning: false, BtnOk.Object.IsActive: true });
    }

    private void Start()
    {
        _host.StartOnHub();
        _host.Advance(0.5);
    }
}
