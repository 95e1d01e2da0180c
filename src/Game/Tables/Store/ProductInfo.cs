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

    public PurchaseType PurchaseType { get; init; }

    /// <summary>The price in dollars, until a store tells its own.</summary>
    public decimal Price { get; init; }

    /// <summary>The currency's three letters, or <see cref="Gems"/>.</summary>
    public string CurrencyCode { get; init; } = "";

    /// <summary>The price as the player reads it. For gems it is only the number, and the gem is drawn beside it.</summary>
    public string PriceString { get; init; } = "";
}
