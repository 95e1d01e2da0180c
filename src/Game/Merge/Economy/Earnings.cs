using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Grids;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>What the merge grids earn, in coins per second with all bonuses. It works in every scene.</summary>
public static class Earnings
{
    /// <summary>What achievements add on a track: 0.2 for 20 %.</summary>
    public static readonly Hook<Func<TrackId, float>> BonusOfTrack = new("Earnings.BonusOfTrack");

    /// <param name="getOfflineEarnings">The lower rate of a grid that the player is not at.</param>
    public static double GetEarningsPerSecond(TrackId track, bool includeNotInPlay = false, bool getOfflineEarnings = false) =>
        MergeGrid.Of(track).GetGoldPerSecond(includeNotInPlay, getOfflineEarnings)
        * (1 + BonusOfTrack.Call(track))
        * EarningBonuses.CurrentEarningBonusMultiplier
        * ControllerTimedEarningBoosts.Instance.TotalBonus;

    public static double GetSumOfEarningsPerSecondForAllGrids(bool includeNotInPlay = false)
    {
        double sum = 0;
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
            sum += GetEarningsPerSecond(track, includeNotInPlay);
        return sum;
    }
}
