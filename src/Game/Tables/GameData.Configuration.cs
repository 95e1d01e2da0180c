using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tables;

/// <summary>The values that a remote configuration may change.</summary>
public sealed partial class GameData
{
    /// <summary>By their keys in the document; a number has a lowest value.</summary>
    private static readonly Dictionary<string, (string Member, float Minimum)> ConfigurableValues = new()
    {
        ["C_HHSMMN"] = (nameof(DamageHullHitModMultiplierMin), float.MinValue),
        ["C_HHSMMX"] = (nameof(DamageHullHitModMultiplierMax), float.MinValue),
        ["C_HHTAPDD"] = (nameof(DamageHullTimePerDecimateDamage), float.MinValue),
        ["C_HHMTB"] = (nameof(DamageHullHitModTimeBase), float.MinValue),
        ["C_HHDT"] = (nameof(DamageHullDecimateThreshold), float.MinValue),
        ["C_HSSM"] = (nameof(DamageShieldHitModMultiplier), float.MinValue),
        ["C_HSMT"] = (nameof(DamageShieldHitModTime), float.MinValue),
        ["C_DBA"] = (nameof(DelayBeforeFire), 0),
        ["GS_ST"] = (nameof(GoldenShipSpawnTime), 0),
        ["QTE_ST"] = (nameof(QteStartTime), 0),
        ["QTE_TSAF"] = (nameof(QteTimeScaleAtFire), 0),
        ["OE_EM"] = (nameof(OfflineEarningsMultiplier), 0.001f),
        ["M_AD"] = (nameof(AutoDeploy), 0),
        ["HASFTUE"] = (nameof(EnableFTUE), 0),
    };

    /// <summary>Applies a remote configuration document; what can't be applied is logged and changes nothing.</summary>
    public void Configure(JsonNode? configData)
    {
        foreach (var entry in configData.TryGet("GameData") as JsonArray ?? [])
            if (entry.TryGetStringChildValue("Key", out string key) && entry.TryGet("Value") is { } value)
                ConfigureParam(key, value);
        ShipData.Configure(configData.TryGet("ShipData"), "Ship_Level");
    }

    private void ConfigureParam(string paramId, JsonNode value)
    {
        if (!ConfigurableValues.TryGetValue(paramId, out var target))
            Log.Warning($"[GameData.ConfigureParam] Unexpected paramId: {paramId}");
        else if (MemberAccess.GetFieldOrProperty(this, target.Member) is bool && value.TryGetBoolValue(out bool isOn))
            MemberAccess.SetFieldOrProperty(this, target.Member, isOn);
        else if (
            MemberAccess.GetFieldOrProperty(this, target.Member) is float
            && value.TryGetFloatValue(out float number)
            && number >= target.Minimum
        )
            MemberAccess.SetFieldOrProperty(this, target.Member, number);
        else
            Log.Error($"[GameData.ConfigureParam] {paramId} can't be {value.ToJsonString()}");
    }
}
