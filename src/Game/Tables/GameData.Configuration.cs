using System.Text.Json.Nodes;
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data;

/// <summary>The values that a remote configuration may change.</summary>
public sealed partial class GameData
{
    /// <summary>By their keys in the document; a number has a lowest value.</summary>
    private static readonly Dictionary<string, (string Member, float Minimum)> ConfigurableValues = new()
    {
        ["C_HHSMMN"] = (nameof(_pDamageHullHitModMultiplerMin), float.MinValue),
        ["C_HHSMMX"] = (nameof(_pDamageHullHitModMultiplerMax), float.MinValue),
        ["C_HHTAPDD"] = (nameof(_pDamageHullTimePerDecimateDamage), float.MinValue),
        ["C_HHMTB"] = (nameof(_pDamageHullHitModTimeBase), float.MinValue),
        ["C_HHDT"] = (nameof(_pDamageHullDecimateThreshold), float.MinValue),
        ["C_HSSM"] = (nameof(_pDamageShieldHitModMultipler), float.MinValue),
        ["C_HSMT"] = (nameof(_pDamageShieldHitModTime), float.MinValue),
        ["C_DBA"] = (nameof(_pDelayBeforeFire), 0),
        ["GS_ST"] = (nameof(_pGoldenShipSpawnTime), 0),
        ["QTE_ST"] = (nameof(_pQteStartTime), 0),
        ["QTE_TSAF"] = (nameof(_pQteTimeScaleAtFire), 0),
        ["OE_EM"] = (nameof(_pOfflineEarningsMultiplier), 0.001f),
        ["M_AD"] = (nameof(_pAutoDeploy), 0),
        ["HASFTUE"] = (nameof(_pEnableFTUE), 0),
    };

    /// <summary>Applies a remote configuration document; what can't be applied is logged and changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
            if (entry.TryGetStringChildValue("Key", out string key) && entry.TryGet("Value") is { } value)
                ConfigureParam(key, value);
        _pShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }

    private void ConfigureParam(string paramId, JsonNode value)
    {
        if (!ConfigurableValues.TryGetValue(paramId, out var target))
            Log.Warning($"[GameData.ConfigureParam] Unexpected paramId: {paramId}");
        else if (Extensions.GetFieldOrProperty(this, target.Member) is bool && value.TryGetBoolValue(out bool isOn))
            Extensions.SetFieldOrProperty(this, target.Member, isOn);
        else if (
            Extensions.GetFieldOrProperty(this, target.Member) is float
            && value.TryGetFloatValue(out float number)
            && number >= target.Minimum
        )
            Extensions.SetFieldOrProperty(this, target.Member, number);
        else
            Log.Error($"[GameData.ConfigureParam] {paramId} can't be {value.ToJsonString()}");
    }
}
