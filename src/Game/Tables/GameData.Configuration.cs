using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

public sealed partial class GameData
{
    /// <summary>Applies a remote configuration document. What can't be applied changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        ConfigurableValues? values = null;
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
        {
            if (entry is not JsonObject)
                continue;
            values ??= new ConfigurableValues(this);
            string key = entry.TryGetString("Key", "");
            if (key.Length == 0)
                Log.Error("[RemoteConfigFacade] [IterateArrayHelper] Null or empty elementId");
            else if (entry.TryGet("Value") is not { } value)
                Log.Error("[RemoteConfigFacade] [IterateArrayHelper] Failed to find elementDataKey: Value");
            else if (values.Has(key))
                values.Set(key, value);
            else
                Log.Warning($"[GameData.ConfigureParam] Unexpected paramId: {key}");
        }
        if (configData.TryGet("Ads") is JsonObject ads)
            ConfigReader.ConfigureObject(AdData.Instance, ads);
        if (configData.TryGet("AdPlacements") is JsonArray placements)
            ConfigReader.ConfigureArray(AdData.Instance.Placements, placements, static (placement, entry) => placement.PlacementId == entry.TryGetString("PlacementId", ""));
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }
}
