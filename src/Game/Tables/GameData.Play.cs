using System.Text.Json.Serialization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tables;

/// <summary>Values for races, weapons, duels, golden ships, prompts and music. Times are in seconds.</summary>
public sealed partial class GameData
{
    public int RacePointsForWin { get; init; } = 100;
    public int RacePointsPerWinSeconds { get; init; } = 50;

    /// <summary>How long the launch is seen from the grid.</summary>
    public float DelayAfterCountdownBeforeSwitchToRaceCam { get; init; }

    /// <summary>Percent that a bought boost adds to a ship's stats, by tier.</summary>
    public float[] StatBoostPercentAddition { get; init; } = [];

    /// <summary>How long a pilot thinks before firing.</summary>
    [Configurable("C_DBA", 0)]
    public float DelayBeforeFire { get; private set; } = 1.5f;

    // A hit slows a ship: on the shield a little, on the hull by its damage. From the threshold on, more damage slows it for
    // longer.
    [JsonPropertyName("_damageShieldHitModMultipler")]
    [Configurable("C_HSSM")]
    public float DamageShieldHitModMultiplier { get; private set; } = 0.8f;

    [Configurable("C_HSMT")]
    public float DamageShieldHitModTime { get; private set; } = 2;

    [JsonPropertyName("_damageHullHitModMultiplerMin")]
    [Configurable("C_HHSMMN")]
    public float DamageHullHitModMultiplierMin { get; private set; } = 0.5f;

    [JsonPropertyName("_damageHullHitModMultiplerMax")]
    [Configurable("C_HHSMMX")]
    public float DamageHullHitModMultiplierMax { get; private set; } = 0.35f;

    [Configurable("C_HHDT")]
    public float DamageHullDecimateThreshold { get; private set; } = 200;

    [Configurable("C_HHMTB")]
    public float DamageHullHitModTimeBase { get; private set; } = 1;

    [Configurable("C_HHTAPDD")]
    public float DamageHullTimePerDecimateDamage { get; private set; } = 0.005f;

    /// <summary>What a pad on the road does to a ship's speed, and for how long.</summary>
    [Expose]
    public float SpeedBoostMultiplier { get; private set; } = 1.25f;

    [Expose]
    public float SpeedBoostTime { get; private set; } = 3.5f;

    /// <summary>Time from one golden ship to the next.</summary>
    [Configurable("GS_ST", 0)]
    public float GoldenShipSpawnTime { get; private set; } = 30;
    public float GoldenShipWarningTime { get; init; } = 5;

    // The chance of each kind of reward, compared with the others.
    public float GoldenShipRewardCoinsChance { get; init; } = 1;
    public float GoldenShipRewardGemsChance { get; init; } = 1;
    public float GoldenShipRewardCratesChance { get; init; } = 1;
    public float GoldenShipRewardWeaponsChance { get; init; } = 1;

    /// <summary>The coins are worth so many minutes of current earnings.</summary>
    public float GoldenShipRewardCoinsTimeMins { get; init; } = 4;
    public int GoldenShipRewardGemsAmount { get; init; } = 3;
    public int GoldenShipRewardCratesCount { get; init; } = 4;

    /// <summary>How many ships further than the one for sale the ships in golden crates are.</summary>
    [JsonPropertyName("_goldenShipRewardCratesLevelExtra")]
    public int GoldenCrateShipsAboveQuickBuy { get; init; } = 3;
    public int GoldenShipRewardWeaponRarityMin { get; init; } = 1;
    public int GoldenShipRewardWeaponRarityMax { get; init; } = 3;
    public int GoldenShipGemsClaimCost { get; init; }

    /// <summary>The first golden ship's reward is always the same.</summary>
    public RewardType GoldenShipFtueReward { get; init; }
    public double GoldenShipFtueRewardAmount { get; init; } = 99;
    public WeaponType GoldenShipFtueWeaponReward { get; init; }
    public Rarity GoldenShipFtueWeaponRarity { get; init; }

    /// <summary>Time from one duel to the next. 0: there are no duels.</summary>
    [Configurable("QTE_ST", 0)]
    public float QteStartTime { get; private set; } = 30;
    public float QteWarningTime { get; init; } = 5;

    [Configurable("QTE_TSAF", 0)]
    public float QteTimeScaleAtFire { get; private set; } = 0.333f;

    /// <summary>How long the marker moves. The good moments lie within that time.</summary>
    public float QteDuration { get; init; }
    public Range QteSweetSpotCentre { get; init; }

    [JsonPropertyName("_qteSweetSpotRangeGreat_PrLvl1")]
    public float QteSweetSpotRangeGreatPrLvl1 { get; init; }

    [JsonPropertyName("_qteSweetSpotRangeGreat_PrLvl30")]
    public float QteSweetSpotRangeGreatPrLvl30 { get; init; }
    public float QteSweetSpotRangePerfect { get; init; }

    // Coins for a shot, in seconds of current earnings.
    [JsonPropertyName("_qteRewardSecondsOfEarnings_Ok")]
    public int QteRewardSecondsOfEarningsOk { get; init; }

    [JsonPropertyName("_qteRewardSecondsOfEarnings_Great")]
    public int QteRewardSecondsOfEarningsGreat { get; init; }

    [JsonPropertyName("_qteRewardSecondsOfEarnings_Perfect")]
    public int QteRewardSecondsOfEarningsPerfect { get; init; }

    /// <summary>Switches the tutorials on.</summary>
    [Configurable("HASFTUE")]
    public bool EnableFTUE { get; private set; } = true;

    /// <summary>
    /// Reminders come only between these hours of the player's day. Those that are due at any other time come in the morning.
    /// If one of these is below 0, they come at any hour.
    /// </summary>
    public float RemindersFrom { get; init; }
    public float RemindersUntil { get; init; }

    /// <summary>Seconds of the longest absence after which the player's session goes on.</summary>
    public float LongestBreak { get; init; } = 600;

    /// <summary>Seconds without a touch after which the player gets a hint.</summary>
    public float DynamicTutorialWaitTime { get; init; } = 10;
    public float MergePromptWaitTime { get; init; } = 300;
    public float RacePromptWaitTime { get; init; } = 300;

    /// <summary>Ids of the pieces of music.</summary>
    [JsonPropertyName("_music_MergeMode")]
    public string[] MusicMergeMode { get; init; } = [];

    [JsonPropertyName("_music_RaceMode")]
    public string[] MusicRaceMode { get; init; } = [];

    public float GetRandomQteSweetSpotCentre() => QteSweetSpotCentre.GetRandom();

    /// <summary>The range gets smaller with the pilot's level, up to level 30.</summary>
    public float GetQteSweetSpotRangeGreat(int playerLevel) =>
        Scalars.Lerp(QteSweetSpotRangeGreatPrLvl1, QteSweetSpotRangeGreatPrLvl30, Scalars.Clamp01((playerLevel - 1) / 29f));

    /// <summary>Tiers of bought boosts count from 0.</summary>
    public float GetStatBoostMultiplier(int tier) => 1 + Entry(StatBoostPercentAddition, tier, "unhandled case", tier) / 100;
}
