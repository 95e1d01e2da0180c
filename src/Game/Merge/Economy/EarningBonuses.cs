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
            for (int tier = 0; tier < TierCount; tier++)
                if (Tiers[tier].Value)
                    multiplier += GameData.Instance.EarningPSMultiplier[tier];
            return multiplier;
        }
    }

    private static int TierCount => Math.Min(Tiers.Length, GameData.Instance.EarningPSMultiplier.Length);

    public static bool IsUnlocked(int tierZeroBased) => Tiers[tierZeroBased].Value;

    /// <summary>Unlocks a bonus for good. One that the game data doesn't have stays locked.</summary>
    public static void UnlockBonus(int tierZeroBased)
    {
        if (tierZeroBased < TierCount)
            Tiers[tierZeroBased].Value = true;
    }
}
