using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;

namespace Quennarvolt.Game.Store.Bundles;

/// <summary>A bundle that is offered once, for three days, to a player who has come a good way in the first cup.</summary>
public sealed class LimitedBundle
{
    /// <summary>All of them, in the order of the races that bring them.</summary>
    public static readonly IReadOnlyList<LimitedBundle> All =
    [
        new(PremiumStoreItemDynamicBundle.BundleRange.LMTWELCOMEPACK, "LB_WELCOME", lastRace: 0),
        new(PremiumStoreItemDynamicBundle.BundleRange.LMTCHAMPPACK, "LB_CHAMP", lastRace: Cup.RaceCount - 1),
    ];

    private static readonly TimeSpan Length = TimeSpan.FromHours(72);

    private readonly PremiumStoreItemDynamicBundle.BundleRange _level;
    private readonly int _lastRace;
    private readonly Saved<DateTime> _start;

    private LimitedBundle(PremiumStoreItemDynamicBundle.BundleRange level, string key, int lastRace) =>
        (_level, _lastRace, _start) = (level, lastRace, Saved.Moment($"{key}_START"));

    public PremiumStoreItemDynamicBundle Item =>
        GameData
            .Instance.PremiumStoreData.LimitedTimeBundles.OfType<PremiumStoreItemDynamicBundle>()
            .First(bundle => bundle.BundleLevel == _level);

    /// <summary>Zero before the offer begins.</summary>
    public TimeSpan TimeLeft => End is { } end && end > InternetTime.FallbackNow ? end - InternetTime.FallbackNow : TimeSpan.Zero;

    /// <summary>Null while the bundle isn't offered.</summary>
    public StoreOffer? Offer => IsRunning ? StoreOffer.Of(Item)! with { IsStillThere = () => IsRunning } : null;

    public bool IsRunning => TimeLeft > TimeSpan.Zero && StoreOffer.Of(Item) is not null;

    /// <summary>The player has won the race that brings the bundle, and it wasn't offered yet.</summary>
    public bool IsDue => End is null && CupProgress.GetRaceWon(CupId.VEXHOLT_1, _lastRace) && StoreOffer.Of(Item) is not null;

    /// <summary>Null before the offer begins. One whose saved time can't be read begins anew.</summary>
    private DateTime? End => _start.Value == default ? null : _start.Value + Length;

    public void Begin() => _start.Value = InternetTime.FallbackNow;
}
