/*
 * Turns rewards into JSON objects and back. ToJson picks a type tag and the fields by the reward's
 * class, and Read switches on that tag to rebuild the same class. Both sides must agree on tags
 * and keys, and changing one makes rewards that are already saved unreadable. A store item is
 * saved by name only, so reading it needs GameData.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

/// <summary>
/// Reads and writes rewards that wait for the player. Coins are saved as minutes of earnings, so that they grow with the income.
/// </summary>
public static class SavedReward
{
    private const string Type = "type";
    private const string IconSize = "icon_size";

    /// <summary>
    /// A new kind of reward needs a case here and in Read; without one here, saving it throws.
    /// </summary>
    public static JsonObject ToJson(this RewardBase reward) =>
        reward switch
        {
            RewardGems gems => new()
            {
                [Type] = "GEMS",
                ["gems"] = gems.Gems,
                [IconSize] = $"{gems.IconSize}",
            },
            RewardShards shards => new() { [Type] = "SHARDS", ["shards"] = shards.Shards },
            RewardMinutesOfCredits coins => new()
            {
                [Type] = "CREDITS",
                ["mins_of_creds"] = coins.MinutesOfCredits,
                [IconSize] = $"{coins.IconSize}",
            },
            RewardPremiumStoreItem item => new() { [Type] = "PREMIUM_STORE_ITEM", ["prod_name"] = item.Item.Name },
            _ => throw new ArgumentException($"{reward} can't be saved", nameof(reward)),
        };

    /// <summary>Null if the reward can't be read, which is logged. The shop may not sell it any more.</summary>
    public static RewardBase? Read(JsonNode? json)
    {
        (string type, string product, int amount) = ("", "", 0);
        if (!json.TryGetValue(Type, ref type))
            return null;
        // An amount must be above 0. {"type": "GEMS", "gems": 0} fails its guard, falls through to
        // the arm of known tags and gives null, so only unknown tags are reported as unhandled.
        return type switch
        {
            "GEMS" when json.TryGetValue("gems", ref amount) && amount > 0 => new RewardGems
            {
                Gems = amount,
                IconSize = ReadIconSize(json),
            },
            "SHARDS" when json.TryGetValue("shards", ref amount) && amount > 0 => new RewardShards { Shards = amount },
            "CREDITS" when json.TryGetValue("mins_of_creds", ref amount) && amount > 0 => new RewardMinutesOfCredits
            {
                MinutesOfCredits = amount,
                IconSize = ReadIconSize(json),
            },
            "PREMIUM_STORE_ITEM" when json.TryGetValue("prod_name", ref product) => ReadItem(product),
            "GEMS" or "SHARDS" or "CREDITS" or "PREMIUM_STORE_ITEM" => null,
            _ => Refuse($"RewardBase.SetPropertiesFromJsonData() - unhandled case: {type}"),
        };
    }

    /// <summary>
    /// The name must match exactly, so renaming an item in the store's table loses the rewards
    /// saved under its old name.
    /// </summary>
    private static RewardBase? ReadItem(string name) =>
        GameData.Instance.PremiumStoreData.FindItemByName(name) is { } item
            ? new RewardPremiumStoreItem(item)
            : Refuse($"Reward_PremiumStoreItem.SetPropertiesFromJsonData() - Couldn't find premium store item with product ID \"{name}\"");

    /// <summary>
    /// Always returns null; the return type lets it stand as a branch of an expression.
    /// </summary>
    private static RewardBase? Refuse(string why)
    {
        Log.Error(why);
        return null;
    }

    private static RewardIconSize ReadIconSize(JsonNode? json)
    {
        // SMALL remains if the lookup sets nothing, so a missing size doesn't cost the player the
        // reward.
        var size = RewardIconSize.SMALL;
        json.TryGetValue(IconSize, ref size);
        return size;
    }
}
