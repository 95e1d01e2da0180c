using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>The achievements of a track, in the order in which they are shown.</summary>
public sealed class TrackAchievements
{
    public const int MaxProgressStars = 5;

    internal TrackAchievements(IEnumerable<Achievement> achievements)
    {
        All = [.. achievements.Select(static achievement => new AchievementProgress(achievement))];
        Recount();
    }

    public IReadOnlyList<AchievementProgress> All { get; }

    public int NumCompleted { get; private set; }

    /// <summary>Their rewards wait for the player.</summary>
    public int NumUnclaimed { get; private set; }

    /// <summary>The first achievement brings one, all together the last.</summary>
    public int ProgressStars => NumCompleted == 0 ? 0 : NumCompleted * (MaxProgressStars - 1) / All.Count + 1;

    /// <summary>0.1 for 10 %.</summary>
    public float EarningsBonus => GameData.Instance.AchievementData.EarningsPercentBonusPerProgressStar / 100f * ProgressStars;

    /// <summary>After every change: the numbers are asked for all the time.</summary>
    internal void Recount()
    {
        NumCompleted = All.Count(static achievement => achievement.IsComplete);
        NumUnclaimed = All.Count(static achievement => achievement.IsReady);
    }
}
