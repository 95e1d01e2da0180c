using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>Each purchase makes its ship dearer, so that soon another one is the better buy for the player's track.</summary>
internal static class Bargain
{
    /// <summary>Cheaper ships need too much merging for that.</summary>
    private const int LevelsBelowQuickBuy = 2;

    /// <summary>Nobody leaves the track for less than so many times the strength of what quick buy has for the same coins.</summary>
    private const double WorthTheWay = 2;

    /// <summary>There is room for the best buy and the coins are there, while quick buy has become dear. Asked in every frame, so it takes no memory.</summary>
    public static bool IsWorthTheWay =>
        MergeManager.Instance is { IsAGridLoaded: true } grid
        && Find() is { } best
        && GameData.Instance.GetShipData(ControllerProgression.GetShipLevelQuickBuy(grid.ShipClassForCurrentGrid)) is { } quickBuy
        && PriceOfStrength(best) * WorthTheWay < PriceOfStrength(quickBuy)
        && ControllerCurrency.Coins >= ControllerProgression.GetShipPurchaseCost(best.ItemLevel)
        && grid.IsThereFreeMergeSlot();

    /// <summary>None while there is nothing to choose from.</summary>
    public static Ship? Find()
    {
        if (MergeManager.Instance is not { IsAGridLoaded: true, ShipClassForCurrentGrid: var shipClass })
            return null;
        int lowest = ControllerProgression.GetShipLevelQuickBuy(shipClass) - LevelsBelowQuickBuy;
        int offers = 0;
        Ship? best = null;
        foreach (var ship in GameData.Instance.ShipData.Ships)
        {
            if (ship.Class != shipClass || ship.ItemLevel < lowest || GarageSlot.FindState(ship) != PurchasableState.CoinPurchase)
                continue;
            offers++;
            if (best is null || PriceOfStrength(ship) < PriceOfStrength(best))
                best = ship;
        }
        return offers > 1 ? best : null;
    }

    /// <summary>Two of a kind make one of the next.</summary>
    private static double PriceOfStrength(Ship ship) => ControllerProgression.GetShipPurchaseCost(ship.ItemLevel) / Math.Pow(2, ship.ItemLevel);
}
