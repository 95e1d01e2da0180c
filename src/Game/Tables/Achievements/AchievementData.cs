using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Game.Tables.Achievements;

/// <summary>The achievements of each track, in the order in which they are shown.</summary>
public sealed class AchievementData : DataAsset
{
    public Achievement[][] AchievementsByTrack { get; init; } = [];

    public int EarningsPercentBonusPerProgressStar { get; init; }

    public IEnumerable<Achievement> AllAchievements => AchievementsByTrack.SelectMany(achievements => achievements);
}

/// <summary>Each day has one goal from each list.</summary>
public sealed class DailyGoalData : DataAsset
{
    [JsonPropertyName("_goals_Easy")]
    public Achievement[] GoalsEasy { get; init; } = [];

    [JsonPropertyName("_goals_Medium")]
    public Achievement[] GoalsMedium { get; init; } = [];

    [JsonPropertyName("_goals_Hard")]
    public Achievement[] GoalsHard { get; init; } = [];

    public IEnumerable<Achievement> AllGoals => [.. GoalsEasy, .. GoalsMedium, .. GoalsHard];
}
