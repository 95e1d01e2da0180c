using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>The calendar of a class. Places count from 0, its first ship.</summary>
/// <param name="GiftGap">
/// The share of a place by which the free crate falls back with each new ship: one place doubles the crates that the next one needs.
/// </param>
/// <param name="QuickBuyGap">How many places quick buy and golden crates lie below the newest ship.</param>
/// <param name="FirstPrice">Price of the class's first ship, in seconds of its own income, as all prices here.</param>
/// <param name="PriceGrowth">Factor between the prices of two neighbouring places.</param>
internal sealed record ClassCurve(ShipClass Class, double GiftGap, int QuickBuyGap, double FirstPrice, double PriceGrowth)
{
    /// <summary>
    /// Number of ships at the beginning of a class, which come quickly: the free crate falls back a whole place for each of them, and quick buy
    /// moves on with every other one, since the player's income has to follow.
    /// </summary>
    private const int FirstShips = 4;

    /// <summary>Among the last ships, which take the longest, quick buy falls back another place.</summary>
    private const int LastShipsFrom = 10;

    /// <summary>Most places that the free crate lies below the newest ship.</summary>
    public int MostGiftGap { get; init; } = 11;

    /// <summary>Highest price of a ship.</summary>
    public double MostPrice { get; init; } = double.PositiveInfinity;

    /// <summary>Price of the class's first ship in gems. Each one after it costs twice as much.</summary>
    public double GemPrice { get; init; }

    public double SecondsFor(int place) => Math.Min(FirstPrice * Math.Pow(PriceGrowth, place), MostPrice);

    public double GemsFor(int place) => GemPrice * Math.Pow(2, place);

    /// <summary>How far the free crate lies below the newest ship.</summary>
    public int GapOf(int newest) => Math.Min(MostGiftGap, Math.Min(newest, FirstShips) + (int)(Math.Max(0, newest - FirstShips) * GiftGap));

    /// <summary>The place of what quick buy offers.</summary>
    public int QuickBuyAt(int newest) =>
        newest < FirstShips ? newest / 2 : Math.Max(1, newest - QuickBuyGap - (newest < LastShipsFrom ? 0 : 1));
}
