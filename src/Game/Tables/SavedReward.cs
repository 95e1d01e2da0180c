using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Tables;

/// <summary>How rewards that wait for the player are saved. Coins are kept as minutes, so that they grow with the earnings.</summary>
public static class SavedReward
{
    private const string Type = "type";
    private const string IconSize = "icon_size";

    public static JsonObject ToJson(this RewardBase reward) =>
        reward switch
        {
            RewardGems gems => new() { [Type] = "GEMS", ["gems"] = gems.Gems, [IconSize] = $"{gems.IconSize}" },
            RewardShards shards => new() { [Type] = "SHARDS", ["shards"] = shards.Shards },
            RewardMinutesOfCredits coins => new() { [Type] = "CREDITS", ["mins_of_creds"] = coins.MinutesOfCredits, [IconSize] = $"{coins.IconSize}" },
            RewardPremiumStoreItem item => new() { [Type] = "PREMIUM_STORE_ITEM", ["prod_name"] = item.Item.Name },
            _ => throw new ArgumentException($"{reward} can't be saved", nameof(reward)),
        };

    /// <summary>None for what can't be read, or is no longer in the shop.</summary>
    public static RewardBase? Read(JsonNode? json) =>
        json.TryGetString(Type, "") switch
        {
            "GEMS" when json.TryGetInt("gems", 0) is > 0 and var gems => new RewardGems { Gems = gems, IconSize = ReadIconSize(json) },
            "SHARDS" when json.TryGetInt("shards", 0) is > 0 and var shards => new RewardShards { Shards = shards },
            "CREDITS" when json.TryGetInt("mins_of_creds", 0) is > 0 and var minutes => new RewardMinutesOfCredits { MinutesOfCredits = minutes, IconSize = ReadIconSize(json) },
            "PREMIUM_STORE_ITEM" when GameData.Instance.PremiumStoreData.FindItemByName(json.TryGetString("prod_name", "")) is { } item =>
                new RewardPremiumStoreItem(item),
            _ => null,
        };

    private static RewardIconSize ReadIconSize(JsonNode? json) =>
        json.TryGetString(IconSize, "") == $"{RewardIconSize.LARGE}" ? RewardIconSize.LARGE : RewardIconSize.SMALL;
}
