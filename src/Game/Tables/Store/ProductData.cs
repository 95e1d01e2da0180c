using System.Globalization;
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

    public StaticLocaleInfo[] StaticLocaleInfos { get; init; } = [];

    /// <summary>With the price that is fixed for a country, if there is one, for stores that have none of their own.</summary>
    public ProductInfo UseStaticLocale(ProductInfo product, string locale) =>
        Array.Find(StaticLocaleInfos, info => info.Locale == locale && info.Dollars == product.Price) is { Locale: not null } info
            ? product with { Price = info.Price, CurrencyCode = info.CurrencyCode, PriceString = info.PriceString }
            : product with { CurrencyCode = "USD", PriceString = string.Create(CultureInfo.InvariantCulture, $"${product.Price}") };

    /// <summary>None for currencies without a rate, and for gems.</summary>
    public decimal? TryConvert(decimal value, string fromCurrency, string toCurrency) =>
        DollarsOf(fromCurrency) is { } from && DollarsOf(toCurrency) is { } to ? value * from / to : null;

    private decimal? DollarsOf(string currency) =>
        Array.Find(CurrencyRates, rate => rate.Currency.Equals(currency, StringComparison.OrdinalIgnoreCase)) is { Dollars: > 0 and var dollars } ? (decimal)dollars : null;

    /// <param name="Dollars">What one unit is worth, roughly.</param>
    public readonly record struct CurrencyRate(string Currency, double Dollars);
}

public sealed class PurchaseFacadeSettings : SerializableWrapper<ProductData>;
