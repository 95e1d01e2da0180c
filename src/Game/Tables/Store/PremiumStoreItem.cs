using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>
/// Something that the store sells or gives away. Each kind of item is a class of its own, which tables name as "kind". Saved
/// values and other tables know an item by its name.
/// </summary>
public abstract class PremiumStoreItem : DataAsset
{
    /// <summary>Null unless the item is sold for real money.</summary>
    [JsonPropertyName("_productID")]
    [field: ProductId]
    public string? ProductId
    {
        get => field == ProductSettings.NoProductId ? null : field;
        init;
    }

    /// <summary>The price in gems, and the worth of the item as a part of another one.</summary>
    public int HCCost { get; init; }

    /// <summary>Players who have bought one of these can't buy this item any more.</summary>
    public PremiumStoreItem[] LinkedItems { get; init; } = [];

    public string? TitleNode { get; init; }

    public string? DescriptionNode { get; init; }

    /// <summary>Text key of what the item does, as a part of a bundle. Null if its description says it.</summary>
    public string? BundleInfoNode { get; init; }

    /// <summary>Text keys for the lines that explain the item.</summary>
    public string[] DescriptionNodes { get; init; } = [];

    /// <summary>
    /// True if the item may be a reward: under a card, on the trophy road or in a printed box. All others are only sold.
    /// </summary>
    public virtual bool IsAvailableAsReward => false;

    /// <summary>
    /// True if the player can't buy the item, because it is sold once, or once a day, or only while something is missing.
    /// </summary>
    public virtual bool IsOwned => false;

    /// <summary>
    /// False while the item would do nothing. Then neither it nor a pack with it is sold. A pack with an item that the player owns is sold, and
    /// has gems in its place.
    /// </summary>
    public virtual bool IsOfUse => true;

    /// <summary>False for what only a store for real money sells.</summary>
    public virtual bool HasPriceInGems => true;

    /// <summary>
    /// Gives the player the item for good. Bundles and boxes are never given, as the player gets what is in them, nor are time warps,
    /// which pass at once.
    /// </summary>
    public virtual void Give() => throw new NotSupportedException($"{Name} can't be given");
}
