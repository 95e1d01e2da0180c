using GameDefines;
using OrvikEngine;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Data;

/// <summary>Races, weapons, duels, golden ships, prompts and music. Times in seconds.</summary>
public sealed partial class GameData
{
    public int _pRacePointsForWin { get; init; }
    public int _pRacePointsPerWinSeconds { get; init; }
    public float _pDelayAfterCountdownBeforeSwitchToRaceCam { get; init; }

    /// <summary>Percent that a bought boost adds to a ship's stats, by tier.</summary>
    public float[] _pStatBoostPercentAddition { get; init; } = [];

    /// <summary>How long a pilot thinks before firing.</summary>
    public float _pDelayBeforeFire { get; private set; }

    // A hit slows a ship: on the shield a little, on the hull by its damage. From the threshold on, more damage lasts longer.
    public float _pDamageShieldHitModMultipler { get; private set; }
    public float _pDamageShieldHitModTime { get; private set; }
    public float _pDamageHullHitModMultiplerMin { get; private set; }
    public float _pDamageHullHitModMultiplerMax { get; private set; }
    public float _pDamageHullDecimateThreshold { get; private set; }
    public float _pDamageHullHitModTimeBase { get; private set; }
    public float _pDamageHullTimePerDecimateDamage { get; private set; }

    public float _pSpeedBoostMultiplier { get; init; }
    public float _pSpeedBoostTime { get; init; }

    /// <summary>From one golden ship to the next.</summary>
    public float _pGoldenShipSpawnTime { get; private set; }
    public float _pGoldenShipWarningTime { get; init; }

    // How likely each kind of reward is, against the others.
    public float _pGoldenShipRewardCoinsChance { get; init; }
    public float _pGoldenShipRewardGemsChance { get; init; }
    public float _pGoldenShipRewardCratesChance { get; init; }
    public float _pGoldenShipRewardWeaponsChance { get; init; }

    /// <summary>In minutes of current earnings.</summary>
    public float _pGoldenShipRewardCoinsTimeMins { get; init; }
    public int _pGoldenShipRewardGemsAmount { get; init; }
    public int _pGoldenShipRewardCratesCount { get; init; }
    public int _pGoldenShipRewardCratesLevelExtra { get; init; }
    public int _pGoldenShipRewardWeaponRarityMin { get; init; }
    public int _pGoldenShipRewardWeaponRarityMax { get; init; }
    public int _pGoldenShipGemsClaimCost { get; init; }

    /// <summary>The first golden ship's reward is always the same.</summary>
    public eRewardType _pGoldenShipFtueReward { get; init; }
    public double _pGoldenShipFtueRewardAmount { get; init; }
    public eWeaponType _pGoldenShipFtueWeaponReward { get; init; }
    public eRarity _pGoldenShipFtueWeaponRarity { get; init; }

    /// <summary>From one duel to the next; 0 for none.</summary>
    public float _pQteStartTime { get; private set; }
    public float _pQteWarningTime { get; init; }
    public float _pQteTimeScaleAtFire { get; private set; }

    /// <summary>How long the gauge runs; the sweet spots lie within.</summary>
    public float _pQteDuration { get; init; }
    public Range _pQteSweetSpotCentre { get; init; }
    public float _pQteSweetSpotRangeGreat_PrLvl1 { get; init; }
    public float _pQteSweetSpotRangeGreat_PrLvl30 { get; init; }
    public float _pQteSweetSpotRangePerfect { get; init; }

    // In seconds of current earnings.
    public int _pQteRewardSecondsOfEarnings_Ok { get; init; }
    public int _pQteRewardSecondsOfEarnings_Great { get; init; }
    public int _pQteRewardSecondsOfEarnings_Perfect { get; init; }

    /// <summary>The first-run and feature tutorials are on.</summary>
    public bool _pEnableFTUE { get; private set; }

    /// <summary>Idle for so long, the player gets a hint.</summary>
    public float _pDynamicTutorialWaitTime { get; init; }
    public float _pMergePromptWaitTime { get; init; }
    public float _pRacePromptWaitTime { get; init; }

    /// <summary>Ids of pieces.</summary>
    public string[] _pMusic_MergeMode { get; init; } = [];
    public string[] _pMusic_RaceMode { get; init; } = [];

    public float GetRandomQteSweetSpotCentre() => _pQteSweetSpotCentre.GetRandom();

    /// <summary>The higher the pilot's level, the harder it gets, up to level 30.</summary>
    public float GetQteSweetSpotRangeGreat(int playerLevel) =>
        Scalars.Lerp(
            _pQteSweetSpotRangeGreat_PrLvl1,
            _pQteSweetSpotRangeGreat_PrLvl30,
            Scalars.Clamp01((playerLevel - 1) / 29f)
        );

    /// <summary>For a bought boost, counted from 0.</summary>
    public float GetStatBoostMultiplier(int tier) => 1 + _pStatBoostPercentAddition[tier] / 100;
}
