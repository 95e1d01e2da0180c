/*
 * Checks how the hub pays for time in which the game was put away, killed or left for other pages.
 * The tests note the coins and the clock or listen to Wallet.Gained, let the host play an absence,
 * move time on and compare the gain with a formula. A short absence is paid by coins that fly in,
 * a longer one through ScreenOfflineEarnings. AssertHasEarned does the sum for several tests, so
 * its starting values must be read before the first absence.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Bars;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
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
        // Without this lower bound the comparison below would also hold for nothing waiting and
        // nothing collected.
        Assert.InRange(waiting, 1, double.MaxValue);
        double collected = 0;
        // The ship goes on earning meanwhile, so gains are filtered by their source instead of
        // comparing the balance.
        Wallet.Gained += (amount, _, source) => collected += source == Wallet.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        Host.Tap("Collect");
        // A second collect while the page is on its way out. If it paid again, the sum would be
        // twice what is expected.
        ScreenOfflineEarnings.Instance!.OnCollectButton();
        Host.Advance(2);
        Assert.Equal(waiting * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid, collected, 1e-6);
        Assert.False(ScreenOfflineEarnings.Instance.IsShowing);
    }

    /// <param name="absences">In minutes. Negative ones set the clock back.</param>
    [Theory]
    [InlineData(5, 5)]
    [InlineData(12, 6, 6)]
    [InlineData(4 + 5, 4, -4, 3, 6)]
    public void What_a_short_absence_has_brought_flies_in_at_once(int minutesPaid, params int[] absences)
    {
        // Time counts once, even when the clock is set back. With 4, -4, 3 and 6 the clock ends 9
        // minutes after the start: 4 are paid at first, the next 3 lie within those 4, and the
        // last 6 bring the remaining 5.
        var (coins, start) = (Wallet.Coins, Clock.RealTime);
        foreach (int minutes in absences)
        {
            Host.PutAway(TimeSpan.FromMinutes(minutes));
            // Leaves the coins time to land before the next absence, so that absences are paid one
            // by one and do not add up to a long one.
            Host.Advance(1.5);
        }
        AssertHasEarned(coins, start, minutesPaid);
    }

    [Fact]
    public void Who_looks_at_other_pages_was_not_away()
    {
        const int looks = 20;
        const double secondsOfLook = 4;
        var income = GridIncome.Instance;
        var (coins, start) = (Wallet.Coins, Clock.RealTime);
        var track = income.CurrentGrid!.Value;
        bool isPaid = false;
        Wallet.Gained += (_, _, source) => isPaid |= source == Wallet.CurrencySource.OFFLINE_EARNINGS;
        for (int look = 0; look < looks; look++)
        {
            Host.Advance(1.3);
            // Ending the session and starting it again on the same track is what a visit to
            // another page amounts to here; the host itself is never put away.
            income.OnMergeGridSessionEnd();
            Host.Advance(secondsOfLook);
            income.OnMergeGridSessionStart(track);
        }
        Host.Advance(1.5);
        Assert.Equal((false, 0), (isPaid, income.OfflineEarnings));
        // Seconds on other pages count only with the offline multiplier. Twenty rounds of 1.3 and
        // 4 seconds and the last 1.5 make about 107.5 seconds, 80 of them elsewhere, so 27.5 are
        // paid in full and 80 times the multiplier is added.
        double secondsPaid = Clock.RealTime - start - looks * secondsOfLook * (1 - GameData.Instance.OfflineEarningsMultiplier);
        double rate = Earnings.GetEarningsPerSecond(track);
        Assert.Equal(coins + secondsPaid * rate, Wallet.Coins, tolerance: 3 * rate);
    }

    [Fact]
    public void What_a_short_absence_has_brought_waits_for_a_page_that_would_come_over_it()
    {
        Host.Advance(1);
        Host.PutAway(TimeSpan.FromMinutes(5));
        // Makes a level-up page due together with the coins. The coins must still be waiting once
        // that page is open, or they would fly in behind it.
        PilotProgress.SetPlayerLevel(PilotProgress.PlayerLevel + 1);
        Assert.True(Host.AdvanceUntil(static () => ScreenLevelUp.Instance is { IsShowing: true }));
        Assert.True(GridIncome.Instance.IsLittleWaiting);
    }

    /// <param name="runs">Seconds after which the game ends without a word, again and again. The coins fly for three quarters of a second.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0, 0, 0.2)]
    [InlineData(0.2, 0.2)]
    [InlineData(0.6, 0)]
    [InlineData(1)]
    public void What_a_short_absence_has_brought_comes_once_however_often_the_game_is_killed(params double[] runs)
    {
        var (coins, start) = (Wallet.Coins, Clock.RealTime);
        Host.PutAway(TimeSpan.FromMinutes(5));
        foreach (double seconds in runs)
        {
            // The runs cover each stage of the payment: 0 ends the game before any time has
            // passed, 0.2 and 0.6 while coins are in the air, and 1 after they have landed. Coins
            // in flight must not be lost, nor landed ones paid again.
            Host.Advance(seconds);
            Host.Kill();
            Start();
        }
        Host.Advance(1.5);
        AssertHasEarned(coins, start, minutesAway: 5);
    }

    [Fact]
    public void Short_absences_during_a_lesson_are_paid_after_it_and_greeted_together_if_they_are_long()
    {
        // Calm is asked for in the name of this test and must be given back with the same owner.
        HubMoments.RequestCalm(true, this);
        var (coins, start) = (Wallet.Coins, Clock.RealTime);
        Host.PutAway(TimeSpan.FromMinutes(6));
        Host.Advance(1.5);
        // Zero minutes: the absence is held back, not yet paid, while the ordinary income runs on.
        AssertHasEarned(coins, start, minutesAway: 0);
        HubMoments.RequestCalm(false, this);
        Host.Advance(1.5);
        AssertHasEarned(coins, start, minutesAway: 6);

        HubMoments.RequestCalm(true, this);
        // Six minutes alone flew in above, but two such absences held back together make twelve,
        // which is long enough for the page.
        for (int i = 0; i < 2; i++)
            Host.PutAway(TimeSpan.FromMinutes(6));
        HubMoments.RequestCalm(false, this);
        Assert.True(Host.AdvanceUntil(static () => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        Host.Tap("Collect");
        Host.Advance(1.5);
        // The starting values are still those from the top, so all three absences count: 6 + 6 +
        // 6.
        AssertHasEarned(coins, start, minutesAway: 18);
    }

    [Theory]
    [InlineData("", 2)]
    [InlineData("removed", 2)]
    [InlineData("connected", 1)]
    public void A_short_absence_brings_what_a_video_would_where_that_costs_nothing(string ads, int times)
    {
        // Without a network, or with the ads removed, no video has to be watched, so the doubled
        // amount is given at once. Only a connected network leaves the plain amount.
        AdSystems.HaveAdsBeenRemoved = ads == "removed";
        if (ads == "connected")
            AdSystems.Connect(new AdNetwork(new TestAds()));
        double collected = 0;
        Wallet.Gained += (amount, _, source) => collected += source == Wallet.CurrencySource.OFFLINE_EARNINGS ? amount : 0;
        Host.PutAway(TimeSpan.FromMinutes(5));
        // Read before time moves on, because the payment uses up what is waiting.
        double waiting = GridIncome.Instance.OfflineEarnings;
        Host.Advance(1.5);
        Assert.Equal(times * waiting, collected, 1e-6 * waiting);
    }

    [Fact]
    public void The_words_about_a_short_absence_have_room_in_each_language()
    {
        var sign = ScreenLayerStatsPanel.Instance!.Object.GetInChildren<EarnedMeanwhile>()!.Sign;
        foreach (string language in LocalisedTexts.Instance.AvailableLanguages)
        {
            // The language must be set before Localise is asked, as the text is looked up anew for
            // each key.
            LocalisedTexts.Instance.Language = language;
            foreach (string key in new[] { "UI.AWAY.IN_RACE", "UI.AWAY.SHORTLY" })
            {
                sign.Say(string.Format(ScreenBase.Localise(key), "+888.8AM"));
                Assert.True(sign.Text.FitsIn, sign.Text.Text);
            }
        }
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1920, 1080)]
    public void The_coins_of_a_short_absence_do_not_fly_over_their_number(int width, int height)
    {
        Host.Resize(width, height);
        var number = ScreenLayerStatsPanel.Instance!.CoinsText.Rect;
        var flying = ScreenLayerReward.Instance!.Flights.Instances;
        for (int i = 0; i < 5; i++)
        {
            Host.PutAway(TimeSpan.FromMinutes(5));
            // Assert.All passes on an empty collection, so the test has to wait for the first coin
            // or it would check nothing. From then on each frame is looked at until the last coin
            // is gone.
            Assert.True(Host.AdvanceUntil(flying.Any));
            for (; flying.Any(); Host.Frame())
                Assert.All(flying, coin => Assert.False(number.GetScreenArea().Contains(Elements.MiddleOf(coin.Rect))));
        }
    }

    [Fact]
    public void Whoever_has_bought_the_ads_away_chooses_between_a_free_multiplier_and_a_better_one()
    {
        AdSystems.HaveAdsBeenRemoved = true;
        Wallet.GemsAdd(100, Wallet.CurrencySource.DEBUG);
        // Read after the gift of gems, so that it shows whether the free multiplier costs any.
        double gems = Wallet.Gems;
        Host.PutAway(TimeSpan.FromHours(1));
        Assert.True(Host.AdvanceUntil(() => ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false }));
        var screen = ScreenOfflineEarnings.Instance!;
        double coins = ScreenOfflineEarnings.Earnings;
        Assert.False(screen.AdIcon.IsActive);
        Assert.True(screen.GemsBonusButton.IsInteractable);

        Host.Tap("Watch");
        // The free multiplier has been taken, so this tap must change nothing: the earnings stay
        // doubled once, the gems stay whole and both buttons are off.
        Host.Tap("Multiply");

        Assert.Equal((coins * 2, gems), (ScreenOfflineEarnings.Earnings, Wallet.Gems));
        Assert.False(screen.VideoBonusButton.IsInteractable || screen.GemsBonusButton.IsInteractable);
    }

    /// <summary>Checks the coins of somebody who was on the hub all the time, except for so many minutes.</summary>
    private static void AssertHasEarned(double coinsBefore, double start, int minutesAway)
    {
        double rate = Earnings.GetEarningsPerSecond(TrackId.VEXHOLT);
        // A paid absence is worth the offline share times the video's multiplier. Five minutes
        // therefore count as 300 seconds times both factors.
        double shareAway = GameData.Instance.OfflineEarningsMultiplier * GameData.Instance.OfflineEarningsBonusMultiplierRewardVid;
        // Absences are added by themselves, so the sum relies on RealTime not moving while the
        // game is put away.
        double seconds = Clock.RealTime - start + minutesAway * 60 * shareAway;
        // Up to five seconds of income may be missing or too much, since income does not arrive
        // evenly with the clock.
        Assert.Equal(coinsBefore + seconds * rate, Wallet.Coins, tolerance: 5 * rate);
        Assert.False(ScreenOfflineEarnings.Instance is { IsShowing: true });
    }
}
