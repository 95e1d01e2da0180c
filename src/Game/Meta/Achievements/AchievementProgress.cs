using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>How far the player is with an achievement or a daily goal.</summary>
public sealed class AchievementProgress(Achievement achievement)
{
    private readonly Saved<int> _count = Saved.Int($"ACH_COUNT_{achievement.Id}");
    private readonly Saved<bool> _isClaimed = Saved.Bool($"ACH_CLAIMED_{achievement.Id}");

    public Achievement Achievement => achievement;

    public int Count => IsClaimed ? achievement.TargetCount : Math.Clamp(_count.Value, 0, achievement.TargetCount);

    public bool IsClaimed => _isClaimed.Value;

    public bool IsComplete => Count == achievement.TargetCount;

    /// <summary>The reward waits for the player.</summary>
    public bool IsReady => IsComplete && !IsClaimed;

    /// <summary>The reward as the player gets it: its coins depend on what the player earns at the moment.</summary>
    public RewardAmount Reward =>
        achievement.Reward switch
        {
            { Type: Achievement.RewardData.Kind.CARD, CardId: var card } => new(CollectedCards.Kinds[(int)card], 1),
            { Type: Achievement.RewardData.Kind.GEMS, Gems: var gems } => new(RewardKind.Gems, gems),
            var coins => TableRewards.MinutesOfCoins(coins.MinutesOfCredits),
        };

    /// <summary>The card that is the reward, or null for any other reward.</summary>
    public CardId? Card => achievement.Reward is { Type: Achievement.RewardData.Kind.CARD, CardId: var card } ? card : null;

    /// <summary>The name that saved values use.</summary>
    public override string ToString() => achievement.Id;

    /// <returns>True when that completes the achievement.</returns>
    internal bool Add(int times)
    {
        if (times <= 0 || IsComplete)
            return false;
        _count.Value = Count + Math.Min(times, achievement.TargetCount - Count);
        Tell($"Increase Count: [{Count}/{achievement.TargetCount}]");
        if (IsComplete)
            Tell("Completed");
        return IsComplete;
    }

    /// <param name="place">Where the player sees the reward, in window pixels. Null if nobody looks.</param>
    /// <param name="onClaimed">Called when the achievement counts as claimed, just before the reward is given.</param>
    /// <returns>False when there is nothing to get.</returns>
    internal bool Claim(Vector2? place, Action onClaimed)
    {
        if (!IsReady)
        {
            Log.Error(
                Tagged(
                    IsClaimed
                        ? "Already claimed!"
                        : $"Can't claim because it is not complete (current count = {Count}, target = {achievement.TargetCount})"
                )
            );
            return false;
        }
        Tell("Set Claimed");
        var reward = Reward;
        _isClaimed.Value = true;
        onClaimed();
        Rewards.GiveAtOnce(reward with { Amount = Math.Floor(reward.Amount) }, RewardSource.ACHIEVEMENT, place);
        return true;
    }

    internal void Reset() => Set(0);

    /// <summary>Sets how far the player is.</summary>
    internal void Set(int count, bool isClaimed = false) => (_count.Value, _isClaimed.Value) = (count, isClaimed);

    private void Tell(string what) => Log.Info(Tagged(what));

    private string Tagged(string what) => $"Achievement - [{achievement.Id}]: {what}";
}
