using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tables;

/// <summary>The values that a remote configuration may change.</summary>
public sealed partial class GameData
{
    /// <summary>
    /// Those with short keys in the document; all others that are marked go by their paths. The limits of a number lie far from
    /// all that is sensible: they only keep a slip from spoiling the player's progress for ever.
    /// </summary>
    private static readonly Dictionary<string, (string Path, float Minimum, float Maximum)> ConfigurableValues = new()
    {
        ["C_HHSMMN"] = (nameof(DamageHullHitModMultiplierMin), 0, 10),
        ["C_HHSMMX"] = (nameof(DamageHullHitModMultiplierMax), 0, 10),
        ["C_HHTAPDD"] = (nameof(DamageHullTimePerDecimateDamage), 0, 10),
        ["C_HHMTB"] = (nameof(DamageHullHitModTimeBase), 0, 60),
        ["C_HHDT"] = (nameof(DamageHullDecimateThreshold), 0, 1e6f),
        ["C_HSSM"] = (nameof(DamageShieldHitModMultiplier), 0, 10),
        ["C_HSMT"] = (nameof(DamageShieldHitModTime), 0, 60),
        ["C_DBA"] = (nameof(DelayBeforeFire), 0, 60),
        ["GS_ST"] = (nameof(GoldenShipSpawnTime), 0, 1e6f),
        ["QTE_ST"] = (nameof(QteStartTime), 0, 1e6f),
        ["QTE_TSAF"] = (nameof(QteTimeScaleAtFire), 0, 1),
        ["OE_EM"] = (nameof(OfflineEarningsMultiplier), 0.001f, 10),
        ["M_AD"] = (nameof(AutoDeploy), 0, 0),
        ["HASFTUE"] = (nameof(EnableFTUE), 0, 0),
    };

    /// <summary>Applies a remote configuration document; what can't be applied is logged and changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        var refusals = new Refusals("Remote configuration");
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
            if (entry.TryGet("Key").TryGetStringValue(out string key) && entry.TryGet("Value") is { } value && !TrySet(key, value))
                refusals.Add(key);
        refusals.Tell();
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }

    private bool TrySet(string key, JsonNode value)
    {
        var (path, minimum, maximum) = ConfigurableValues.GetValueOrDefault(key, (key, 0, float.MaxValue));
        bool isInside = !value.TryGetFloatValue(out float number) || (number >= minimum && number <= maximum);
        var target = ExposedValue.FindIn(this, enters: place => path.StartsWith(place.Path)).FirstOrDefault(member => member.Path == path);
        return isInside && target?.TrySet(value) == true;
    }
}
