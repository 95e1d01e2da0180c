using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Merge.Money;

/// <summary>An item of the store that brings an amount of something, as rewards do.</summary>
public abstract class RewardItem : PremiumStoreItem
{
    /// <summary>Null if the player can't be given the item now, such as a weapon without room for it.</summary>
    public abstract RewardAmount? Reward { get; }

    /// <summary>How tables and the log name the class.</summary>
    private string Kind => GetType().Name.Insert(nameof(PremiumStoreItem).Length, "_");

    public sealed override void Give() => Give(RewardSource.PREMIUM_STORE);

    /// <summary>Gives the item as a reward, also for a reason that the books don't know.</summary>
    public void Give(RewardSource source)
    {
        if (Reward is { Amount: > 0 } reward)
            reward.Kind.ClaimItem(reward.Amount, source, Kind);
    }
}
