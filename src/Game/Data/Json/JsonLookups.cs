using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>Looking things up in JSON trees, of which any part may be missing.</summary>
public static class JsonLookups
{
    /// <summary>None for an empty text and, with a line in the log, for one that is no JSON.</summary>
    public static JsonNode? LoadJson(string? json)
    {
        if (string.IsNullOrEmpty(json))
            return null;
        try
        {
            return JsonMapperLite.ToObject(json);
        }
        catch (JsonException exception)
        {
            Log.Error($"A text is no JSON: {exception.Message}");
            return null;
        }
    }

    public static JsonNode? TryGet(this JsonNode? data, string key) =>
        data is JsonObject entries && entries.TryGetPropertyValue(key, out var child) ? child : null;

    public static JsonNode? TryGet(this JsonNode? data, string key, JsonKind type) =>
        data.TryGet(key) is { } child && child.GetKind() == type ? child : null;

    public static string TryGetString(this JsonNode? data, string key, string defaultValue) =>
        data.TryGet(key, JsonKind.String)?.GetValue<string>() ?? defaultValue;

    public static int TryGetInt(this JsonNode? data, string key, int defaultValue) =>
        data.TryGet(key, JsonKind.Int)?.GetNumber<int>() ?? defaultValue;

    public static bool TryGetBool(this JsonNode? data, string key, bool defaultValue) =>
        data.TryGet(key, JsonKind.Boolean)?.GetValue<bool>() ?? defaultValue;
}
