using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Deals;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Store.Items;

/// <summary>Gives the player what the shop sells.</summary>
public static class StoreItems
{
    /// <summary>How many icons are heard when they land: the fanfare of the purchase plays at the same time.</summary>
    private const int IconsHeard = 5;

    static StoreItems() =>
        StaticState.OnReset(static () =>
        {
            Latest = null;
            Place = null;
        });

    /// <summary>The latest purchase, for screens that show it.</summary>
    public static Delivery? Latest { get; private set; }

    /// <summary>Where the player sees what is bought, in window pixels. Money flies from there to its counter.</summary>
    public static Vector2? Place { get; set; }

    private static EventTickets Tickets => RaceEvents.Chosen.Tickets;

    /// <summary>
    /// True if the player can't buy the item, because it is sold once, or once a day, or only while something is missing.
    /// </summary>
    public static bool IsOwned(PremiumStoreItem item) =>
        item switch
        {
            PremiumStoreItemEarningIncrease bonus => EarningBonuses.IsUnlocked(bonus.Tier),
            PremiumStoreItemOfflineEarning bonus => ControllerOfflineEarnings.Instance.HasOfflineBonus(bonus.OfflineTier),
            PremiumStoreItemTrophyRoad => ControllerCareer.IsVipUnlocked,
            PremiumStoreItemRemoveAds => ProjectAdFacade.HaveAdsBeenRemoved,
            PremiumStoreItemDynamicBundle bundle => SaveDataFacade.GetBool(SoldKeyOf(bundle), false),
            PremiumStoreItemConsumableBundle bundle => DailyDeals.IsSold(bundle),
            PremiumStoreItemEventTicket => !ControllerProgression.IsFeatureUnlocked(Feature.EVENTS) || Tickets.Left == Tickets.Count,
            _ => false,
        };

    /// <summary>Gives the player the item for good, before anything is shown.</summary>
    /// <returns>False if there is no room for its weapons. Nothing happens then.</returns>
    public static bool Claim(PremiumStoreItem item)
    {
        var contents = BundleContents.Of(item);
        var parts = contents?.Items ?? [item];
        PremiumStoreItemLootBox[] boxes = [.. parts.OfType<PremiumStoreItemLootBox>()];
        PremiumStoreItem[] thingsInBoxes = [.. boxes.SelectMany(LootBoxes.Draw)];
        PremiumStoreItem[] things = [.. parts.Where(static part => part is not PremiumStoreItemLootBox), .. thingsInBoxes];
        if (!WeaponRewards.HasRoomFor(things.Count(static thing => thing is PremiumStoreItemWeapon)))
            return false;
        // The list of what was in the boxes is made first, because a weapon that has taken the last place would be missing later.
        var opened = boxes.Length == 0 ? null : new OpenedBox(boxes.Max(LootBoxes.RarityOf), [.. thingsInBoxes.Select(RewardOf).OfType<RewardAmount>()]);
        TimeWarp? warp = null;
        foreach (var thing in things)
            if (thing is PremiumStoreItemTimeWarp hours)
                warp = TimeWarp.Do(TimeSpan.FromHours(hours.Hours));
            else if (RewardOf(thing) is { } reward)
                Give(reward);
            else
                Unlock(thing);
        if (contents is { Gems: > 0 and var gems })
            Give(new RewardAmount(RewardKind.Gems, gems));
        MarkSold(item);
        Latest = new Delivery(item, contents, opened, warp);
        return true;
    }

    private static void Give(RewardAmount reward)
    {
        if (Place is { } place)
            Rewards.Give(reward.Kind, reward.Amount, RewardSource.PREMIUM_STORE, place, iconsHeard: IconsHeard);
        else
            Rewards.GiveAtOnce(reward, RewardSource.PREMIUM_STORE);
    }

    private static RewardAmount? RewardOf(PremiumStoreItem thing) =>
        thing is PremiumStoreItemCurrency currency ? new(KindOf(currency.CurrencyUnit), currency.Amount) : TableRewards.Of(thing);

    private static RewardKind KindOf(CurrencyUnit currency) =>
        currency switch
        {
            CurrencyUnit.CREDIT => RewardKind.Coins,
            CurrencyUnit.GEM => RewardKind.Gems,
            _ => RewardKind.Shards,
        };

    /// <summary>Does nothing if the player has it already.</summary>
    private static void Unlock(PremiumStoreItem thing)
    {
        switch (thing)
        {
            case PremiumStoreItemEarningIncrease earnings:
                EarningBonuses.UnlockBonus(earnings.Tier);
                break;
            case PremiumStoreItemOfflineEarning absence:
                ControllerOfflineEarnings.Instance.UnlockOfflineBonus(absence.OfflineTier);
                break;
            case PremiumStoreItemTrophyRoad:
                ControllerCareer.UnlockVip();
                break;
            case PremiumStoreItemEventTicket:
                Tickets.Add();
                break;
        }
    }

    private static void MarkSold(PremiumStoreItem item)
    {
        if (item is PremiumStoreItemDynamicBundle bundle)
            SaveDataFacade.SetBool(SoldKeyOf(bundle), true);
        else if (item is PremiumStoreItemConsumableBundle daily)
            DailyDeals.MarkBundleSold(daily);
    }

    /// <summary>Each pack is sold once.</summary>
    private static string SoldKeyOf(PremiumStoreItemDynamicBundle bundle) => $"PS_SOLD_{bundle.Name}";
}
