using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>The limit on how many hours of an absence are paid. The store raises it in up to three tiers.</summary>
public sealed partial class GridIncome
{
    private static readonly Saved<bool>[] _capBonuses = Array.ConvertAll<string, Saved<bool>>(
        ["OE_BONUS_T1", "OE_BONUS_T2", "OE_BONUS_T3"],
        key => Saved.Bool(key)
    );

    public int EarningsCapHours => GameData.Instance.OfflineEarningCapHours + EarningsCapBonusHours;

    public int EarningsCapBonusHours
    {
        get
        {
            int hours = 0;
            for (int tier = 0; tier < TierCount; tier++)
                if (_capBonuses[tier].Value)
                    hours += GameData.Instance.OfflineEarningCapBonusesHours[tier];
            return hours;
        }
    }

    public bool AreAllCapBonusesUnlocked => _capBonuses.Take(TierCount).All(static bonus => bonus.Value);

    private static int TierCount => Math.Min(_capBonuses.Length, GameData.Instance.OfflineEarningCapBonusesHours.Length);

    public bool HasOfflineBonus(int tierZeroBased) => BonusOf(tierZeroBased).Value;

    public void UnlockOfflineBonus(int tierZeroBased) => BonusOf(tierZeroBased).Value = true;

    /// <summary>Adds what the last absence earns under the new limit to the coins that wait.</summary>
    public void RecalculateOfflineEarningsAfterCapChanged(out bool didChange)
    {
        double before = _absence.Coins;
        _absence = _absence with { TimeCounted = Cap(_absence.Time) };
        didChange = _absence.Coins != before;
        _offlineEarnings.Value += _absence.Coins - before;
    }

    /// <summary>The saved bonus of a tier. Tiers beyond the last one count as the last.</summary>
    private static Saved<bool> BonusOf(int tier) => _capBonuses[Math.Clamp(tier, 0, TierCount - 1)];

    private TimeSpan Cap(TimeSpan away) => TimeSpan.FromHours(Math.Min(away.TotalHours, EarningsCapHours));
}
