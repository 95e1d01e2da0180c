/*
 * Groups the daily goals by difficulty and gives them out either together or one list at a time.
 */
using System.Text.Json.Serialization;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables.Achievements;

public enum GoalDifficulty
{
    EASY,
    MEDIUM,
    HARD,
}

/// <summary>Each day has one goal from each list.</summary>
public sealed class DailyGoalData : DataAsset
{
    /// <summary>
    /// The attribute ties the list to its key in the table: the property can be renamed alone, but
    /// the key only together with the data.
    /// </summary>
    [JsonPropertyName("_goals_Easy")]
    public Achievement[] GoalsEasy { get; init; } = [];

    [JsonPropertyName("_goals_Medium")]
    public Achievement[] GoalsMedium { get; init; } = [];

    [JsonPropertyName("_goals_Hard")]
    public Achievement[] GoalsHard { get; init; } = [];

    /// <summary>
    /// Builds a new sequence at each read, easy goals first and hard ones last.
    /// </summary>
    public IEnumerable<Achievement> AllGoals => [.. GoalsEasy, .. GoalsMedium, .. GoalsHard];

    /// <summary>Null for a difficulty that doesn't exist.</summary>
    public IReadOnlyList<Achievement>? GetGoalList(GoalDifficulty difficulty)
    {
        switch (difficulty)
        {
            case GoalDifficulty.EASY:
                return GoalsEasy;
            case GoalDifficulty.MEDIUM:
                return GoalsMedium;
            case GoalDifficulty.HARD:
                return GoalsHard;
            // Reached by a number cast to the enum, such as 3.
            default:
                Log.Error($"DailyGoalData.GetGoalList() - unhandled case: {difficulty}");
                return null;
        }
    }
}
