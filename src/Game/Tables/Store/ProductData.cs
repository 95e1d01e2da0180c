using System.Globalization;
using System.Text.Json.Serialization;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Store;

/// <summary>The products that an outside store may sell.</summary>
public sealed class ProductData
{
    public static ProductData Instance => AssetLibrary.Find<ProductSettings>(nameof(ProductSettings))?.Data ?? new ProductData();

    public ProductInfo[] Products { get; init; } = [];

    /// <summary>Players who have bought one of these products see no ads.</summary>
    [JsonPropertyName("_removeAdsPurchaseIDs")]
    public string[] RemoveAdsPurchaseIds { get; init; } = [];

    public CurrencyRate[] CurrencyRates { get; init; } = [];

    public StaticLocaleInfo[] StaticLocaleInfos { get; init; } = [];

    /// <summary>
    /// Gives the product the price that is fixed for a country, if there is one. This is for stores without prices of their own.
    /// </summary>
    public ProductInfo UseStaticLocale(ProductInfo product, string locale) =>
        Array.Find(StaticLocaleInfos, info => info.Locale == locale && info.Dollars == product.Price) is { Locale: not null } info
            ? product with
            {
                Price = info.Price,
                CurrencyCode = info.CurrencyCode,
                PriceString = info.PriceString,
            }
            : product with
            {
                CurrencyCode = "USD",
                PriceString = string.Create(CultureInfo.InvariantCulture, $"${product.Price}"),
            };

    /// <summary>Null for gems, and for currencies without a rate.</summary>
    public decimal? TryConvert(decimal value, string fromCurrency, string toCurrency) =>
        DollarsOf(fromCurrency) is { } from && DollarsOf(toCurrency) is { } to ? value * from / to : null;

    private decimal? DollarsOf(string currency) =>
        Array.Find(CurrencyRates, rate => rate.Currency.Equals(currency, StringComparison.OrdinalIgnoreCase))
            is { Dollars: > 0 and var dollars }
            ? (decimal)dollars
            : null;

    /// <param name="Dollars">The rough worth of one unit in dollars.</param>
    public readonly record struct CurrencyRate(string Currency, double Dollars);
}

public sealed class ProductSettings : SerializableWrapper<ProductData>
{
    public const string NoProductId = "(none)";

    public static string[] GetProductIds() => [NoProductId, .. ProductData.Instance.Products.Select(static product => product.ProductId)];
}

/// <summary>Marks the id of a product, which developers choose from a list.</summary>
public sealed class ProductIdAttribute() : StringSetAttribute(typeof(ProductSettings), nameof(ProductSettings.GetProductIds));
