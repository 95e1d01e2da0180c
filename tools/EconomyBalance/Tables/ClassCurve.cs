using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>The calendar of a class. Places count from 0, its first ship.</summary>
/// <param name="GiftGap">
/// The share of a place by which the free crate falls back with each new ship: one place doubles the crates that the next one needs.
/// </param>
/// <param name="MostGiftGap">Most places that the free crate lies below the newest ship.</param>
/// <param name="FirstPrice">Price of the class's first ship, in seconds of its own income, as all prices here.</param>
/// <param name="PriceGrowth">Factor between the prices of two neighbouring places.</param>
/// <param name="MostPrice">Highest price of a ship.</param>
/// <param name="GemPrice">Price of the class's first ship in gems, before there is a lowest one. It doubles with each place.</param>
internal sealed record ClassCurve(
    ShipClass Class,
    double GiftGap,
    int MostGiftGap,
    double FirstPrice,
    double PriceGrowth,
    double MostPrice,
    double GemPrice
)
{
    /// <summary>
    /// Number of ships for which the free crate falls back a whole place each. After them it falls back by the class's share of a place.
    /// </summary>
    private const int ShipsWithFullGap = 4;

    /// <summary>The place of what quick buy sells and golden crates bring, for each newest ship.</summary>
    public required int[] QuickBuy { get; init; }

    public double SecondsFor(int place) => Math.Min(FirstPrice * Math.Pow(PriceGrowth, place), MostPrice);

    public double GemsFor(int place) => GemPrice * Math.Pow(2, place);

    /// <summary>How far the free crate lies below the newest ship.</summary>
    public int GapOf(int newest) =>
        Math.Min(MostGiftGap, Math.Min(newest, ShipsWithFullGap) + (int)(Math.Max(0, newest - ShipsWithFullGap) * GiftGap));
}
