namespace Quennarvolt.Game.Tables.Store;

/// <summary>What a price is in a country, where that is fixed.</summary>
/// <param name="Locale">The language that players speak there.</param>
/// <param name="Dollars">The price that it stands for.</param>
public readonly record struct StaticLocaleInfo(string Locale, decimal Dollars, decimal Price, string CurrencyCode, string PriceString);
