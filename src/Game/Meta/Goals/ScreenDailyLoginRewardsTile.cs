using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Ui.Widgets;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>The gift of one of the seven days.</summary>
public sealed class ScreenDailyLoginRewardsTile : DrawnElement
{
    /// <summary>The day from 1 to 7.</summary>
    public int Day;

    public RewardAmount Reward => ControllerDailyLoginRewards.GetReward(Day);

    public bool IsClaimed { get; private set; }

    public bool IsToday { get; private set; }

    public void Show(int today, bool isClaimed)
    {
        (IsToday, IsClaimed) = (Day == today, isClaimed);
        Redraw();
    }
}
