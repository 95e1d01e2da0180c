using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.EconomyBalance;

/// <summary>
/// The best buy in the garage. Each purchase makes its ship dearer, so that soon another one is the better buy for the player's track.
/// </summary>
internal static class Bargain
{
    /// <summary>How far below quick buy's ship the garage is looked through: cheaper ships need too much merging.</summary>
    private const int ShipsBelowQuickBuy = 2;

    /// <summary>
    /// How many times the strength that quick buy has for the same coins the garage must offer, to be worth leaving the track for.
    /// </summary>
    private const double GainWorthTheWay = 2;

    /// <summary>
    /// The best buy that the player has the coins and the room for, once quick buy has become dear; null if there is none. It is asked for
    /// in every frame, so it takes no memory.
    /// </summary>
    public static Ship? WorthTheWay =>
        MergeBoard.Instance is { IsAGridLoaded: true } board
        && board.IsThereFreeMergeSlot()
        && Find(Wallet.Coins) is { } best
        && PriceOfStrength(best) * GainWorthTheWay < PriceOfStrength(KnownShips.GetQuickBuyShip(board.ShipClassForCurrentGrid))
            ? best
            : null;

    /// <summary>The ship with the most strength for its price; null while there is nothing to choose from.</summary>
    public static Ship? Find(double coins = double.PositiveInfinity)
    {
        if (MergeBoard.Instance is not { IsAGridLoaded: true, ShipClassForCurrentGrid: var shipClass })
            return null;
        int lowest = KnownShips.GetQuickBuyShip(shipClass).Number - ShipsBelowQuickBuy;
        int offers = 0;
        Ship? best = null;
        foreach (var ship in GameData.Instance.ShipData.Ships)
        {
            if (ship.Class != shipClass || ship.Number < lowest || GarageSlot.FindState(ship) != PurchasableState.CoinPurchase)
                continue;
            offers++;
            if (KnownShips.GetShipPurchaseCost(ship) <= coins && (best is null || PriceOfStrength(ship) < PriceOfStrength(best)))
                best = ship;
        }
        return offers > 1 ? best : null;
    }

    /// <summary>How many times as much as the best buy in the garage a ship costs, by its strength.</summary>
    public static double DearnessOf(Ship ship) => Find() is { } best ? PriceOfStrength(ship) / PriceOfStrength(best) : 1;

    /// <summary>Price of a ship by its strength: two of a kind make one of the next.</summary>
    private static double PriceOfStrength(Ship ship) => KnownShips.GetShipPurchaseCost(ship) / Math.Pow(2, ship.Number);
}
