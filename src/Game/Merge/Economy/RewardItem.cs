using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>An item of the store that brings an amount of something, as rewards do.</summary>
public abstract class RewardItem : PremiumStoreItem
{
    /// <summary>Null if the player can't be given the item now, such as a weapon without room for it.</summary>
    public abstract RewardAmount? Reward { get; }

    public sealed override void Give()
    {
        if (Reward is { } reward)
            Rewards.GiveAtOnce(reward, RewardSource.PREMIUM_STORE);
    }
}
