using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Store;

namespace Quennarvolt.Game.Merge.Economy;

/// <summary>An item of the store that brings an amount of something, as rewards do.</summary>
public abstract class RewardItem : PremiumStoreItem
{
    /// <summary>How many icons are heard when they land: the fanfare of the purchase plays at the same time.</summary>
    private const int IconsHeard = 5;

    /// <summary>Null if the player can't be given the item now, such as a weapon without room for it.</summary>
    public abstract RewardAmount? Reward { get; }

    /// <summary>Money that is sold flies to its counter.</summary>
    protected virtual bool Flies => true;

    public sealed override void Give(Vector2? place)
    {
        if (Reward is { } reward)
            Rewards.GiveAtOnce(reward, RewardSource.PREMIUM_STORE, Flies ? place : null, IconsHeard);
    }
}
