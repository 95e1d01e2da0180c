using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tables;

/// <summary>Money, earnings, and what ships, printers and weapons cost and give.</summary>
public sealed partial class GameData
{
    public double InitialCoins { get; init; }
    public double InitialGems { get; init; }
    public int InitialShards { get; init; }

    /// <summary>Seconds that the player has to be away to be paid for it.</summary>
    public int MinimumOfflineTimeSecondsForEarnings { get; init; } = 1;

    /// <summary>Share of its normal rate that a ship earns while the player is away.</summary>
    [Configurable("OE_EM", 0.001)]
    public float OfflineEarningsMultiplier { get; private set; } = 0.2f;

    public int OfflineEarningCapHours { get; init; }

    /// <summary>Hours that each unlocked bonus adds to the cap.</summary>
    public int[] OfflineEarningCapBonusesHours { get; init; } = [3, 5, 8];

    public int OfflineEarningsCapMaxHours => OfflineEarningCapHours + OfflineEarningCapBonusesHours.Sum();

    /// <summary>Multiplies what was earned while the player was away, for a video or for gems.</summary>
    [JsonPropertyName("_offlineEarningsBonusMultiplier_RewardVid")]
    public float OfflineEarningsBonusMultiplierRewardVid { get; init; }

    [JsonPropertyName("_offlineEarningsBonusMultiplier_Gems")]
    public float OfflineEarningsBonusMultiplierGems { get; init; }

    [JsonPropertyName("_offlineEarningsBonusMultiplier_GemsCost")]
    public double OfflineEarningsBonusMultiplierGemsCost { get; init; }

    /// <summary>Each unlocked earnings bonus adds its value to 1.</summary>
    public float[] EarningPSMultiplier { get; init; } = [0.5f, 1, 2];

    /// <summary>In seconds.</summary>
    public float TimedEarningTier1Time { get; init; } = 2;
    public float TimedEarningTier2Time { get; init; } = 2;
    public float TimedEarningTier3Time { get; init; } = 2;
    public float TimedEarningTier1Multiplier { get; init; } = 2;
    public float TimedEarningTier2Multiplier { get; init; } = 3;
    public float TimedEarningTier3Multiplier { get; init; } = 5;

    /// <summary>Minutes of the old track's earnings that the player gets when a new one opens.</summary>
    public int MinutesOfCreditsFromPreviousTrackToAwardOnNewTrackUnlocked { get; init; }

    /// <summary>Ships that land on the merge grid go into play by themselves.</summary>
    [Configurable("M_AD")]
    public bool AutoDeploy { get; private set; } = true;

    /// <summary>The best ship that the garage sells for coins, counted from the best one that the player has found. Later ones cost gems.</summary>
    [JsonPropertyName("_storeLevelFromHighestDiscoveredForGems")]
    public int BestShipForCoinsFromNewest { get; init; } = -2;

    public int MaxShipUpgradeLevel { get; init; }

    /// <summary>One for each <see cref="ShipClass"/>.</summary>
    public ShipLevelStep[] ShipLevelInfo { get; init; } = [];

    public FreeShipUpgradeSettings FreeShipUpgrade { get; init; }

    /// <summary>One for each <see cref="Rarity"/>.</summary>
    public PrinterRarityData[] PrinterRarityData { get; init; } = [];

    /// <summary>The price of the next printer, by the number of printers that the player has.</summary>
    public int[] PrinterUnlockGemCosts { get; init; } = [];

    public int NumDuplicateWeaponsRequiredToPerformFuse { get; init; }
    public int MaxAllowedWeaponsInInventory { get; init; }

    /// <summary>Prices in gems. The first one is for weapons of level 1.</summary>
    public int[] WeaponFuseCostForWeaponLevel { get; init; } = [];

    public int GemCostToPurchaseTicket { get; init; }
    public int NumTicketsToAwardForWatchingAd { get; init; }

    public ShipLevelStep GetShipLevelInfo(ShipClass shipClass) => Entry(ShipLevelInfo, (int)shipClass, "unhandled case", shipClass);

    /// <summary>The factor that a ship's upgrades give to its stats and earnings. It is 1 at level 1.</summary>
    public float GetShipLevelStatMultiplier(ShipClass shipClass, int shipLevel) =>
        MathF.Pow(1 + GetShipLevelInfo(shipClass).PercentStatIncreasePerLevel / 100f, shipLevel - 1);

    public int GetShardsToLevelUp(int currentShipLevel, ShipClass shipClass) =>
        currentShipLevel * GetShipLevelInfo(shipClass).ShardMultipleOfCurrentLevelToLevelUp;

    /// <summary>The ship that the free upgrade gives to somebody whom quick buy sells this one.</summary>
    public Ship GetFreeShipUpgrade(Ship quickBuy) =>
        GetShipByNumber(
            Math.Clamp(
                quickBuy.Number + FreeShipUpgrade.ShipsAboveQuickBuy,
                ShipData.GetFirstShipInClass(quickBuy.Class)!.Number,
                ShipData.GetLastShipInClass(quickBuy.Class)!.Number
            )
        )!;

    public PrinterRarityData GetPrinterRarityData(Rarity rarity) => Entry(PrinterRarityData, (int)rarity, "Unsupported rarity", rarity);

    public int GetGemCostToUnlockPrinter(int numCurrentlyUnlocked) => Clamped(PrinterUnlockGemCosts, numCurrentlyUnlocked);

    public int GetWeaponFuseCost(int level) => Clamped(WeaponFuseCostForWeaponLevel, level - 1);

    /// <summary>In coins, a fuse costs as many minutes of earnings as it would cost gems.</summary>
    public double GetWeaponFuseCost(int level, CurrencyUnit currency, Func<double> earningsPerSecond)
    {
        switch (currency)
        {
            case CurrencyUnit.GEM:
                return GetWeaponFuseCost(level);
            case CurrencyUnit.CREDIT:
                return GetWeaponFuseCost(level) * 60 * earningsPerSecond();
            default:
                Log.Error($"{LogTag}{nameof(GetWeaponFuseCost)}(): Unsupported currency: {currency}");
                return 0;
        }
    }

    private static int Clamped(int[] costs, int index) => costs[Math.Clamp(index, 0, costs.Length - 1)];

    public readonly record struct ShipLevelStep(int PercentStatIncreasePerLevel, int ShardMultipleOfCurrentLevelToLevelUp);

    /// <summary>Times for the crate that offers a better ship for a video or gems, in seconds.</summary>
    public readonly record struct FreeShipUpgradeSettings(
        int TimeSecondsAfterSessionStartBeforeStartSpawning,
        int TimeSecondsSpawnInterval,
        [property: JsonPropertyName("_levelAboveQuickBuy")] int ShipsAboveQuickBuy,
        int GemsCostToUpgrade,
        int CrateTimeout
    );
}

/// <summary>What a printer makes from a key.</summary>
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
