using System.Numerics;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>The gift of one of the seven days.</summary>
public sealed class ScreenDailyLoginRewardsTile : DrawnElement
{
    /// <summary>The day from 1 to 7.</summary>
    public int Day;

    /// <summary>The gift, with as many coins as it brings now. They follow what the player's ships earn.</summary>
    public RewardAmount Reward { get; private set; }

    public bool IsClaimed { get; private set; }

    /// <summary>The gift was taken before the player's eyes.</summary>
    public bool IsJustClaimed { get; private set; }

    /// <summary>The gift waits to be taken, and the player has been shown that.</summary>
    public bool IsHighlighted { get; private set; }

    public void Show(bool isClaimed)
    {
        (IsClaimed, IsJustClaimed, IsHighlighted) = (isClaimed, false, false);
        Reward = DailyGifts.GetReward(Day);
        Transform.LocalScale = Vector3.One;
        Redraw();
    }

    public void Highlight()
    {
        IsHighlighted = true;
        Redraw();
    }

    public void Claim()
    {
        (IsClaimed, IsJustClaimed, IsHighlighted) = (true, true, false);
        Redraw();
    }

    protected override void OnUpdate()
    {
        if (IsClaimed || DailyGifts.GetReward(Day) is var reward && reward == Reward)
            return;
        Reward = reward;
        Redraw();
    }
}
