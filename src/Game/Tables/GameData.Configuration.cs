/*
 * Overwrites values of the running game from a JSON document: first single GameData values by key,
 * then ad settings, ad placements and finally ships. The sections don't depend on each other, so a
 * document may bring just some of them.
 */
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
        var changed = new List<string>();
        // A section that is missing or isn't an array counts as an empty list.
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
        {
            if (entry is not JsonObject)
                continue;
            // Built at the first usable entry and shared by those that follow.
            values ??= new ConfigurableValues(nameof(GameData), this);
            // An entry that fails one of these checks is logged and skipped, and the loop goes on
            // with the next one.
            string key = entry.TryGetString("Key", "");
            if (key.Length == 0)
                Log.Error("[RemoteConfigFacade] [IterateArrayHelper] Null or empty elementId");
            else if (entry.TryGet("Value") is not { } value)
                Log.Error("[RemoteConfigFacade] [IterateArrayHelper] Failed to find elementDataKey: Value");
            else if (!values.Has(key))
                Log.Warning($"[GameData.ConfigureParam] Unexpected paramId: {key}");
            else if (values.Set(key, value))
                changed.Add(key);
        }
        if (configData.TryGet("Ads") is JsonObject ads && ConfigReader.ConfigureObject("Ads", AdData.Instance, ads))
            changed.Add("Ads");
        if (
            configData.TryGet("AdPlacements") is JsonArray placements
            && ConfigReader.ConfigureArray(
                "AdPlacements",
                AdData.Instance.Placements,
                placements,
                static (placement, entry) => placement.PlacementId == entry.TryGetString("PlacementId", "")
            )
        )
            changed.Add("AdPlacements");
        if (changed.Count > 0)
            Log.Info($"{LogTag}The configuration has changed {string.Join(", ", changed)}");
        // Runs even if nothing above has changed, and its changes are not part of the log line
        // above.
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }
}
