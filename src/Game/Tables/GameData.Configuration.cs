using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tables;

public sealed partial class GameData
{
    /// <summary>Applies a remote configuration document; what can't be applied is logged and changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        var refusals = new Refusals("Remote configuration");
        var values = new ConfigurableValues(this, AdData.Instance);
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
            if (entry.TryGet("Key").TryGetStringValue(out string key) && entry.TryGet("Value") is { } value && !values.TrySet(key, value))
                refusals.Add(key);
        refusals.Tell();
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }
}
