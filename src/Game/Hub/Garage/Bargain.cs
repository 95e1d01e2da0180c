using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Hub.Garage;

/// <summary>Each purchase makes its ship dearer, so that soon another one is the better buy for the player's track.</summary>
internal static class Bargain
{
    /// <summary>Cheaper ships need too much merging for that.</summary>
    private const int LevelsBelowQuickBuy = 2;

    /// <summary>None while there is nothing to choose from.</summary>
    public static Ship? Find()
    {
        if (MergeManager.Instance is not { IsAGridLoaded: true, ShipClassForCurrentGrid: var shipClass })
            return null;
        int lowest = ControllerProgression.GetShipLevelQuickBuy(shipClass) - LevelsBelowQuickBuy;
        var offers = GameData.Instance.ShipData.Ships.Where(ship => ship.Class == shipClass && ship.ItemLevel >= lowest && IsForCoins(ship)).ToArray();
        return offers.Length > 1 ? offers.MinBy(PriceOfStrength) : null;
    }

    private static bool IsForCoins(Ship ship) => GarageSlot.FindState(ship) == PurchasableState.CoinPurchase;

    /// <summary>Two of a kind make one of the next.</summary>
    private static double PriceOfStrength(Ship ship) => ControllerProgression.GetShipPurchaseCost(ship.ItemLevel) / Math.Pow(2, ship.ItemLevel);
}
