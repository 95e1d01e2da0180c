using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>Something that the store sells or gives away. Its name is how save data and other tables refer to it.</summary>
public abstract class PremiumStoreItem : DataAsset
{
    /// <summary>None unless it is sold for real money.</summary>
    [JsonPropertyName("_productID")]
    public string? ProductId { get; init; }

    /// <summary>Price in gems, and what it is worth as a part of something else.</summary>
    public int HCCost { get; init; }

    /// <summary>Whoever has bought one of these can't buy this one any more.</summary>
    public PremiumStoreItem[] LinkedItems { get; init; } = [];

    /// <summary>It may lie under a card, on the trophy road or in a printed box. All else is only sold.</summary>
    public virtual bool IsAvailableAsReward => false;

    public string? TitleNode { get; init; }

    public string? DescriptionNode { get; init; }

    /// <summary>The lines of the item's popup.</summary>
    public string[] DescriptionNodes { get; init; } = [];
}
