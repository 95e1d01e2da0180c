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
internal sealed record ClassCurve(ShipClass Class, double GiftGap, int MostGiftGap, double FirstPrice, double PriceGrowth, double MostPrice)
{
    /// <summary>
    /// Number of ships for which the free crate falls back a whole place each. After them it falls back by the class's share of a place.
    /// </summary>
    private const int ShipsWithFullGap = 4;

    /// <summary>The place of what quick buy sells and golden crates bring, for each newest ship.</summary>
    public required int[] QuickBuy { get; init; }

    /// <summary>What each ship costs in gems: about as many as coins for the same strength cost by the time it can be had for gems.</summary>
    public required int[] GemPrices { get; init; }

    public double SecondsFor(int place) => Math.Min(FirstPrice * Math.Pow(PriceGrowth, place), MostPrice);

    /// <summary>How far the free crate lies below the newest ship.</summary>
    public int GapOf(int newest) =>
        Math.Min(MostGiftGap, Math.Min(newest, ShipsWithFullGap) + (int)(Math.Max(0, newest - ShipsWithFullGap) * GiftGap));
}
