using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;

namespace Quennarvolt.Content.Meta.Achievements;

/// <summary>For screens that are looked at alone.</summary>
internal static class SampleDeeds
{
    public static void Merge(int times) => PlayerDeeds.Count<AchievementMergeShips>(times, static goal => goal.ShipId == ItemId.UNDEFINED);

    /// <returns>What that was worth.</returns>
    public static AchievementProgress FireInDuels(int times)
    {
        PlayerDeeds.Count<AchievementQTE>(times);
        return ControllerAchievements.Of(TrackId.VEXHOLT).All.First(static achievement => achievement.Achievement is AchievementQTE);
    }

    /// <summary>And take the gift of each day before today.</summary>
    public static void Come(int days)
    {
        for (int day = OnceADay.Today - days; day < OnceADay.Today; day++)
            ControllerDailyLoginRewards.Collect(day, default);
    }
}
