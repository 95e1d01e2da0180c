namespace Quennarvolt.Game.Hub;

/// <summary>What the hub shows of its own accord.</summary>
public enum HubMoment
{
    SavingTrouble,
    RewardPicks,
    FirstRun,
    OfflineEarnings,
    NewTrack,
    NewShip,
    Praise,
    Comic,
    NewRank,
    DailyGift,
    SeasonParcel,
    Achievement,
    Lesson,
    NewFeature,
    LimitedBundle,
    GoldenShipPrize,
    Remark,
    IdleHint,
    FullGrid,
}

/// <summary>When each moment may come.</summary>
internal static class HubMomentTable
{
    /// <summary>What a player who comes back gets first.</summary>
    public static readonly HubMoment[] WelcomeBack = [HubMoment.OfflineEarnings, HubMoment.DailyGift, HubMoment.SeasonParcel];

    /// <summary>The most urgent moment stands first.</summary>
    public static readonly HubMomentRule[] InOrder =
    [
        new(HubMoment.SavingTrouble),
        new(HubMoment.RewardPicks),
        new(HubMoment.FirstRun)
        {
            Breath = 0,
            WaitsFor = Busy.Ad,
            KeepsOrder = true,
        },
        // Players who come back see the ships that earned the coins before they are offered them.
        new(HubMoment.OfflineEarnings) { Breath = 1.5f, WaitsFor = Busy.Shot | Busy.Warning },
        // The slats that uncover the hub take half a second already.
        new(HubMoment.NewTrack) { Breath = 0, WaitsFor = Busy.Shot | Busy.GoldenShip },
        new(HubMoment.NewShip)
        {
            Breath = 0,
            WaitsFor = Busy.Nothing,
            ComesInCalm = true,
        },
        new(HubMoment.Praise)
        {
            Breath = 0,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.Comic)
        {
            Breath = 0,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.NewRank)
        {
            Breath = 0,
            WaitsFor = Busy.ShipToReveal | Busy.ShipCamera | Busy.Duel | Busy.Warning | Busy.Swing,
            After = [HubMoment.OfflineEarnings],
        },
        new(HubMoment.DailyGift) { Breath = 0.5f, WaitsFor = Busy.Shot | Busy.Warning },
        new(HubMoment.SeasonParcel) { Breath = 0.5f, WaitsFor = Busy.Shot | Busy.Warning },
        new(HubMoment.Achievement)
        {
            Breath = 0,
            WaitsFor = Busy.Shot | Busy.Warning,
            After = WelcomeBack,
            ComesInCalm = true,
        },
        // Lessons also come during a duel, or they would pile up for somebody who never rests.
        new(HubMoment.Lesson) { WaitsFor = Busy.Ad | Busy.Swing | Busy.Merge | Busy.NewShip, KeepsOrder = true },
        new(HubMoment.NewFeature)
        {
            Breath = 0,
            WaitsFor = Busy.Ad | Busy.ShipCamera | Busy.Warning | Busy.Duel | Busy.Shot,
            KeepsOrder = true,
        },
        new(HubMoment.LimitedBundle),
        new(HubMoment.GoldenShipPrize)
        {
            Breath = 0,
            WaitsFor = Busy.GoldenShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.Remark)
        {
            Breath = 0,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.IdleHint),
        new(HubMoment.FullGrid),
    ];

    private static readonly Dictionary<HubMoment, HubMomentRule> _byMoment = InOrder.ToDictionary(static rule => rule.Moment);

    public static HubMomentRule Of(HubMoment moment) => _byMoment[moment];
}
