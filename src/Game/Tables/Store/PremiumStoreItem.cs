using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>Something that the store sells or gives away. Saved values and other tables know it by its name.</summary>
public abstract class PremiumStoreItem : DataAsset
{
    /// <summary>Null unless the item is sold for real money.</summary>
    [JsonPropertyName("_productID")]
    public string? ProductId { get; init; }

    /// <summary>The price in gems, and the worth of the item as a part of another one.</summary>
    public int HCCost { get; init; }

    /// <summary>Players who have bought one of these can't buy this item any more.</summary>
    public PremiumStoreItem[] LinkedItems { get; init; } = [];

    /// <summary>
    /// True if the item may be a reward: under a card, on the trophy road or in a printed box. All others are only sold.
    /// </summary>
    public virtual bool IsAvailableAsReward => false;

    public string? TitleNode { get; init; }

    public string? DescriptionNode { get; init; }

    /// <summary>Text keys for the lines of the item's popup.</summary>
    public string[] DescriptionNodes { get; init; } = [];
}
