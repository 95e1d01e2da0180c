using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables.Store;

public enum PurchaseType
{
    NULL,

    /// <summary>Bought once, for good.</summary>
    NON_CONSUMABLE,
    CONSUMABLE,

    /// <summary>Paid again and again. The game treats it as if it was bought for good.</summary>
    SUBSCRIPTION,
}

/// <summary>A product, to which its store adds the price.</summary>
public sealed record ProductInfo
{
    public const string Gems = "GEM";

    public string ProductId { get; init; } = "";

    /// <summary>What stores call the product that know it by another id than the game, each at its own place in the list.</summary>
    public string[] StoreProductIds { get; init; } = [];

    public PurchaseType PurchaseType { get; init; }

    /// <summary>What the store calls the product when it speaks to the player.</summary>
    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>The price in dollars, until a store tells its own.</summary>
    public decimal Price { get; init; }

    /// <summary>The currency's three letters, or <see cref="Gems"/>.</summary>
    public string CurrencyCode { get; init; } = "";

    /// <summary>The price as the player reads it. For gems it is only the number, and the gem is drawn beside it.</summary>
    public string PriceString { get; init; } = "";

    /// <param name="index">The store's place in <see cref="StoreProductIds"/>. -1: it uses the ids of the game.</param>
    /// <returns>Null when the list has no such place.</returns>
    public string? GetStoreProductId(int index)
    {
        if (index == -1)
            return ProductId;
        if (index >= 0 && index < StoreProductIds.Length)
            return StoreProductIds[index];
        Log.Error($"[ProductInfo] {nameof(GetStoreProductId)}: Invalid store product id index: {index}");
        return null;
    }
}
