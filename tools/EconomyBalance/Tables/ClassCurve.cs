using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>The calendar of a class. Places count from 0, its first ship.</summary>
/// <param name="GiftGap">
/// The share of a place by which the free crate falls back with each new ship: one place doubles the crates that the next one needs.
/// </param>
/// <param name="BuyAhead">Quick buy, golden and timed crates lie so many places above the free crate.</param>
/// <param name="FirstPrice">Of the class's first ship, in seconds of income, as all prices here.</param>
/// <param name="PriceGrowth">With each place.</param>
/// <param name="MostPrice">No ship takes longer.</param>
internal sealed record ClassCurve(ShipClass Class, double GiftGap, int BuyAhead, double FirstPrice, double PriceGrowth, double MostPrice)
{
    /// <summary>The free crate lies so many places below the newest ship at most: else the last two ships of a class take days each.</summary>
    public int MostGap { get; init; } = 9;

    /// <summary>For the first ships of a class it falls back one place a ship, then by the class's share of a place.</summary>
    private const int ShipsWithFullGap = 4;

    public double SecondsFor(int place) => Math.Min(FirstPrice * Math.Pow(PriceGrowth, place), MostPrice);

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
