/*
 * Translates the progress of an achievement into the state, text and counts that the general goal
 * rows take.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Meta.Achievements;

/// <summary>What achievements and daily goals have in common.</summary>
internal static class AchievementParts
{
    /// <summary>
    /// The order matters: a claimed goal counts as claimed even if it still reports that it is
    /// ready.
    /// </summary>
    public static PrizeState StateOf(this AchievementProgress achievement) =>
        achievement.IsClaimed ? PrizeState.Claimed
        : achievement.IsReady ? PrizeState.Ready
        : PrizeState.Coming;

    /// <summary>
    /// The call inside passes the single values and so reaches the general Goal, not this method
    /// again.
    /// </summary>
    public static void Goal(this InterfaceRect row, Place place, AchievementProgress achievement, Action onClaim) =>
        row.Goal(
            place,
            achievement.Achievement.Description,
            achievement.Count,
            achievement.Achievement.TargetCount,
            achievement.StateOf(),
            onClaim
        );

    /// <summary>
    /// Takes the same values as Goal, so both forms agree on state and count.
    /// </summary>
    public static void GoalInLine(this InterfaceRect row, Place place, AchievementProgress achievement, Action onClaim) =>
        row.GoalInLine(
            place,
            achievement.Achievement.Description,
            achievement.Count,
            achievement.Achievement.TargetCount,
            achievement.StateOf(),
            onClaim
        );
}
