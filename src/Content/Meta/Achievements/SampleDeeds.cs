using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Tables.Achievements;

namespace Quennarvolt.Content.Meta.Achievements;

/// <summary>Deeds of made-up players, for the samples of screens.</summary>
internal static class SampleDeeds
{
    public static void Merge(int times) => PlayerDeeds.Count<AchievementMergeShips>(times, static goal => goal.ShipId == ItemId.UNDEFINED);

    /// <returns>The progress of the goal that counts them.</returns>
    public static AchievementProgress FireInDuels(int times)
    {
        PlayerDeeds.Count<AchievementQTE>(times);
        return AllAchievements.Of(TrackId.VEXHOLT).All.First(static achievement => achievement.Achievement is AchievementQTE);
    }

    /// <summary>Lets the player have come, and taken the gift, on so many days before today. Today's gift waits.</summary>
    public static void Come(int days)
    {
        DailyGifts.ClearAllData();
        for (int day = OnceADay.Today - days; day < OnceADay.Today; day++)
            DailyGifts.Collect(day, default);
        DailyGifts.CheckStreak();
    }
}
