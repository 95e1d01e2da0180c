using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>What the merge grids earn, in coins per second, with all bonuses unless they are left out. It works in every scene.</summary>
public static class Earnings
{
    /// <summary>What achievements add on a track: 0.2 for 20 %.</summary>
    public static readonly Hook<Func<TrackId, float>> BonusOfTrack = new("Earnings.BonusOfTrack");

    /// <param name="getOfflineEarnings">The lower rate of a grid that the player is not at.</param>
    /// <param name="applyStoreBonus">Those for good and those for a while.</param>
    public static double GetEarningsPerSecond(
        TrackId track,
        bool includeNotInPlay = false,
        bool getOfflineEarnings = false,
        bool applyAchievementsBonus = true,
        bool applyStoreBonus = true
    )
    {
        double rate = MergeGrid.Of(track).GetGoldPerSecond(includeNotInPlay, getOfflineEarnings);
        if (applyAchievementsBonus)
            rate *= 1 + BonusOfTrack.Call(track);
        if (applyStoreBonus)
            rate *= EarningBonuses.CurrentEarningBonusMultiplier * ControllerTimedEarningBoosts.Instance.TotalBonus;
        return rate;
    }

    /// <inheritdoc cref="GetEarningsPerSecond"/>
    public static double GetSumOfEarningsPerSecondForAllGrids(
        bool includeNotInPlay = false,
        bool getOfflineEarnings = false,
        bool applyAchievementsBonus = true,
        bool applyStoreBonus = true
    )
    {
        double sum = 0;
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
            sum += GetEarningsPerSecond(track, includeNotInPlay, getOfflineEarnings, applyAchievementsBonus, applyStoreBonus);
        return sum;
    }
}
