using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>The two sides of a trophy road. All rewards that a side has at a notch are taken together.</summary>
public enum TrophyRoadSide
{
    Free,

    /// <summary>Open to players with the pass.</summary>
    Vip,
}

/// <summary>A notch of a trophy road with its rewards.</summary>
public sealed class TrophyRoadNotch
{
    private static readonly (string Key, TrophyRoadSide Side)[] Places =
    [
        ("reward_free", TrophyRoadSide.Free),
        ("reward_vip1", TrophyRoadSide.Vip),
        ("reward_vip2", TrophyRoadSide.Vip),
    ];

    /// <summary>Null for a place without a reward.</summary>
    private readonly RewardBase?[] _rewards;

    private TrophyRoadNotch(RewardBase?[] rewards) => _rewards = rewards;

    /// <summary>What the player gets in place of a reward that can't be given.</summary>
    private static RewardAmount Substitute => TableRewards.Of(Data.CreditsRewardSmall);

    private static TrophyRoadData Data => GameData.Instance.TrophyRoadData;

    /// <summary>Makes the notch from its table. What is left to chance there is drawn here.</summary>
    public static TrophyRoadNotch Draw(TrophyRoadData.Notch notch) =>
        new([Draw(notch.RewardFree), Draw(notch.RewardVip1), Draw(notch.RewardVip2)]);

    /// <summary>Reads a saved notch. A reward that can't be read is replaced by some coins.</summary>
    public static TrophyRoadNotch Read(JsonNode json) =>
        new(
            Array.ConvertAll(
                Places,
                place => json.TryGet(place.Key) is { } reward ? SavedReward.Read(reward) ?? Data.CreditsRewardSmall : null
            )
        );

    public JsonObject ToJson()
    {
        var json = new JsonObject();
        for (int i = 0; i < Places.Length; i++)
            if (_rewards[i] is { } reward)
                json[Places[i].Key] = reward.ToJson();
        return json;
    }

    public bool HasRewards(TrophyRoadSide side)
    {
        for (int i = 0; i < Places.Length; i++)
            if (Places[i].Side == side && _rewards[i] is not null)
                return true;
        return false;
    }

    /// <summary>The rewards as the player gets them at this moment. Some coins replace what the player has no room for.</summary>
    public RewardAmount[] GetRewards(TrophyRoadSide side) => FitIntoArmoury(GetPromised(side));

    /// <summary>The rewards as the road promises them, whether the player has room for them now or not.</summary>
    public RewardAmount[] GetPromised(TrophyRoadSide side) => [.. On(side).Select(PromiseOf)];

    /// <summary>The rewards as they are saved, whatever they are worth to the player now.</summary>
    internal IEnumerable<RewardBase> On(TrophyRoadSide side) =>
        _rewards.Where((_, place) => Places[place].Side == side).OfType<RewardBase>();

    /// <summary>The rewards, for somebody to give. Where coins replace one, the road shows them from now on.</summary>
    internal RewardAmount[] Take(TrophyRoadSide side)
    {
        var taken = GetRewards(side);
        int next = 0;
        for (int i = 0; i < Places.Length; i++)
            if (Places[i].Side == side && _rewards[i] is { } reward && taken[next++].Kind != PromiseOf(reward).Kind)
                _rewards[i] = Data.CreditsRewardSmall;
        return taken;
    }

    /// <summary>The reward as it was promised, also if it is a weapon for which there is no room.</summary>
    /// <param name="reward">Null if it can't be read.</param>
    internal static RewardAmount PromiseOf(RewardBase? reward) =>
        reward switch
        {
            RewardPremiumStoreItem { Item: PremiumStoreItemWeapon item } => item.Weapon,
            null => Substitute,
            _ => TableRewards.Of(reward) ?? Substitute,
        };

    /// <summary>Replaces the weapons for which there is no room by some coins, if all these rewards are given together.</summary>
    internal static RewardAmount[] FitIntoArmoury(RewardAmount[] rewards)
    {
        int weapons = 0;
        return Array.ConvertAll(
            rewards,
            reward => WeaponRewards.WeaponOf(reward.Kind) is null || WeaponRewards.HasRoomFor(++weapons) ? reward : Substitute
        );
    }

    private static RewardBase? Draw(TrophyRoadData.RewardType type) =>
        type switch
        {
            TrophyRoadData.RewardType.None => null,
            TrophyRoadData.RewardType.Credits_Small => Data.CreditsRewardSmall,
            TrophyRoadData.RewardType.Credits_Large => Data.CreditsRewardLarge,
            TrophyRoadData.RewardType.Gems_Small => Data.GemsRewardSmall,
            TrophyRoadData.RewardType.Gems_Large => Data.GemsRewardLarge,
            TrophyRoadData.RewardType.Shards_Small => Data.ShardsRewardSmall,
            TrophyRoadData.RewardType.Shards_Large => Data.ShardsRewardLarge,
            _ => DrawFromShop(tier: (int)type),
        };

    private static RewardBase DrawFromShop(int tier) =>
        TableRewards.DrawFromShop(tier) is { } item ? new RewardPremiumStoreItem(item) : Data.CreditsRewardSmall;
}
