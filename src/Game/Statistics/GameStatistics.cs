/*
 * Starts the statistics and gathers small gains of money into sums before they are sent. OnCreated
 * connects the other statistics classes, and OnGained adds each gain to the open sum of its
 * currency. A sum is sent by Tell when its source changes, when no gain has followed for a while,
 * or when the app closes. Open sums live only in memory.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using CurrencySource = Quennarvolt.Game.Merge.Money.Wallet.CurrencySource;

namespace Quennarvolt.Game.Statistics;

/// <summary>
/// Listens to the whole game and reports to <see cref="GameEvents"/> what happens. Money that comes from one source
/// in many small parts is reported as one sum.
/// </summary>
public sealed class GameStatistics : Component
{
    /// <summary>
    /// Counted from the latest gain, not the first, so a steady stream of gains stays one sum until
    /// it stops. In the unit of Clock.RealTime.
    /// </summary>
    private const double LongestPause = 1;

    /// <summary>
    /// Names of the sources in the statistics. Money from a source without a name isn't reported, and whoever measures the game reads in
    /// the log which sources are missing here.
    /// </summary>
    private static readonly Dictionary<CurrencySource, string?> _sources = new()
    {
        [CurrencySource.IDLE_INCOME] = null,
        [CurrencySource.OFFLINE_EARNINGS] = "Offline Earnings",
        [CurrencySource.SPY_SHIP] = "Spy Ship",
        [CurrencySource.QUICK_TIME] = "Quick Time",
        [CurrencySource.REWARD_BOARD] = "Reward Board",
        [CurrencySource.DEBUG] = null,
        [CurrencySource.FTUE] = null,
        [CurrencySource.PRINTER] = "Printer",
        [CurrencySource.EVENT] = "Event",
        [CurrencySource.CARD] = "Card",
        [CurrencySource.PLAYER_RANK] = "Player Rank",
        [CurrencySource.ACHIEVEMENT] = "Achievement",
        [CurrencySource.PREMIUM_STORE_AD] = "Store Ad",
    };

    /// <summary>
    /// Holds at most one open sum for each currency, so gains from two sources in the same currency
    /// can't be open together.
    /// </summary>
    private readonly Dictionary<CurrencyUnit, Gain> _gains = [];

    protected override void OnCreated()
    {
        PlayTime.Watch();
        AppSessionEvents.SessionBegan += BeginSession;
        // The session may have begun before this component subscribed, and its event would then be
        // missed.
        if (AppSessionEvents.HasAlreadyBegunNewSession)
            BeginSession();
        ProgressStatistics.Listen();
        RaceStatistics.Listen();
        EconomyStatistics.Listen();
        StoreStatistics.Listen();
        TutorialStatistics.Listen();
        Wallet.Gained += OnGained;
        AppOpenCloseEvents.AppClosed += TellAll;
    }

    protected override void OnUpdate()
    {
        PlayTime.Advance();
        // Tell removes entries while this loop runs. Modern .NET allows that for a Dictionary, but
        // adding an entry here would make the enumeration throw.
        foreach (var (currency, gain) in _gains)
            if (Clock.RealTime > gain.LastTime + LongestPause)
                Tell(currency);
    }

    private static void BeginSession()
    {
        foreach (var tally in (Tally[])[RaceStatistics.Duels, StoreStatistics.Interstitials, StoreStatistics.RewardVideos])
            tally.BeginSession();
        ProgressStatistics.BeginSession();
    }

    private void OnGained(double amount, CurrencyUnit currency, CurrencySource source)
    {
        // A source that is listed with null is left out on purpose and silently; one that isn't
        // listed is also left out, but logged if an analytics system is connected.
        if (!_sources.TryGetValue(source, out string? placement) && AnalyticsSystems.Systems.Any())
            Log.Error($"[ProjectAnalyticsFacade] SendMoneyGained: Unexpected source: {source}");
        if (placement is null)
            return;
        // Sends the old source's sum first. After 50 from the printer, a gain of 20 from a card
        // sends 50 as "Printer" and starts a new sum.
        if (_gains.TryGetValue(currency, out var gain) && gain.Placement != placement)
            Tell(currency);
        // If Tell has just removed the entry, the default Gain has the amount 0, so the new sum
        // starts from this gain alone.
        _gains[currency] = new Gain(placement, _gains.GetValueOrDefault(currency).Amount + amount, Clock.RealTime);
    }

    private void TellAll()
    {
        foreach (var currency in _gains.Keys)
            Tell(currency);
    }

    private void Tell(CurrencyUnit currency)
    {
        // Removing the entry before recording keeps a sum from being sent twice. A sum of zero is
        // dropped.
        if (!_gains.Remove(currency, out var gain) || gain.Amount == 0)
            return;
        // Income is read when the sum is sent, not when the money came. Without a track in sight
        // it is that of the current merge track, while the reported track name stays empty.
        double income = Earnings.GetEarningsPerSecond(EconomyStatistics.TrackInSight ?? Travel.CurrentMergeTrack, includeNotInPlay: true);
        GameEvents.Record(new MoneyGained(gain.Placement, gain.Amount, Wording.Of(currency), income, EconomyStatistics.CurrentTrack));
    }

    private readonly record struct Gain(string Placement, double Amount, double LastTime);
}
