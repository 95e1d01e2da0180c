using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Finds items of the store by what they are; null if the store has no such item.</summary>
public static class StoreLookups
{
    public static PremiumStoreItemWeapon? FindWeapon(this PremiumStoreData store, WeaponType type, Rarity rarity) =>
        store.Items.OfType<PremiumStoreItemWeapon>().FirstOrDefault(item => (item.WeaponType, item.Rarity) == (type, rarity));

    /// <summary>Allocates nothing, since the daily gifts ask in each frame.</summary>
    public static PremiumStoreItemPrinterKey? GetPrinterKey(this PremiumStoreData store, Rarity rarity)
    {
        foreach (var item in store.Items)
            if (item is PremiumStoreItemPrinterKey key && key.Rarity == rarity)
                return key;
        return null;
    }
}
