using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Hub;

public sealed class HomecomingTests : OneShipOnHub
{
    [Fact]
    public void What_ships_earned_while_the_player_was_away_is_collected_once()
    {
        Host.Restart(away: TimeSpan.FromHours(3));
        Start();
        Assert.True(Host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        double waiting = GridIncome.Instance.OfflineEarnings;
        Assert.InRange(waiting, 1, double.MaxValue);
        double collected = 0;
        Wallet.Gained += (amount, _, source) => collected += source == Wallet.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        Host.Tap("Collect");
        ScreenOfflineEarnings.Instance!.OnCollectButton();
        Host.Advance(2);
        Assert.Equal(waiting * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid, collected, 1e-6);
        Assert.False(ScreenOfflineEarnings.Instance.IsShowing);
    }

    /// <param name="isKilled">The game ends without a word as the player comes back, and again while the coins fly.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_short_absence_has_brought_flies_in_at_once_and_comes_only_once(bool isKilled)
    {
        double coins = Wallet.Coins;
        double rate = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT);
        double start = Clock.RealTime;
        Host.PutAway(TimeSpan.FromMinutes(5));
        if (isKilled)
        {
            Kill();
            Assert.True(Host.AdvanceUntil(static () => GridIncome.Instance.OfflineEarnings == 0));
            Host.Advance(0.2);
            Kill();
        }
        Host.Advance(3);

        Assert.False(ScreenOfflineEarnings.Instance is { IsShowing: true });
        Assert.Equal(0, GridIncome.Instance.OfflineEarnings);
        double away = 5 * 60 * GameData.Instance.OfflineEarningsMultiplier * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid;
        double here = Clock.RealTime - start;
        Assert.Equal(coins + (away + here) * rate, Wallet.Coins, 5 * rate);

        void Kill()
        {
            Host.Kill();
            Start();
        }
    }

    [Fact]
    public void Whoever_has_bought_the_ads_away_chooses_between_a_free_multiplier_and_a_better_one()
    {
        AdSystems.HaveAdsBeenRemoved = true;
        Wallet.GemsAdd(100, Wallet.CurrencySource.DEBUG);
        double gems = Wallet.Gems;
        Host.PutAway(TimeSpan.FromHours(1));
        Assert.True(Host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        var screen = ScreenOfflineEarnings.Instance!;
        double coins = ScreenOfflineEarnings.Earnings;
        Assert.False(screen.AdIcon.IsActive);
        Assert.True(screen.GemsBonusButton.IsInteractable);

        Host.Tap("Watch");
        Host.Tap("Multiply");

        Assert.Equal((coins * 2, gems), (ScreenOfflineEarnings.Earnings, Wallet.Gems));
        Assert.False(screen.VideoBonusButton.IsInteractable || screen.GemsBonusButton.IsInteractable);
    }
}
