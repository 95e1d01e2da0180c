namespace Quennarvolt.Game.Tables.Store;

public enum PurchaseType
{
    NULL,

    /// <summary>Bought once, for good.</summary>
    NON_CONSUMABLE,
    CONSUMABLE,

    /// <summary>Paid for again and again. For the game it is the player's as if it was bought for good.</summary>
    SUBSCRIPTION,
}

/// <summary>A product. The store that sells it adds the price.</summary>
public sealed record ProductInfo
{
    public const string Gems = "GEM";

    public string ProductId { get; init; } = "";

    public PurchaseType PurchaseType { get; init; }

    /// <summary>In dollars, until a store says its own.</summary>
    public decimal Price { get; init; }

    /// <summary>Three letters, or <see cref="Gems"/>.</summary>
    public string CurrencyCode { get; init; } = "";

    /// <summary>As the player reads it. A price in gems is only the number; the gem stands beside it.</summary>
    public string PriceString { get; init; } = "";
}
