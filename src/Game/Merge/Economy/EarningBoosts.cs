/*
 * Counts down the seconds left of earning boosts and keeps a list of the running tiers, from which
 * the factor on earnings is added up. AddBonus, called directly or through a RewardKind whose
 * amount becomes the count, lengthens a time and lists a tier that is new. OnUpdate shortens the
 * times of listed tiers and drops those at zero. OnInitialise fills both the times and the list
 * from the saved values; Save writes only the times.
 */
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Boosts that raise all earnings for a while. Their time only runs while the game does.</summary>
public sealed class EarningBoosts : OneOnDemand<EarningBoosts>
{
    /// <summary>The kinds of reward by tier.</summary>
    public static readonly RewardKind[] Kinds = Array.ConvertAll(
        Enum.GetValues<TimedEarningBoostTier>(),
        static tier => new RewardKind($"EARNINGS_BOOST_{tier}", (amount, _) => Instance.AddBonus(tier, (int)amount))
    );

    private static readonly Saved<float>[] _savedTimes = Array.ConvertAll<string, Saved<float>>(
        ["TEB_T1_TIME", "TEB_T2_TIME", "TEB_T3_TIME"],
        key => Saved.Float(key)
    );

    private readonly float[] _timeRemaining = new float[_savedTimes.Length];
    /// <summary>
    /// Decides which times run down and which multipliers count, so a tier with time left must be
    /// in here.
    /// </summary>
    private readonly List<TimedEarningBoostTier> _activeBonuses = [];

    /// <summary>Raised when a boost begins or ends.</summary>
    public event Action? BonusChanged;

    /// <summary>The boosts that run, in the order in which they began.</summary>
    public IReadOnlyList<TimedEarningBoostTier> ActiveBonuses => _activeBonuses;

    public float TotalBonus
    {
        get
        {
            var data = GameData.Instance;
            float bonus = 1;
            foreach (var tier in _activeBonuses)
                bonus += tier switch
                {
                    TimedEarningBoostTier.Tier1 => data.TimedEarningTier1Multiplier,
                    TimedEarningBoostTier.Tier2 => data.TimedEarningTier2Multiplier,
                    TimedEarningBoostTier.Tier3 => data.TimedEarningTier3Multiplier,
                };
            return bonus;
        }
    }

    /// <summary>Seconds for which a boost still runs; 0 if it doesn't.</summary>
    public float GetTimeRemaining(TimedEarningBoostTier tier) => _timeRemaining[(int)tier];

    /// <summary>Begins boosts of a tier, or lengthens the one that runs. A tier that doesn't exist is ignored.</summary>
    public void AddBonus(TimedEarningBoostTier tier, int count = 1)
    {
        // An undefined value would index outside _timeRemaining.
        if (!Enum.IsDefined(tier))
            return;
        var data = GameData.Instance;
        // Adds to what is left: 100 s left plus 2 boosts of 600 s make 1300 s.
        _timeRemaining[(int)tier] +=
            count
            * tier switch
            {
                TimedEarningBoostTier.Tier1 => data.TimedEarningTier1Time,
                TimedEarningBoostTier.Tier2 => data.TimedEarningTier2Time,
                TimedEarningBoostTier.Tier3 => data.TimedEarningTier3Time,
            };
        Save();
        // A longer time changes no multiplier, so listeners hear only of a tier that is new.
        if (_activeBonuses.Contains(tier))
            return;
        _activeBonuses.Add(tier);
        BonusChanged.Raise();
    }

    protected override void OnInitialise()
    {
        for (int i = 0; i < _savedTimes.Length; i++)
            _timeRemaining[i] = _savedTimes[i].Value;
        // The order of beginning isn't saved, so after a start the tiers stand in enum order.
        _activeBonuses.AddRange(Enum.GetValues<TimedEarningBoostTier>().Where(tier => GetTimeRemaining(tier) > 0));
        SaveData.Saving += Save;
    }

    protected override void OnDestroyed()
    {
        SaveData.Saving -= Save;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        bool hasEnded = false;
        foreach (var tier in _activeBonuses)
        {
            // Only the time changes here. The tier stays listed until the loop is over, because
            // removing from a list inside its own foreach throws.
            _timeRemaining[(int)tier] = Math.Max(0, GetTimeRemaining(tier) - Clock.Delta);
            hasEnded |= GetTimeRemaining(tier) == 0;
        }
        if (!hasEnded)
            return;
        _activeBonuses.RemoveAll(tier => GetTimeRemaining(tier) == 0);
        BonusChanged.Raise();
    }

    private void Save()
    {
        // Goes through all times rather than the list, so that the saved value of an ended boost
        // is deleted.
        for (int i = 0; i < _savedTimes.Length; i++)
            if (_timeRemaining[i] > 0)
                _savedTimes[i].Value = _timeRemaining[i];
            else
                _savedTimes[i].Delete();
    }
}
