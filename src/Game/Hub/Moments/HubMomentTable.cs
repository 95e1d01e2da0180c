namespace Quennarvolt.Game.Hub.Moments;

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
    GridShape,
    Lesson,
    UnnoticedLesson,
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
            Rest = 0,
            IsPage = false,
            WaitsFor = Busy.Ad,
            KeepsOrder = true,
        },
        // Players who come back see the ships that earned the coins before they are offered them.
        new(HubMoment.OfflineEarnings) { Breath = 1.5f, WaitsFor = Busy.Shot | Busy.Warning },
        // The slats that uncover the hub take half a second already.
        new(HubMoment.NewTrack) { Breath = 0, WaitsFor = Busy.Shot | Busy.GoldenShip },
        // Each is shown before the next one is built, however fast the player merges.
        new(HubMoment.NewShip)
        {
            Breath = 0,
            Rest = 0,
            WaitsFor = Busy.Nothing,
            ComesInCalm = true,
        },
        new(HubMoment.Praise)
        {
            Breath = 0,
            IsGap = null,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.Comic)
        {
            Breath = 0,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot | Busy.GoldenShip,
            After = WelcomeBack,
        },
        // Most hands that are on their way to the next ship get there first.
        new(HubMoment.NewRank)
        {
            Breath = 0,
            Rest = 1,
            WaitsFor = Busy.ShipToReveal | Busy.ShipCamera | Busy.Duel | Busy.Warning | Busy.GoldenShip | Busy.Row,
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
            Rest = 0,
            IsPage = false,
        },
        new(HubMoment.GridShape)
        {
            Rest = 1,
            IsGap = static () => PlayerOnHub.IsNoShipWanted,
            WaitsFor = Busy.Ad | Busy.Row | Busy.Merge | Busy.ShipToReveal,
            KeepsOrder = true,
            IsPage = false,
        },
        // Lessons also come during a duel, or they would pile up for somebody who seldom rests.
        new(HubMoment.Lesson)
        {
            Rest = 1,
            IsGap = null,
            WaitsFor = Busy.Ad | Busy.Row | Busy.Merge | Busy.NewShip,
            KeepsOrder = true,
            IsPage = false,
        },
        // It takes nothing from anybody, and so also begins for players who never rest.
        new(HubMoment.UnnoticedLesson)
        {
            Rest = 0,
            WaitsFor = Busy.Ad | Busy.Row | Busy.Merge | Busy.NewShip,
            KeepsOrder = true,
            IsPage = false,
        },
        new(HubMoment.NewFeature)
        {
            Breath = 0,
            Rest = 0,
            IsPage = false,
            WaitsFor = Busy.Ad | Busy.ShipCamera | Busy.Warning | Busy.Duel | Busy.Shot,
            KeepsOrder = true,
        },
        new(HubMoment.LimitedBundle) { IsPage = false },
        new(HubMoment.GoldenShipPrize)
        {
            Breath = 0,
            Rest = 1,
            WaitsFor = Busy.GoldenShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.Remark)
        {
            Breath = 0,
            IsGap = null,
            WaitsFor = Busy.Ad | Busy.NewShip | Busy.Shot,
            After = WelcomeBack,
        },
        new(HubMoment.IdleHint) { IsPage = false },
        new(HubMoment.FullGrid) { IsGap = null },
    ];

    private static readonly Dictionary<HubMoment, HubMomentRule> _byMoment = InOrder.ToDictionary(static rule => rule.Moment);

    public static HubMomentRule Of(HubMoment moment) => _byMoment[moment];
}
