using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;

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

    [Fact]
    public void Short_absences_bring_no_greeting_and_are_paid_together_with_the_next_one()
    {
        foreach (int minutes in new[] { 4, 5 })
        {
            Host.PutAway(TimeSpan.FromMinutes(minutes));
            Host.Advance(5);
            Assert.False(ScreenOfflineEarnings.Instance is { IsShowing: true });
        }
        Host.PutAway(TimeSpan.FromMinutes(3));
        Assert.True(Host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true }));
        double rate = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT, getOfflineEarnings: true);
        Assert.Equal(12 * 60 * rate, GridIncome.Instance.OfflineEarnings, 12 * rate);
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
