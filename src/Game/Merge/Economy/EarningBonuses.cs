using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Bonuses from the store that raise all earnings for good.</summary>
public static class EarningBonuses
{
    private static readonly Saved<bool>[] Tiers = Array.ConvertAll<string, Saved<bool>>(
        ["MS_EARNING_BONUS_T1", "MS_EARNING_BONUS_T2", "MS_EARNING_BONUS_T3"],
        key => Saved.Bool(key)
    );

    /// <summary>Factor on all earnings. The bonuses are added up: two of 50 % double the earnings.</summary>
    public static float CurrentEarningBonusMultiplier
    {
        get
        {
            float multiplier = 1;
            float[] bonuses = GameData.Instance.EarningPSMultiplier;
            for (int tier = 0; tier < Math.Min(Tiers.Length, bonuses.Length); tier++)
                if (Tiers[tier].Value)
                    multiplier += bonuses[tier];
            return multiplier;
        }
    }

    public static bool IsUnlocked(int tierZeroBased) => Tiers[tierZeroBased].Value;

    public static void UnlockBonus(int tierZeroBased) => Tiers[tierZeroBased].Value = true;
}
