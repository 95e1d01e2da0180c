using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>The two sides of a trophy road. All that one side has at a notch is taken together.</summary>
public enum TrophyRoadSide
{
    Free,

    /// <summary>Only with the pass.</summary>
    Vip,
}

/// <summary>What waits at a notch of a trophy road.</summary>
public sealed class TrophyRoadNotch
{
    private static readonly (string Key, TrophyRoadSide Side)[] Places =
    [
        ("reward_free", TrophyRoadSide.Free),
        ("reward_vip1", TrophyRoadSide.Vip),
        ("reward_vip2", TrophyRoadSide.Vip),
    ];

    /// <summary>None for an empty place.</summary>
    private readonly RewardBase?[] _rewards;

    private TrophyRoadNotch(RewardBase?[] rewards) => _rewards = rewards;

    private static TrophyRoadData Data => GameData.Instance.TrophyRoadData;

    /// <summary>With new picks from the shop.</summary>
    public static TrophyRoadNotch Draw(TrophyRoadData.Notch notch) => new([Draw(notch.RewardFree), Draw(notch.RewardVip1), Draw(notch.RewardVip2)]);

    /// <summary>A reward that can't be read gives way to some coins.</summary>
    public static TrophyRoadNotch Read(JsonNode json) =>
        new(Array.ConvertAll(Places, place => json.TryGet(place.Key) is { } reward ? SavedReward.Read(reward) ?? Data.CreditsRewardSmall : null));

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

    /// <summary>What they are worth now. Some coins stand in for what the player has no room for.</summary>
    public RewardAmount[] GetRewards(TrophyRoadSide side) =>
        [.. Places.Zip(_rewards).Where(place => place.First.Side == side && place.Second is not null).Select(place => AmountOf(place.Second!))];

    private static RewardAmount AmountOf(RewardBase reward) => TableRewards.Of(reward) ?? TableRewards.Of(Data.CreditsRewardSmall);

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
