using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>
/// What the merge grids earn in coins per second, with all bonuses unless the caller leaves them out. It can be asked in every
/// scene.
/// </summary>
public static class Earnings
{
    /// <summary>The bonus that achievements bring on a track: 0.2 for 20 %.</summary>
    public static readonly Hook<Func<TrackId, float>> BonusOfTrack = new("Earnings.BonusOfTrack");

    /// <param name="getOfflineEarnings">Whether to use the lower rate of grids where the player isn't.</param>
    /// <param name="applyStoreBonus">Whether to count the bonuses from the store, lasting and timed ones.</param>
    public static double GetEarningsPerSecond(
        TrackId track,
        bool includeNotInPlay = false,
        bool getOfflineEarnings = false,
        bool applyAchievementsBonus = true,
        bool applyStoreBonus = true
    ) =>
        MergeGrid.Of(track).GetGoldPerSecond(includeNotInPlay, getOfflineEarnings)
        * BonusOn(track, applyAchievementsBonus, applyStoreBonus);

    /// <summary>What a track would earn less from now on without the ship in that slot.</summary>
    public static double GetLossPerSecond(TrackId track, int slot) => MergeGrid.Of(track).GetLossPerSecond(slot) * BonusOn(track);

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

    private static double BonusOn(TrackId track, bool applyAchievementsBonus = true, bool applyStoreBonus = true)
    {
        double bonus = 1;
        if (applyAchievementsBonus)
            bonus *= 1 + BonusOfTrack.Call(track);
        if (applyStoreBonus)
            bonus *= EarningBonuses.CurrentEarningBonusMultiplier * EarningBoosts.Instance.TotalBonus;
        return bonus;
    }
}
