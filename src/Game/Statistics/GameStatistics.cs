using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Services.Analytics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;
using CurrencySource = Quennarvolt.Game.Merge.Economy.ControllerCurrency.CurrencySource;

namespace Quennarvolt.Game.Statistics;

/// <summary>
/// Listens to the whole game and tells <see cref="ProjectAnalyticsFacade"/> what happens. Money that comes in from one source
/// in many small parts is told as one sum.
/// </summary>
public sealed class GameStatistics : Component
{
    private const double LongestPause = 1;

    private readonly Dictionary<CurrencyUnit, Gain> _gains = [];

    protected override void OnCreated()
    {
        AppSessionEvents.SessionBegan += BeginSession;
        if (AppSessionEvents.HasAlreadyBegunNewSession)
            BeginSession();
        ProgressStatistics.Listen();
        RaceStatistics.Listen();
        EconomyStatistics.Listen();
        StoreStatistics.Listen();
        TutorialStatistics.Listen();
        ControllerCurrency.Gained += OnGained;
        AppOpenCloseEvents.AppClosed += TellAll;
    }

    protected override void OnUpdate()
    {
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
        if (source is CurrencySource.IDLE_INCOME or CurrencySource.DEBUG or CurrencySource.FTUE)
            return;
        if (_gains.TryGetValue(currency, out var gain) && gain.Source != source)
            Tell(currency);
        _gains[currency] = new Gain(source, _gains.GetValueOrDefault(currency).Amount + amount, Clock.RealTime);
    }

    private void TellAll()
    {
        foreach (var currency in _gains.Keys)
            Tell(currency);
    }

    private void Tell(CurrencyUnit currency)
    {
        if (!_gains.Remove(currency, out var gain))
            return;
        double income = ControllerOfflineEarnings.Instance.CurrentGrid is { } grid ? Earnings.GetEarningsPerSecond(grid, includeNotInPlay: true) : 0;
        ProjectAnalyticsFacade.Record(
            new MoneyGained(Wording.Of(gain.Source), gain.Amount, Wording.Of(currency), income, EconomyStatistics.CurrentTrack)
        );
    }

    private readonly record struct Gain(CurrencySource Source, double Amount, double LastTime);
}
