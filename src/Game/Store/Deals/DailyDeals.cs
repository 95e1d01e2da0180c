using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Store.Deals;

/// <summary>
/// What the shop offers for a day: a thing for each place of its table, of which the first is a gift, and a bundle. They change
/// at midnight, or when the player exchanges them.
/// </summary>
public static class DailyDeals
{
    private static readonly OnceADay _rolls = new("PS_LAST_REFRESH");
    private static readonly VideoOffer _exchange = new(AdMoments.AdPlacementId.RV_STORE_REFRESH_DAILY_DEALS, "PS_EXCHANGED")
    {
        IsUnlimitedForBuyers = true,
    };

    /// <summary>Names of the things that are offered, in the order of their places.</summary>
    private static readonly SavedList<string> _items = SavedList.OfRepeatedNames("PS_DAILY_DEALS");
    private static readonly SavedList<string> _sold = SavedList.OfNames("PS_PURCHASED_DAILY_DEALS");
    private static readonly Saved<int> _bundleTier = Saved.Int("PS_DAILY_BUNDLE_TIER");
    private static readonly Saved<string> _bundleItem = Saved.Text("PS_DAILY_BUNDLE_ITEM");
    private static readonly Saved<bool> _isBundleSold = Saved.Bool("PS_BUNDLE_PURCHASED");

    /// <summary>Raised when the things and the bundle have changed.</summary>
    public static event Action? Rolled;

    /// <summary>Leaves out things that the shop doesn't know.</summary>
    public static IReadOnlyList<DailyDeal> Deals
    {
        get
        {
            var deals = new List<DailyDeal>();
            foreach (var (slot, name) in Store.DailyDealSlots.Zip(_items.Values))
                if (Store.FindItemByName(name) is { } item)
                    deals.Add(new DailyDeal(item, slot));
            return deals;
        }
    }

    /// <summary>
    /// Time until the shop has new deals. Zero if it will have them when it next opens: they don't change while the player looks.
    /// </summary>
    public static TimeSpan TimeUntilNew => _rolls.IsDoneToday ? OnceADay.TimeUntilTomorrow : TimeSpan.Zero;

    /// <summary>False once today's free exchange is used.</summary>
    public static bool CanRefresh => _exchange.IsOpen;

    /// <summary>Today's gift hasn't been taken yet.</summary>
    public static bool IsGiftWaiting => !_rolls.IsDoneToday || IsShownGiftWaiting;

    /// <summary>The gift that the shop shows hasn't been taken yet. After midnight that may still be the one of the day before.</summary>
    public static bool IsShownGiftWaiting => _items.Values is [var gift, ..] && !_sold.Contains(gift);

    /// <summary>The bundle of the day. It is one size larger each time that the last one was bought.</summary>
    public static PremiumStoreItemConsumableBundle Bundle =>
        (PremiumStoreItemConsumableBundle)Store.ConsumableBundles[Math.Clamp(_bundleTier.Value, 0, Store.ConsumableBundles.Length - 1)];

    private static PremiumStoreData Store => GameData.Instance.PremiumStoreData;

    /// <summary>Called whenever the shop opens.</summary>
    /// <returns>True if a new day has brought new deals.</returns>
    public static bool CheckDay()
    {
        if (_rolls.IsDoneToday)
        {
            // An update of the game may have taken the item out of the shop.
            if (Store.FindItemByName(_bundleItem.Value) is null)
                DrawBundleItem([.. Deals.Select(static deal => deal.Item)]);
            return false;
        }
        _rolls.MarkDone(OnceADay.Today);
        Roll(keepsGift: false);
        return true;
    }

    /// <summary>Exchanges the deals for a video, as often as the player likes. Where there are no videos, that is free once a day.</summary>
    /// <param name="onRefreshed">Called when the new deals are there.</param>
    public static void Refresh(Action onRefreshed) =>
        _exchange.Take(
            () =>
            {
                Roll(keepsGift: true);
                onRefreshed();
            },
            AdMoments.WithoutVideo.Reward
        );

    /// <summary>The thing that a bundle contains. For the bundle of the day it stays the same all day.</summary>
    public static PremiumStoreItem GetBundleItem(PremiumStoreItemConsumableBundle bundle) =>
        (bundle == Bundle ? Store.FindItemByName(_bundleItem.Value) : null) ?? bundle.RandomTierItem.GetSourceItems().GetRandom()!;

    internal static bool IsSold(PremiumStoreItemConsumableBundle bundle) => bundle == Bundle && _isBundleSold.Value;

    internal static bool IsSold(PremiumStoreItem item) => _sold.Contains(item.Name);

    internal static void MarkSold(PremiumStoreItem item) => _sold.Add(item.Name);

    internal static void MarkSold(PremiumStoreItemConsumableBundle bundle) => _isBundleSold.Value |= bundle == Bundle;

    /// <param name="keepsGift">True: the gift stays, because there is only one a day.</param>
    private static void Roll(bool keepsGift)
    {
        var gift = keepsGift ? Deals.FirstOrDefault(static deal => deal.IsGift) : null;
        PremiumStoreItem[] kept = gift is null ? [] : [gift.Item];
        var items = new List<PremiumStoreItem>();
        foreach (var slot in Store.DailyDealSlots)
            items.Add(slot == gift?.Slot ? gift.Item : Draw(slot, [.. items, .. kept]));
        _sold.Values = gift is { IsSold: true } ? [gift.Item.Name] : [];
        _items.Values = [.. items.Select(static item => item.Name)];
        if (_isBundleSold.Value)
            _bundleTier.Value = (_bundleTier.Value + 1) % Store.ConsumableBundles.Length;
        _isBundleSold.Value = false;
        DrawBundleItem(items);
    }

    private static void DrawBundleItem(IReadOnlyList<PremiumStoreItem> deals)
    {
        _bundleItem.Value = Draw(Bundle.RandomTierItem, deals).Name;
        Rolled.Raise();
    }

    /// <summary>Draws a thing. One that is offered at another place already gives way to the next one that isn't, if there is any.</summary>
    private static PremiumStoreItem Draw(PremiumStoreDailyDealSlot slot, IReadOnlyList<PremiumStoreItem> others)
    {
        var candidates = slot.GetSourceItems();
        int drawn = SharedRandom.Range(0, candidates.Count);
        return candidates.Concat(candidates).Skip(drawn).FirstOrDefault(item => !others.Contains(item) && !item.IsOwned)
            ?? candidates[drawn];
    }
}
