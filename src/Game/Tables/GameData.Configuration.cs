using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

public sealed partial class GameData
{
    /// <summary>Applies a remote configuration document; what can't be applied is logged and changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        var refusals = new Refusals("Remote configuration");
        var values = new ConfigurableValues(this, AdData.Instance);
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
        {
            if (!entry.TryGet("Key").TryGetStringValue(out string key) || entry.TryGet("Value") is not { } value)
                continue;
            if (!values.Has(key))
                Log.Warning($"[GameData.ConfigureParam] Unexpected paramId: {key}");
            else if (!values.TrySet(key, value))
                refusals.Add(key);
        }
        var reader = new ConfigReader(refusals);
        if (configData.TryGet("Ads") is JsonObject ads)
            reader.ConfigureObject(AdData.Instance, ads);
        if (configData.TryGet("AdPlacements") is JsonArray placements)
            reader.ConfigureArray(AdData.Instance.Placements, placements, static (placement, entry) => placement.PlacementId == entry.TryGetString("PlacementId", ""));
        refusals.Tell();
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }
}
