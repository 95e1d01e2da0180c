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
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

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
    public void A_ship_dropped_on_the_trash_can_is_gone()
    {
        _host.Drag("Slot 1", onto: "Quick buy place");
        _host.Advance(0.5);
        Assert.Equal(MergeSlotState.Empty, MergeManager.Instance!.MergeSlots[0].State);
        Assert.False(ScreenMessagePopup.Instance is { IsShowing: true });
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
        Assert.Contains("In the garage", ScreenCharacterPopup.Instance!.CurrentPanel.TxtSpeechBubble.Text);
        Assert.Equal(0, bought);
        _host.Tap("ScreenCharacterPopup/Ground");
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
        Assert.Equal(waiting, collected, 1e-6);
        Assert.False(ScreenOfflineEarnings.Instance.IsShowing);
    }

    [Fact]
    public void Short_absences_bring_no_greeting_and_are_paid_together_with_the_next_one()
    {
        foreach (int minutes in new[] { 4, 5 })
        {
            _host.PutAway(TimeSpan.FromMinutes(minutes));
            _host.Advance(5);
            Assert.False(ScreenOfflineEarnings.Instance is { IsShowing: true });
        }
        _host.PutAway(TimeSpan.FromMinutes(3));
        Assert.True(_host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true }));
        double rate = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT, getOfflineEarnings: true);
        Assert.Equal(12 * 60 * rate, ControllerOfflineEarnings.Instance.OfflineEarnings, 12 * rate);
    }

    [Fact]
    public void Without_ads_the_first_multiplier_is_free_and_rules_out_the_other()
    {
        ControllerCurrency.GemsAdd(100, ControllerCurrency.CurrencySource.DEBUG);
        double gems = ControllerCurrency.Gems;
        _host.PutAway(TimeSpan.FromHours(1));
        Assert.True(_host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        var screen = ScreenOfflineEarnings.Instance!;
        double coins = screen.CalculateEarnings(andUpdateUI: false);
        Assert.False(screen.AdBtnIcon.IsActive);
        Assert.True(screen.BtnRewardBonusGems.IsInteractable);

        _host.Tap("Watch");
        _host.Tap("Multiply");

        Assert.Equal((coins * 2, gems), (screen.CalculateEarnings(andUpdateUI: false), ControllerCurrency.Gems));
        Assert.False(screen.BtnRewardBonusRewardVid.IsInteractable || screen.BtnRewardBonusGems.IsInteractable);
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
        bool isStillSeen = true;
        ScreenLevelUp.Closed += _ => isStillSeen = screen.IsShowing;
        _host.Tap("Rewards/Buttons/OK");
        _host.Advance(1);
        Assert.False(isStillSeen);
    }

    [Fact]
    public void The_card_of_a_new_feature_stays_in_its_place_while_others_follow()
    {
        ControllerProgression.SetPlayerLevel(6);
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp.Instance is { IsShowing: true }));
        var features = ScreenLevelUp.Instance!.RewardsPanel.FeatureWidgets;
        Assert.True(_host.AdvanceUntil(() => Shown().Length == 1));
        _host.Frame();
        var (first, place) = (Shown()[0], Elements.MiddleOf(Shown()[0].Rect));
        Assert.True(_host.AdvanceUntil(() => !ScreenLevelUp.Instance.IsIntroSequenceRunning));
        Assert.True(Shown().Length > 3);
        Assert.Equal(place, Elements.MiddleOf(first.Rect));

        SceneObject[] Shown() => [.. features.Select(static feature => feature.Card).Where(static card => card.IsActive)];
    }

    private void Start()
    {
        _host.StartOnHub();
        _host.Advance(0.5);
    }
}
