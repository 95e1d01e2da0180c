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

    /// <summary>Number of rewards that wait for the player.</summary>
    public int NumUnclaimed { get; private set; }

    /// <summary>The first completed achievement brings the first star, and all of them together the last one.</summary>
    public int ProgressStars => NumCompleted == 0 ? 0 : NumCompleted * (MaxProgressStars - 1) / All.Count + 1;

    /// <summary>What the stars add to the track's income: 0.1 is 10 %.</summary>
    public float EarningsBonus => GameData.Instance.AchievementData.EarningsPercentBonusPerProgressStar / 100f * ProgressStars;

    /// <summary>Has to be called after every change. The numbers are kept because they are read in each frame.</summary>
    internal void Recount()
    {
        NumCompleted = All.Count(static achievement => achievement.IsComplete);
        NumUnclaimed = All.Count(static achievement => achievement.IsReady);
    }
}
