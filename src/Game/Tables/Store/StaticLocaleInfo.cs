namespace Quennarvolt.Game.Tables.Store;

/// <summary>A price that is fixed for a country.</summary>
/// <param name="Locale">The language that players speak there.</param>
/// <param name="Dollars">The price in dollars that this one replaces.</param>
public readonly record struct StaticLocaleInfo(string Locale, decimal Dollars, decimal Price, string CurrencyCode, string PriceString);
