using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Store.Items;

/// <summary>Gives the player what the shop sells.</summary>
public static class StoreItems
{
    static StoreItems() => StaticState.OnReset(static () => Latest = null);

    /// <summary>The latest purchase, for screens that show it.</summary>
    public static Delivery? Latest { get; private set; }

    /// <summary>Gives the player the item for good, before anything is shown.</summary>
    /// <returns>False if there is no room for its weapons. Nothing happens then.</returns>
    public static bool Claim(PremiumStoreItem item)
    {
        var bundles = new List<BundleItem>();
        var contents = (item as BundleItem)?.Contents;
        Part[] parts = [.. Unpack(item, contents, bundles)];
        PremiumStoreItem[] things = [.. parts.SelectMany(static part => part.Things)];
        if (!WeaponRewards.HasRoomFor(things.OfType<PremiumStoreItemWeapon>().Count()))
            return false;
        // Once the weapons are given, the one that has taken the last place in the armoury would be missing from this list.
        var opened = ListBoxes(parts);
        var warp = Give(things);
        bundles.ForEach(static bundle => bundle.MarkSold());
        Latest = new Delivery(item, contents, opened, item is PremiumStoreItemTimeWarp ? warp : null);
        return true;
    }

    /// <summary>Takes everything out of bundles and boxes, also out of those that lie in others.</summary>
    /// <param name="contents">What the bundle contains, if the item is one.</param>
    /// <param name="bundles">Gets the bundles that were unpacked.</param>
    private static IEnumerable<Part> Unpack(PremiumStoreItem item, BundleContents? contents, List<BundleItem> bundles)
    {
        if (item is PremiumStoreItemLootBox box)
            return [new(box, [.. box.Draw().SelectMany(UnpackInner).SelectMany(static part => part.Things)])];
        if (item is not BundleItem bundle || contents is null)
            return [new(null, [item])];
        bundles.Add(bundle);
        var things = contents.Items.SelectMany(UnpackInner);
        Part[] gems =
            contents.Gems > 0
                ? [new(null, [new PremiumStoreItemCurrency { CurrencyUnit = CurrencyUnit.GEM, Amount = contents.Gems }])]
                : [];
        // Packs end with their gems, the bundle of the day begins with them.
        return bundle is PremiumStoreItemConsumableBundle ? [.. gems, .. things] : [.. things, .. gems];

        IEnumerable<Part> UnpackInner(PremiumStoreItem inner) => Unpack(inner, (inner as BundleItem)?.Contents, bundles);
    }

    /// <summary>All boxes of the purchase as one; null if it has none.</summary>
    private static OpenedBox? ListBoxes(IEnumerable<Part> parts)
    {
        var boxes = parts.Where(static part => part.Box is not null).ToArray();
        return boxes.Length == 0
            ? null
            : new OpenedBox(
                boxes.Max(static part => part.Box!.Rarity),
                [.. boxes.SelectMany(static part => part.Things).Select(TableRewards.Of).OfType<RewardAmount>()]
            );
    }

    /// <returns>The time warp among the things, which has passed already; null if there is none.</returns>
    private static TimeWarp? Give(IEnumerable<PremiumStoreItem> things)
    {
        TimeWarp? warp = null;
        foreach (var thing in things)
            if (thing is PremiumStoreItemTimeWarp { Hours: var hours })
                warp = TimeWarp.Do(TimeSpan.FromHours(hours));
            else
                thing.Give();
        return warp;
    }

    /// <param name="Things">What the player gets: the item itself, or what was drawn from the box.</param>
    private readonly record struct Part(PremiumStoreItemLootBox? Box, IReadOnlyList<PremiumStoreItem> Things);
}
