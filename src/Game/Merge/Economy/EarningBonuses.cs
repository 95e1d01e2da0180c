using OrvikEngine.SaveData;
using Quennarvolt.Game.Data;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>Bonuses from the store that raise all earnings for good.</summary>
public static class EarningBonuses
{
    private static readonly SaveDataValue<bool>[] Tiers = Array.ConvertAll<string, SaveDataValue<bool>>(
        ["MS_EARNING_BONUS_T1", "MS_EARNING_BONUS_T2", "MS_EARNING_BONUS_T3"],
        key => new(key, SaveDataFacade.GetBool, SaveDataFacade.SetBool, false)
    );

    /// <summary>They add up: two of 50 % double the earnings.</summary>
    public static float _pCurrentEarningBonusMultiplier
    {
        get
        {
            float multiplier = 1;
            for (int tier = 0; tier < Tiers.Length; tier++)
                if (Tiers[tier]._pValue)
                    multiplier += GameData._pInstance._pEarningPSMultiplier[tier];
            return multiplier;
        }
    }

    public static void UnlockBonus(int tierZeroBased) => Tiers[tierZeroBased]._pValue = true;
}
