namespace Quennarvolt.Game.Tables.Store;

public enum PurchaseType
{
    NULL,

    /// <summary>Bought once, for good.</summary>
    NON_CONSUMABLE,
    CONSUMABLE,

    /// <summary>The player's for as long as it is paid for. The store says when that begins.</summary>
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
