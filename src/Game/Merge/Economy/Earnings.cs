using GameDefines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>What the merge grids earn, in coins per second with all bonuses. It works in every scene.</summary>
public static class Earnings
{
    static Earnings() => StaticState.OnReset(() => BonusOfTrack = null);

    /// <summary>What achievements add on a track: 0.2 for 20 %.</summary>
    public static Func<eTrackID, float>? BonusOfTrack { get; set; }

    public static double GetEarningsPerSecond(eTrackID track, bool includeNotInPlay = false) =>
        MergeGrid.Of(track).GetGoldPerSecond(includeNotInPlay, isOfflineEarnings: false)
        * LastingBonus(track)
        * ControllerTimedEarningBoosts._pInstance._pTotalBonus;

    public static double GetSumOfEarningsPerSecondForAllGrids(bool includeNotInPlay = false)
    {
        double sum = 0;
        for (var track = eTrackID.VEXHOLT; track < eTrackID.NUM_TRACKS; track++)
            sum += GetEarningsPerSecond(track, includeNotInPlay);
        return sum;
    }

    /// <summary>While the player is away. Boosts don't count then: their time stands still.</summary>
    public static double GetOfflineEarningsPerSecond(eTrackID track) =>
        MergeGrid.Of(track).GetGoldPerSecond(includeNotInPlay: false, isOfflineEarnings: true) * LastingBonus(track);

    private static float LastingBonus(eTrackID track) =>
        (1 + (BonusOfTrack?.Invoke(track) ?? 0)) * EarningBonuses._pCurrentEarningBonusMultiplier;
}
