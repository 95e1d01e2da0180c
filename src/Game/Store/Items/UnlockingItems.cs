using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Store.Items;

/// <summary>Raises all earnings for good. Tiers count from 0.</summary>
public sealed class PremiumStoreItemEarningIncrease : PremiumStoreItem
{
    public int Tier { get; init; }

    public int PercentageAmount { get; init; } = 1;

    public override bool IsOwned => EarningBonuses.IsUnlocked(Tier);

    public override void Give() => EarningBonuses.UnlockBonus(Tier);
}

/// <summary>Pays longer absences for good. Tiers count from 0.</summary>
public sealed class PremiumStoreItemOfflineEarning : PremiumStoreItem
{
    public int OfflineTier { get; init; }

    public int OfflineHours { get; init; }

    public override bool IsOwned => GridIncome.Instance.HasOfflineBonus(OfflineTier);

    public override void Give() => GridIncome.Instance.UnlockOfflineBonus(OfflineTier);
}

/// <summary>Opens the second side of the career in every season.</summary>
public sealed class PremiumStoreItemTrophyRoad : PremiumStoreItem
{
    public override bool IsOwned => PilotCareer.IsVipUnlocked;

    public override void Give()
    {
        Log.Info("PremiumStoreItem_TrophyRoad Claiming trophy road purchase...");
        PilotCareer.UnlockVip();
    }
}

public sealed class PremiumStoreItemRemoveAds : PremiumStoreItem
{
    public override bool IsOwned => AdSystems.HaveAdsBeenRemoved;

    public override bool IsOfUse => AdSystems.HasSystems;

    /// <summary>The game shows no ads where no money is taken.</summary>
    public override bool HasPriceInGems => false;

    /// <summary>Does nothing: ads stop as soon as their store knows of the purchase.</summary>
    public override void Give() { }
}

/// <summary>
/// Pays for one more race of the event that lacks the most tickets. If several lack as many, it is the one that the player has looked
/// at last.
/// </summary>
public sealed class PremiumStoreItemEventTicket : PremiumStoreItem
{
    public override bool IsOwned => !PilotProgress.IsFeatureUnlocked(Feature.EVENTS) || Tickets is null;

    /// <summary>Null when no event that goes on lacks a ticket.</summary>
    private static EventTickets? Tickets =>
        RaceEvents
            .All.Where(static running => running.TimeLeft > TimeSpan.Zero && running.Tickets.Left < running.Tickets.Count)
            .OrderByDescending(static running => running == RaceEvents.Chosen)
            .Select(static running => running.Tickets)
            .MaxBy(static tickets => tickets.Count - tickets.Left);

    public override void Give() => Tickets?.Add();
}

public sealed class PremiumStoreItemTimeWarp : PremiumStoreItem
{
    public int Hours { get; init; }
}
