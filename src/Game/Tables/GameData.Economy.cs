using GameDefines;
using OrvikEngine;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Data;

/// <summary>Money, earnings, and what ships, printers and weapons cost and give.</summary>
public sealed partial class GameData
{
    public double _pInitialCoins { get; init; }
    public double _pInitialGems { get; init; }
    public int _pInitialShards { get; init; }

    /// <summary>Whoever was away for longer is paid for it.</summary>
    public int _pMinimumOfflineTimeSecondsForEarnings { get; init; }

    /// <summary>What a ship earns while the player is away, as a part of its normal rate.</summary>
    public float _pOfflineEarningsMultiplier { get; private set; }

    public int _pOfflineEarningCapHours { get; init; }

    /// <summary>Added to the cap by each unlocked bonus.</summary>
    public int[] _pOfflineEarningCapBonusesHours { get; init; } = [];

    public int _pOfflineEarningsCapMaxHours => _pOfflineEarningCapHours + _pOfflineEarningCapBonusesHours.Sum();

    /// <summary>For a rewarded video when the player comes back, or for gems.</summary>
    public float _pOfflineEarningsBonusMultiplier_RewardVid { get; init; }
    public float _pOfflineEarningsBonusMultiplier_Gems { get; init; }
    public double _pOfflineEarningsBonusMultiplier_GemsCost { get; init; }

    /// <summary>Added to 1 by each unlocked earnings bonus.</summary>
    public float[] _pEarningPSMultiplier { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float _pTimedEarningTier1Time { get; init; }
    public float _pTimedEarningTier2Time { get; init; }
    public float _pTimedEarningTier3Time { get; init; }
    public float _pTimedEarningTier1Multiplier { get; init; }
    public float _pTimedEarningTier2Multiplier { get; init; }
    public float _pTimedEarningTier3Multiplier { get; init; }

    /// <summary>Of the old track's earnings, for opening a new one.</summary>
    public int _pMinutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked { get; init; }

    /// <summary>Ships that land on the merge grid go into play by themselves.</summary>
    public bool _pAutoDeploy { get; private set; }

    /// <summary>Ships above the best one found plus this are sold for gems.</summary>
    public int _pStoreLevelFromHighestDiscoveredForGems { get; init; }

    public int _pMaxShipUpgradeLevel { get; init; }

    /// <summary>By <see cref="eShipClass"/>.</summary>
    public ShipLevelInfo[] _pShipLevelInfo { get; init; } = [];

    public FreeShipUpgrade _pFreeShipUpgrade { get; init; }

    /// <summary>By <see cref="eRarity"/>.</summary>
    public PrinterRarityData[] _pPrinterRarityData { get; init; } = [];

    /// <summary>By the number of printers that the player has.</summary>
    public int[] _pPrinterUnlockGemCosts { get; init; } = [];

    public int _pNumDuplicateWeaponsRequiredToPerformFuse { get; init; }
    public int _pMaxAllowedWeaponsInInventory { get; init; }

    /// <summary>In gems; the first is that of weapon level 1.</summary>
    public int[] _pWeaponFuseCostForWeaponLevel { get; init; } = [];

    public int _pGemCostToPurchaseTicket { get; init; }
    public int _pNumTicketsToAwardForWatchingAd { get; init; }

    public ShipLevelInfo GetShipLevelInfo(eShipClass shipClass) => _pShipLevelInfo[(int)shipClass];

    /// <summary>What a ship's upgrades do to its stats and earnings; 1 at level 1.</summary>
    public float GetShipLevelStatMultiplier(eShipClass shipClass, int shipLevel) =>
        MathF.Pow(1 + GetShipLevelInfo(shipClass)._percentStatIncreasePerLevel / 100f, shipLevel - 1);

    public int GetShardsToLevelUp(int currentShipLevel, eShipClass shipClass) =>
        currentShipLevel * GetShipLevelInfo(shipClass)._shardMultipleOfCurrentLevelToLevelUp;

    /// <summary>The ship level that the free upgrade gives.</summary>
    public int GetFreeShipUpgradeLevel(eShipClass shipClass, int quickBuyLevel) =>
        Math.Min(quickBuyLevel + _pFreeShipUpgrade._levelAboveQuickBuy, _pShipData.GetHighestShipLevelInClass(shipClass));

    public PrinterRarityData GetPrinterRarityData(eRarity rarity) => _pPrinterRarityData[(int)rarity];

    public int GetGemCostToUnlockPrinter(int numCurrentlyUnlocked) => Clamped(_pPrinterUnlockGemCosts, numCurrentlyUnlocked);

    public int GetWeaponFuseCost(int level) => Clamped(_pWeaponFuseCostForWeaponLevel, level - 1);

    /// <summary>In coins, a fuse costs as many minutes of earnings as it would cost gems.</summary>
    public double GetWeaponFuseCostInCoins(int level, double earningsPerSecond) => GetWeaponFuseCost(level) * 60 * earningsPerSecond;

    private static int Clamped(int[] costs, int index) => costs[Math.Clamp(index, 0, costs.Length - 1)];

    public readonly record struct ShipLevelInfo(int _percentStatIncreasePerLevel, int _shardMultipleOfCurrentLevelToLevelUp);

    /// <summary>The crate that offers a better ship for a video or gems. Times in seconds.</summary>
    public readonly record struct FreeShipUpgrade(
        int _timeSecondsAfterSessionStartBeforeStartSpawning,
        int _timeSecondsSpawnInterval,
        int _levelAboveQuickBuy,
        int _gemsCostToUpgrade,
        int _crateTimeout
    );
}

/// <summary>What a printer makes of a key.</summary>
/// <param name="_rewardTier">The store tiers that the rewards come from.</param>
/// <param name="_rewardsHcValueCap">What the rewards may be worth together, in gems.</param>
public readonly record struct PrinterRarityData(
    eRarity _rarity,
    int _timeToPrintHours,
    int _gemCostToInstantComplete,
    int _gemCostToReduceTime,
    int _minutesToReduceBySpendingGems,
    Color _color,
    Range _rewardTier,
    int _rewardsHcValueCap,
    int _maxNumRewards
);
