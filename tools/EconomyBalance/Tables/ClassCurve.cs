using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>The calendar of a class. Places count from 0, its first ship.</summary>
/// <param name="GiftGap">
/// The share of a place by which the free crate falls back with each new ship: one place doubles the crates that the next one needs.
/// </param>
/// <param name="BuyAhead">How many places quick buy, golden and timed crates lie above the free crate.</param>
/// <param name="FirstPrice">Price of the class's first ship, in seconds of income, as all prices here.</param>
/// <param name="PriceGrowth">Factor between the prices of two neighbouring places, once prices grow.</param>
/// <param name="MostPrice">Highest price of a ship, in seconds of income.</param>
internal sealed record ClassCurve(ShipClass Class, double GiftGap, int BuyAhead, double FirstPrice, double PriceGrowth, double MostPrice)
{
    /// <summary>
    /// Most places that the free crate lies below the newest ship: with more, the last two ships of a class would take days each.
    /// </summary>
    public int MostGap { get; init; } = 9;

    /// <summary>Number of ships that cost the first price. From the next one on prices grow.</summary>
    public int ShipsAtFirstPrice { get; init; } = 1;

    /// <summary>
    /// Number of ships for which the free crate falls back a whole place each. After them it falls back by the class's share of a place.
    /// </summary>
    private const int ShipsWithFullGap = 4;

    public double SecondsFor(int place) =>
        Math.Min(FirstPrice * Math.Pow(PriceGrowth, Math.Max(0, place + 1 - ShipsAtFirstPrice)), MostPrice);

    /// <summary>How far the free crate lies below the newest ship.</summary>
    public int GapOf(int newest) =>
        Math.Min(MostGap, Math.Min(newest, ShipsWithFullGap) + (int)(Math.Max(0, newest - ShipsWithFullGap) * GiftGap));

    /// <summary>
    /// The place of what quick buy offers. The first ships come so quickly that it moves on with every other one: the player's
    /// income has to follow.
    /// </summary>
    public int QuickBuyAt(int newest)
    {
        int gift = newest - GapOf(newest);
        return Math.Max(gift, Math.Min(gift + BuyAhead, newest < ShipsWithFullGap ? newest / 2 : newest - 1));
    }
}
