using GameDefines;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Progression;

/// <summary>The ships that the pilot has unlocked and bought.</summary>
public sealed partial class ControllerProgression
{
    private const double PriceGrowth = 1.2;
    private const int ShipCount = (int)eItemID.NUM_ITEM_IDS;

    private static readonly SaveDataValue<int>[] _highestUnlockedShipLevel =
    [
        .. Enumerable.Range(0, (int)eShipClass.NUM_CLASSES).Select(shipClass => Number($"CP_ML_{(eShipClass)shipClass}", 0)),
    ];

    /// <summary>The first is that of level 1.</summary>
    private static readonly SaveDataValue<int>[] _shipPurchaseCount =
    [
        .. Enumerable.Range(1, ShipCount).Select(level => Number($"CP_SPC_{level}", 0)),
    ];

    /// <summary>A class has a new best ship: its level.</summary>
    public static event Action<eShipClass, int>? _OnShipUnlocked;

    /// <summary>Only the best ship of a class counts: it unlocks all below it.</summary>
    public static void UnlockShip(int level)
    {
        if (GameData._pInstance.GetShipData(level) is not { } ship)
        {
            Log.Error($"{nameof(UnlockShip)}() - {nameof(level)} is out of range [1, {ShipCount}]");
            return;
        }
        if (GetHighestUnlockedShipLevel(ship._pClass) >= level)
            return;
        _highestUnlockedShipLevel[(int)ship._pClass]._pValue = level;
        _OnShipUnlocked.Raise(ship._pClass, level);
    }

    public static bool GetShipUnlocked(int level) =>
        GameData._pInstance.GetShipData(level) is { } ship && GetHighestUnlockedShipLevel(ship._pClass) >= level;

    public static int GetNumShipsUnlocked() => Enumerable.Range(1, ShipCount).Count(GetShipUnlocked);

    public static float GetNormalizedNumberOfUnlockedShips() =>
        (float)GetNumShipsUnlocked() / GameData._pInstance._pShipData._pShips.Length;

    /// <summary>Of the class, or of the best class that has one; 0 for none.</summary>
    public static int GetHighestUnlockedShipLevel(eShipClass? shipClass = null) =>
        shipClass is { } one
            ? _highestUnlockedShipLevel[(int)one]._pValue
            : Array.FindLast(_highestUnlockedShipLevel, highest => highest._pValue > 0)?._pValue ?? 0;

    /// <summary>Up to the best ship of a class, if one is given.</summary>
    public static int GetNumberOfUnlockedShipsWithTeam(eShipClass? maxShipClass, params eTeam[] teams)
    {
        int highest = GetHighestUnlockedShipLevel();
        if (maxShipClass is { } limit)
            highest = Math.Min(highest, GameData._pInstance._pShipData.GetHighestShipLevelInClass(limit));
        return Enumerable
            .Range(1, highest)
            .Count(level => GetShipUnlocked(level) && teams.Contains(GameData._pInstance.GetShipData(level)!._pTeam));
    }

    public static void IncreaseShipPurchaseCount(int level) => _shipPurchaseCount[level - 1]._pValue++;

    public static int GetShipPurchaseCount(int level) => _shipPurchaseCount[level - 1]._pValue;

    /// <summary>In coins. Every purchase makes the next one of the same ship dearer.</summary>
    public static double GetShipPurchaseCost(int level) =>
        GameData._pInstance.GetShipData(level) is { } ship ? ship._pBaseCost * Math.Pow(PriceGrowth, GetShipPurchaseCount(level)) : 0;

    public static int GetShipLevelQuickBuy(eShipClass shipClass) =>
        BestShipOf(shipClass)?._pLevelQuickBuy ?? GameData._pInstance._pShipData.GetLowestShipLevelInClass(shipClass);

    public static double GetShipCostQuickBuy(eShipClass shipClass) => GetShipPurchaseCost(GetShipLevelQuickBuy(shipClass));

    public static int GetShipLevelFreeGift(eShipClass shipClass) =>
        BestShipOf(shipClass)?._pLevelFreeGift ?? GameData._pInstance._pShipData.GetLowestShipLevelInClass(shipClass);

    private static Ship? BestShipOf(eShipClass shipClass) =>
        GetHighestUnlockedShipLevel(shipClass) is > 0 and var level ? GameData._pInstance.GetShipData(level) : null;
}
