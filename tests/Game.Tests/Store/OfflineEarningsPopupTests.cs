using GameDefines;
using Quennarvolt.Content;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Tests.Merge;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Store;

public sealed class OfflineEarningsPopupTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);
    private double _collected;

    public OfflineEarningsPopupTests()
    {
        MergeGrid.Of(eTrackID.VEXHOLT)[0] = new(eItemID.SHIP_03, eMergeSlotState.INPLAY);
        new SensiblePlayer(_host).Start();
        ReturnAfterThreeHours();
    }

    private static ScreenOfflineEarnings Popup => ScreenOfflineEarnings._pInstance!;

    private static double Waiting => ControllerOfflineEarnings._pInstance._pOfflineEarnings;

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void A_video_multiplies_once_if_it_is_seen_to_its_end()
    {
        double waiting = Waiting;
        WatchVideo(seconds: 2);
        Assert.Equal(waiting, Popup.CalculateEarnings(andUpdateUI: false));

        WatchVideo(seconds: 6);
        Popup.OnBtnWatchAd();
        Popup.OnBtnGems();
        _host.Tap("Collect");
        Popup.OnBtnCollect();
        _host.Advance(2);

        Assert.Equal(waiting * GameData._pInstance._pOfflineEarningsBonusMultiplier_RewardVid, _collected, 1e-6 * waiting);
        Assert.False(Popup._pIsShowing);
        ReturnAfterThreeHours();
        Assert.Equal(Waiting, Popup.CalculateEarnings(andUpdateUI: false));
    }

    [Fact]
    public void What_gems_have_multiplied_is_paid_when_the_game_is_put_away()
    {
        double waiting = Waiting;
        double gems = ControllerCurrency._pGems;
        _host.Tap("Multiply");
        Assert.Equal(gems - GameData._pInstance._pOfflineEarningsBonusMultiplier_GemsCost, ControllerCurrency._pGems);

        _host.PutAway(TimeSpan.FromSeconds(5));
        _host.Advance(3);

        Assert.Equal(waiting * GameData._pInstance._pOfflineEarningsBonusMultiplier_Gems, _collected, 1e-6 * waiting);
        Assert.False(Popup._pIsShowing);
    }

    private void ReturnAfterThreeHours()
    {
        _host.PutAway(TimeSpan.FromHours(3));
        ControllerCurrency._OnGained += Count;
        Assert.True(_host.AdvanceUntil(() => Popup is { _pIsShowing: true, _pIsTweening: false }));
        _collected = 0;

        void Count(double amount, eCurrencyUnit unit, ControllerCurrency.ECurrencySource source) =>
            _collected += source == ControllerCurrency.ECurrencySource.OFFLINE_EARNINGS ? amount : 0;
    }

    /// <summary>The button itself may be off: the machine that runs the test needs no network.</summary>
    private void WatchVideo(double seconds)
    {
        Popup.OnBtnWatchAd();
        _host.Advance(seconds);
        Assert.True(ScreenFakeAd._pInstance!._pIsShowing);
        _host.Tap("ScreenFakeAd/Close");
        _host.Advance(0.5);
    }
}
