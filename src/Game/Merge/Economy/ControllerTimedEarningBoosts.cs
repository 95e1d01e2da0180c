/*
 * Counts down the seconds left of three boost tiers and turns those still running into a factor on
 * earnings. OnInitialise loads the times, AddBonus lengthens one and OnUpdate shortens them, all
 * in _timeRemaining, where a value above zero is the only sign that a boost runs. Save writes them
 * back after each AddBonus and when SaveDataFacade raises its event.
 */
using OrvikEngine;
using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Boosts that raise all earnings for a while. Their time only runs while the game does.</summary>
public sealed class ControllerTimedEarningBoosts : OrvikMonoSingleton<ControllerTimedEarningBoosts>
{
    /// <summary>
    /// Indexed by the tier's enum value, so the order must match eTimedEarningBoostTier.
    /// </summary>
    private static readonly string[] SaveKeys = ["TEB_T1_TIME", "TEB_T2_TIME", "TEB_T3_TIME"];

    private readonly float[] _timeRemaining = new float[SaveKeys.Length];

    /// <summary>When one begins or ends.</summary>
    public event Action? _OnBonusChanged;

    public enum eTimedEarningBoostTier
    {
        Tier1,
        Tier2,
        Tier3,
    }

    public float _pTotalBonus
    {
        get
        {
            var data = GameData._pInstance;
            // Boosts add up instead of multiplying: multipliers of 0.5 and 1 together give 1 + 0.5
            // + 1 = 2.5.
            return 1
                + (_timeRemaining[0] > 0 ? data._pTimedEarningTier1Multiplier : 0)
                + (_timeRemaining[1] > 0 ? data._pTimedEarningTier2Multiplier : 0)
                + (_timeRemaining[2] > 0 ? data._pTimedEarningTier3Multiplier : 0);
        }
    }

    /// <summary>In seconds; 0 when the boost doesn't run.</summary>
    public float GetTimeRemaining(eTimedEarningBoostTier tier) => _timeRemaining[(int)tier];

    /// <summary>A boost that runs already lasts longer.</summary>
    public void AddBonus(eTimedEarningBoostTier tier)
    {
        var data = GameData._pInstance;
        // Read before the time is added, because afterwards the tier would look as if it ran
        // already.
        bool isNew = GetTimeRemaining(tier) <= 0;
        _timeRemaining[(int)tier] += tier switch
        {
            eTimedEarningBoostTier.Tier1 => data._pTimedEarningTier1Time,
            eTimedEarningBoostTier.Tier2 => data._pTimedEarningTier2Time,
            _ => data._pTimedEarningTier3Time,
        };
        Save();
        if (isNew)
            _OnBonusChanged.Raise();
    }

    protected override void OnInitialise()
    {
        for (int i = 0; i < SaveKeys.Length; i++)
            _timeRemaining[i] = SaveDataFacade.GetFloat(SaveKeys[i], 0);
        // Subscribed only after loading, since a Save with the times still at 0 would delete the
        // keys.
        SaveDataFacade._pOnSave += Save;
    }

    protected override void OnDestroyed()
    {
        SaveDataFacade._pOnSave -= Save;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        bool hasEnded = false;
        for (int i = 0; i < _timeRemaining.Length; i++)
        {
            if (_timeRemaining[i] <= 0)
                continue;
            // Stopping at exactly 0 lets the next line detect the end: 0.01 s left minus 0.03 s
            // gives 0, not -0.02.
            _timeRemaining[i] = Math.Max(0, _timeRemaining[i] - Clock.Delta);
            hasEnded |= _timeRemaining[i] == 0;
        }
        if (hasEnded)
            _OnBonusChanged.Raise();
    }

    private void Save()
    {
        for (int i = 0; i < SaveKeys.Length; i++)
            if (_timeRemaining[i] > 0)
                SaveDataFacade.SetFloat(SaveKeys[i], _timeRemaining[i]);
            else
                SaveDataFacade.DeleteKey(SaveKeys[i]);
    }
}
