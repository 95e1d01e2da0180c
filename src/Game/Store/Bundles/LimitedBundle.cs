using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Store.Bundles;

/// <summary>A bundle for somebody who has come a good way in the first cup. It is offered once, for three days.</summary>
public sealed class LimitedBundle
{
    /// <summary>In the order of their races.</summary>
    public static readonly IReadOnlyList<LimitedBundle> All =
    [
        new(PremiumStoreItemDynamicBundle.BundleRange.LMTWELCOMEPACK, "LB_WELCOME_END", lastRace: 0),
        new(PremiumStoreItemDynamicBundle.BundleRange.LMTCHAMPPACK, "LB_CHAMP_END", lastRace: GlobalDefines.RacesPerCup - 1),
    ];

    private static readonly TimeSpan Length = TimeSpan.FromHours(72);

    private readonly PremiumStoreItemDynamicBundle.BundleRange _level;
    private readonly int _lastRace;
    private readonly SavedWait _end;

    private LimitedBundle(PremiumStoreItemDynamicBundle.BundleRange level, string key, int lastRace) => (_level, _end, _lastRace) = (level, new(key), lastRace);

    public PremiumStoreItemDynamicBundle Item =>
        GameData.Instance.PremiumStoreData.LimitedTimeBundles.OfType<PremiumStoreItemDynamicBundle>().First(bundle => bundle.BundleLevel == _level);

    /// <summary>None before it begins.</summary>
    public TimeSpan TimeLeft => _end.HasBegun ? _end.GetTimeLeft(Length) : TimeSpan.Zero;

    /// <summary>None when it isn't running.</summary>
    public StoreOffer? Offer => IsRunning ? StoreOffer.Of(Item)! with { IsStillThere = () => IsRunning } : null;

    public bool IsRunning => TimeLeft > TimeSpan.Zero && StoreOffer.Of(Item) is not null;

    /// <summary>The player has won the race for it, and doesn't know of it.</summary>
    public bool IsDue => !_end.HasBegun && ControllerChampionship.GetRaceWon(CupId.VEXHOLT_1, _lastRace) && StoreOffer.Of(Item) is not null;

    public void Begin() => _end.Begin(Length);
}
