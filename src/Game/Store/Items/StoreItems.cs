using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Tables.Store;
using Quennarvolt.Platform.Objects;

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
        var bundle = item as BundleItem;
        var contents = bundle?.Contents;
        var parts = contents?.Items ?? [item];
        // What is in a box takes the box's place.
        var unpacked = parts.Select(static part => (Box: part as PremiumStoreItemLootBox, Things: part is PremiumStoreItemLootBox box ? box.Draw() : [part])).ToArray();
        var boxes = unpacked.Where(static part => part.Box is not null).ToArray();
        PremiumStoreItem[] gems = contents is { Gems: > 0 and var amount } ? [new PremiumStoreItemCurrency { CurrencyUnit = CurrencyUnit.GEM, Amount = amount }] : [];
        PremiumStoreItem[] things = [.. unpacked.SelectMany(static part => part.Things)];
        // Packs end with their gems, the bundle of the day begins with them.
        things = bundle is PremiumStoreItemConsumableBundle ? [.. gems, .. things] : [.. things, .. gems];
        if (!WeaponRewards.HasRoomFor(things.OfType<PremiumStoreItemWeapon>().Count()))
            return false;
        // The list of what was in the boxes is made first, because a weapon that has taken the last place would be missing later.
        var opened = boxes.Length == 0 ? null : new OpenedBox(boxes.Max(static part => part.Box!.Rarity), [.. boxes.SelectMany(static part => part.Things).Select(TableRewards.Of).OfType<RewardAmount>()]);
        TimeWarp? warp = null;
        foreach (var thing in things)
            if (thing is PremiumStoreItemTimeWarp { Hours: var hours })
                warp = TimeWarp.Do(TimeSpan.FromHours(hours));
            else
                thing.Give();
        bundle?.MarkSold();
        Latest = new Delivery(item, contents, opened, item is PremiumStoreItemTimeWarp ? warp : null);
        return true;
    }
}
