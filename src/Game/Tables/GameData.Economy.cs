using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tables;

/// <summary>Money, earnings, and what ships, printers and weapons cost and give.</summary>
public sealed partial class GameData
{
    public double InitialCoins { get; init; }
    public double InitialGems { get; init; }
    public int InitialShards { get; init; }

    /// <summary>Whoever was away for longer is paid for it.</summary>
    public int MinimumOfflineTimeSecondsForEarnings { get; init; }

    /// <summary>What a ship earns while the player is away, as a part of its normal rate.</summary>
    [Configurable("OE_EM", 0.001f)]
    public float OfflineEarningsMultiplier { get; private set; }

    public int OfflineEarningCapHours { get; init; }

    /// <summary>Added to the cap by each unlocked bonus.</summary>
    public int[] OfflineEarningCapBonusesHours { get; init; } = [];

    public int OfflineEarningsCapMaxHours => OfflineEarningCapHours + OfflineEarningCapBonusesHours.Sum();

    /// <summary>For a rewarded video when the player comes back, or for gems.</summary>
    [JsonPropertyName("_offlineEarningsBonusMultiplier_RewardVid")]
    public float OfflineEarningsBonusMultiplierRewardVid { get; init; }

    [JsonPropertyName("_offlineEarningsBonusMultiplier_Gems")]
    public float OfflineEarningsBonusMultiplierGems { get; init; }

    [JsonPropertyName("_offlineEarningsBonusMultiplier_GemsCost")]
    public double OfflineEarningsBonusMultiplierGemsCost { get; init; }

    /// <summary>Added to 1 by each unlocked earnings bonus.</summary>
    public float[] EarningPSMultiplier { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float TimedEarningTier1Time { get; init; }
    public float TimedEarningTier2Time { get; init; }
    public float TimedEarningTier3Time { get; init; }
    public float TimedEarningTier1Multiplier { get; init; }
    public float TimedEarningTier2Multiplier { get; init; }
    public float TimedEarningTier3Multiplier { get; init; }

    /// <summary>Of the old track's earnings, for opening a new one.</summary>
    public int MinutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked { get; init; }

    /// <summary>Ships that land on the merge grid go into play by themselves.</summary>
    [Configurable("M_AD")]
    public bool AutoDeploy { get; private set; }

    /// <summary>Ships above the best one found plus this are sold for gems.</summary>
    public int StoreLevelFromHighestDiscoveredForGems { get; init; }

    public int MaxShipUpgradeLevel { get; init; }

    /// <summary>By <see cref="ShipClass"/>.</summary>
    public ShipLevelStep[] ShipLevelInfo { get; init; } = [];

    public FreeShipUpgradeSettings FreeShipUpgrade { get; init; }

    /// <summary>By <see cref="Rarity"/>.</summary>
    public PrinterRarityData[] PrinterRarityData { get; init; } = [];

    /// <summary>By the number of printers that the player has.</summary>
    public int[] PrinterUnlockGemCosts { get; init; } = [];

    public int NumDuplicateWeaponsRequiredToPerformFuse { get; init; }
    public int MaxAllowedWeaponsInInventory { get; init; }

    /// <summary>In gems; the first is that of weapon level 1.</summary>
    public int[] WeaponFuseCostForWeaponLevel { get; init; } = [];

    public int GemCostToPurchaseTicket { get; init; }
    public int NumTicketsToAwardForWatchingAd { get; init; }

    public ShipLevelStep GetShipLevelInfo(ShipClass shipClass) => ShipLevelInfo[(int)shipClass];

    /// <summary>What a ship's upgrades do to its stats and earnings; 1 at level 1.</summary>
    public float GetShipLevelStatMultiplier(ShipClass shipClass, int shipLevel) =>
        MathF.Pow(1 + GetShipLevelInfo(shipClass).PercentStatIncreasePerLevel / 100f, shipLevel - 1);

    public int GetShardsToLevelUp(int currentShipLevel, ShipClass shipClass) =>
        currentShipLevel * GetShipLevelInfo(shipClass).ShardMultipleOfCurrentLevelToLevelUp;

    /// <summary>The ship level that the free upgrade gives.</summary>
    public int GetFreeShipUpgradeLevel(ShipClass shipClass, int quickBuyLevel) =>
        Math.Min(quickBuyLevel + FreeShipUpgrade.LevelAboveQuickBuy, ShipData.GetHighestShipLevelInClass(shipClass));

    public PrinterRarityData GetPrinterRarityData(Rarity rarity) => PrinterRarityData[(int)rarity];

    public int GetGemCostToUnlockPrinter(int numCurrentlyUnlocked) => Clamped(PrinterUnlockGemCosts, numCurrentlyUnlocked);

    public int GetWeaponFuseCost(int level) => Clamped(WeaponFuseCostForWeaponLevel, level - 1);

    /// <summary>In coins, a fuse costs as many minutes of earnings as it would cost gems.</summary>
    public double GetWeaponFuseCostInCoins(int level, double earningsPerSecond) => GetWeaponFuseCost(level) * 60 * earningsPerSecond;

    private static int Clamped(int[] costs, int index) => costs[Math.Clamp(index, 0, costs.Length - 1)];

    public readonly record struct ShipLevelStep(int PercentStatIncreasePerLevel, int ShardMultipleOfCurrentLevelToLevelUp);

    /// <summary>The crate that offers a better ship for a video or gems. Times in seconds.</summary>
    public readonly record struct FreeShipUpgradeSettings(
        int TimeSecondsAfterSessionStartBeforeStartSpawning,
        int TimeSecondsSpawnInterval,
        int LevelAboveQuickBuy,
        int GemsCostToUpgrade,
        int CrateTimeout
    );
}

/// <summary>What a printer makes of a key.</summary>
/// <param name="RewardTier">The store tiers that the rewards come from.</param>
/// <param name="RewardsHcValueCap">What the rewards may be worth together, in gems.</param>
public readonly record struct PrinterRarityData(
    Rarity Rarity,
    int TimeToPrintHours,
    int GemCostToInstantComplete,
    int GemCostToReduceTime,
    int MinutesToReduceBySpendingGems,
    Range RewardTier,
    int RewardsHcValueCap,
    int MaxNumRewards,
    Color Color
);
