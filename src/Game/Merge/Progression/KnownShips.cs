using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Merge.Progression;

/// <summary>The ships that the pilot has unlocked and bought, and what the next ones cost.</summary>
public static class KnownShips
{
    private const double PriceGrowth = 1.2;

    private const int ShipCount = (int)ItemId.NUM_ITEM_IDS;

    private static readonly Saved<int>[] _highestUnlockedShipLevel =
    [
        .. Enumerable.Range(0, (int)ShipClass.NUM_CLASSES).Select(shipClass => Saved.Int($"CP_ML_{(ShipClass)shipClass}")),
    ];

    /// <summary>Purchases by ship, beginning with level 1.</summary>
    private static readonly Saved<int>[] _shipPurchaseCount =
    [
        .. Enumerable.Range(1, ShipCount).Select(level => Saved.Int($"CP_SPC_{level}")),
    ];

    private static readonly Saved<int> _shipToReveal = Saved.Int("CP_SR");

    /// <summary>Raised with the level when a class has a new best ship.</summary>
    public static event Action<ShipClass, int>? ShipUnlocked;

    /// <summary>
    /// Level of the ship that the player has built for the first time and is yet to be shown, or is being shown; 0 for none. Another
    /// new ship that is ready by then isn't shown.
    /// </summary>
    public static int ShipToReveal
    {
        get => _shipToReveal.Value;
        set => _shipToReveal.Value = value;
    }

    /// <summary>Unlocks a ship, and with it all lower ones of its class.</summary>
    /// <param name="isShown">Whether the player, who has just got the ship itself, is shown it if it is new.</param>
    public static void UnlockShip(int level, bool isShown = false)
    {
        if (GameData.Instance.GetShipData(level) is not { } ship)
        {
            Log.Error($"{nameof(UnlockShip)}() - {nameof(level)} is out of range [1, {ShipCount}]");
            return;
        }
        if (GetHighestUnlockedShipLevel(ship.Class) >= level)
            return;
        _highestUnlockedShipLevel[(int)ship.Class].Value = level;
        if (isShown && ShipToReveal == 0)
            ShipToReveal = level;
        ShipUnlocked.Raise(ship.Class, level);
    }

    public static bool GetShipUnlocked(int level) =>
        GameData.Instance.GetShipData(level) is { } ship && GetHighestUnlockedShipLevel(ship.Class) >= level;

    public static int GetNumShipsUnlocked() => Enumerable.Range(1, ShipCount).Count(GetShipUnlocked);

    public static float GetNormalizedNumberOfUnlockedShips() => (float)GetNumShipsUnlocked() / GameData.Instance.ShipData.Ships.Length;

    /// <summary>Level of the best unlocked ship of a class, or without one, of the highest class that has any; 0 for none.</summary>
    public static int GetHighestUnlockedShipLevel(ShipClass? shipClass = null)
    {
        if (shipClass is { } one)
            return Math.Min(_highestUnlockedShipLevel[(int)one].Value, GameData.Instance.ShipData.GetHighestShipLevelInClass(one));
        for (int i = _highestUnlockedShipLevel.Length - 1; i >= 0; i--)
            if (GetHighestUnlockedShipLevel((ShipClass)i) is > 0 and var level)
                return level;
        return 0;
    }

    /// <summary>Counts the unlocked ships of some teams, if need be only up to the best ship of a class.</summary>
    public static int GetNumberOfUnlockedShipsWithTeam(ShipClass? maxShipClass, params Team[] teams)
    {
        int highest = GetHighestUnlockedShipLevel();
        if (maxShipClass is { } limit)
            highest = Math.Min(highest, GameData.Instance.ShipData.GetHighestShipLevelInClass(limit));
        return Enumerable
            .Range(1, highest)
            .Count(level => GetShipUnlocked(level) && teams.Contains(GameData.Instance.GetShipData(level)!.Team));
    }

    public static void IncreaseShipPurchaseCount(int level) => _shipPurchaseCount[level - 1].Value++;

    public static int GetShipPurchaseCount(int level) => _shipPurchaseCount[level - 1].Value;

    /// <summary>Price in coins. Each purchase makes the next ship of the same kind dearer.</summary>
    public static double GetShipPurchaseCost(int level) =>
        GameData.Instance.GetShipData(level) is { } ship ? ship.BaseCost * Math.Pow(PriceGrowth, GetShipPurchaseCount(level)) : 0;

    public static int GetShipLevelQuickBuy(ShipClass shipClass) =>
        BestShipOf(shipClass)?.QuickBuyNumber ?? GameData.Instance.ShipData.GetLowestShipLevelInClass(shipClass);

    public static double GetShipCostQuickBuy(ShipClass shipClass) => GetShipPurchaseCost(GetShipLevelQuickBuy(shipClass));

    public static int GetShipLevelFreeGift(ShipClass shipClass) =>
        BestShipOf(shipClass)?.FreeGiftNumber ?? GameData.Instance.ShipData.GetLowestShipLevelInClass(shipClass);

    private static Ship? BestShipOf(ShipClass shipClass) =>
        GetHighestUnlockedShipLevel(shipClass) is > 0 and var level ? GameData.Instance.GetShipData(level) : null;
}
