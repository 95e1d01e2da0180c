using System.Text.Json.Serialization;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>What a store behind the game may sell.</summary>
public sealed class ProductData
{
    public static ProductData Instance => AssetLibrary.Find<PurchaseFacadeSettings>(nameof(PurchaseFacadeSettings)).OrNone()?.Data ?? new ProductData();

    public ProductInfo[] Products { get; init; } = [];

    /// <summary>Whoever has bought one of them sees no ads.</summary>
    [JsonPropertyName("_removeAdsPurchaseIDs")]
    public string[] RemoveAdsPurchaseIds { get; init; } = [];

    public CurrencyRate[] CurrencyRates { get; init; } = [];

    /// <summary>None for other currencies, and for gems.</summary>
    public decimal? ToDollars(ProductInfo product) =>
        Array.Find(CurrencyRates, rate => rate.Currency == product.CurrencyCode) is { Dollars: > 0 and var dollars }
            ? Math.Round(product.Price * (decimal)dollars, 2)
            : null;

    /// <param name="Dollars">What one unit is worth, roughly.</param>
    public readonly record struct CurrencyRate(string Currency, double Dollars);
}

public sealed class PurchaseFacadeSettings : SerializableWrapper<ProductData>;
