using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Meta.Progression;
using Quennarvolt.Game.Services.Monetisation;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Tutorials.Popups;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HubTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public HubTests()
    {
        ProjectGDPRFacade.GiveConsent();
        MergeGrid.Of(eTrackID.VEXHOLT)[0] = new(eItemID.SHIP_03, eMergeSlotState.INPLAY);
        Start();
    }

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void Quick_buy_takes_the_price_and_brings_a_crate_until_the_grid_is_full()
    {
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.ECurrencySource.IDLE_INCOME);
        _host.Advance(0.1);
        double price = ControllerProgression.GetShipCostQuickBuy(eShipClass.D);
        double spent = 0;
        ControllerCurrency._OnSpent += (amount, _, _) => spent += amount;
        _host.Tap("Quick buy");
        Assert.Equal(price, spent);
        Assert.Equal(price * 1.2, ControllerProgression.GetShipCostQuickBuy(eShipClass.D), 1e-6);
        for (int i = 0; i < 20; i++)
            _host.Tap("Quick buy");
        double whenFull = spent;
        Assert.False(MergeManager._pInstance!.IsThereFreeMergeSlot());
        _host.Tap("Quick buy");
        Assert.Equal(whenFull, spent);
    }

    [Fact]
    public void The_referee_warns_once_of_a_price_for_which_the_next_ship_is_a_bargain()
    {
        while (ControllerProgression.GetShipPurchaseCost(1) <= 4 * GameData._pInstance.GetShipData(2)!._pBaseCost)
            ControllerProgression.IncreaseShipPurchaseCount(1);
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.ECurrencySource.IDLE_INCOME);
        int bought = 0;
        ScreenLayerNavigationPanel._pInstance!._OnBtnQuickBuyPressed += () => bought++;
        _host.Advance(0.1);
        _host.Tap("Quick buy");
        _host.Advance(1);
        Assert.Contains("next level", ScreenCharacterPopup._pInstance!._txtSpeechBubble.Text);
        Assert.Equal(0, bought);
        _host.Tap("ScreenCharacterPopup/Dim");
        _host.Advance(1);
        _host.Tap("Quick buy");
        Assert.Equal(1, bought);
    }

    [Fact]
    public void The_next_ship_can_be_bought_as_soon_as_the_player_lets_go_of_another()
    {
        ControllerCurrency.CoinsAdd(1e9, ControllerCurrency.ECurrencySource.IDLE_INCOME);
        _host.Drag("Slot 1", onto: "Slot 2", seconds: 1);
        double spent = 0;
        ControllerCurrency._OnSpent += (amount, _, _) => spent += amount;
        _host.Tap("Quick buy");
        Assert.True(spent > 0);
    }

    [Fact]
    public void A_ship_dropped_on_the_trash_can_is_gone()
    {
        _host.Drag("Slot 1", onto: "Quick buy", seconds: 1);
        Assert.Equal(eMergeSlotState.EMPTY, MergeManager._pInstance!._mergeSlots[0]._pState);
    }

    [Fact]
    public void What_ships_earned_while_the_player_was_away_is_collected_once()
    {
        _host.Restart(away: TimeSpan.FromHours(3));
        Start();
        Assert.True(_host.AdvanceUntil(() => ScreenOfflineEarnings._pInstance is { _pIsShowing: true, _pIsTweening: false }));
        double waiting = ControllerOfflineEarnings._pInstance._pOfflineEarnings;
        Assert.InRange(waiting, 1, double.MaxValue);
        double collected = 0;
        ControllerCurrency._OnGained += (amount, _, source) => collected += source == ControllerCurrency.ECurrencySource.OFFLINE_EARNINGS ? amount : 0;
        _host.Tap("Collect");
        ScreenOfflineEarnings._pInstance!.OnBtnCollect();
        _host.Advance(2);
        Assert.Equal(waiting, collected, 1e-6);
        Assert.False(ScreenOfflineEarnings._pInstance._pIsShowing);
    }

    [Fact]
    public void Ranks_that_came_quickly_are_rewarded_together_once_and_also_after_a_restart()
    {
        ControllerProgression.SetPlayerLevel(2);
        ControllerProgression.SetPlayerLevel(14);
        var rewards = RankRewards.Between(1, 14);
        double gems = ControllerCurrency._pGems;
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp._pInstance is { _pIsShowing: true }));
        _host.Restart();
        Start();
        Assert.True(_host.AdvanceUntil(() => ScreenLevelUp._pInstance is { _pIsShowing: true, _pIsIntroSequenceRunning: false }));
        _host.Tap("Rewards/Buttons/OK");
        _host.Advance(3);
        Assert.Equal(gems + rewards.Gems, ControllerCurrency._pGems);
        Assert.Equal(rewards.Shards, ControllerCurrency._pShards);
        Assert.False(ScreenLevelUp._pInstance!._pIsShowing);
    }

    private void Start()
    {
        Scenes.Load(StartUpScenes.First);
        Assert.True(_host.AdvanceUntil(() => ScreenMainUI._pInstance is { _pIsShowing: true, _pIsTweening: false }));
        _host.Advance(0.5);
    }
}
