using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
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

    /// <summary>The node at the end of a data path; an index that the array doesn't have leads to none.</summary>
    public static JsonNode? TryGet(this JsonNode? data, IDataPathReadOnly path)
    {
        for (int i = 0; i < path.Elements.Count && data is not null; i++)
        {
            if (path.Indices[i] is not { } index)
            {
                if (data is not JsonObject)
                    Log.Error($"[JsonExtensions] TryGet: Current data is not object: {data.GetKind()}");
                data = data.TryGet(path.Elements[i]);
            }
            else if (data is JsonArray array)
            {
                data = index >= 0 && index < array.Count ? array[index] : null;
            }
            else
            {
                Log.Error($"[JsonExtensions] TryGet: Current data is not array: {data.GetKind()}");
                return null;
            }
        }
        return data;
    }

    /// <summary>The node at the end of a path of keys, separated by "/" or ".".</summary>
    public static JsonNode? JsonAtPath(this JsonNode? root, string path)
    {
        foreach (string key in path.Split('/', '.'))
            root = root.TryGet(key);
        return root;
    }

    public static string TryGetString(this JsonNode? data, string key, string defaultValue) =>
        data.TryGet(key, JsonKind.String)?.GetValue<string>() ?? defaultValue;

    public static int TryGetInt(this JsonNode? data, string key, int defaultValue) =>
        data.TryGet(key, JsonKind.Int)?.GetNumber<int>() ?? defaultValue;

    public static double TryGetDouble(this JsonNode? data, string key, double defaultValue) =>
        data.TryGet(key, JsonKind.Double)?.GetNumber<double>() ?? defaultValue;

    public static bool TryGetBool(this JsonNode? data, string key, bool defaultValue) =>
        data.TryGet(key, JsonKind.Boolean)?.GetValue<bool>() ?? defaultValue;

    public static JsonNode? FindArrayElement(this JsonNode? arrayData, Func<JsonNode, bool> matchElement) =>
        (arrayData as JsonArray)?.FirstOrDefault(element => element is not null && matchElement(element));

    /// <summary>The first object of the array whose entry passes the test.</summary>
    public static JsonNode? FindObjectArrayElement(this JsonNode? arrayData, string elementIdKey, Func<JsonNode, bool> matchElementId) =>
        arrayData.FindArrayElement(element => element.TryGet(elementIdKey) is { } id && matchElementId(id));

    public static JsonNode? FindObjectArrayElement(this JsonNode? arrayData, string elementIdKey, string elementId) =>
        arrayData.FindObjectArrayElement(elementIdKey, id => id.TryGetStringValue(out string text) && text == elementId);

    private static bool TryGetValue<T>(JsonNode data, string key, JsonKind type, ref T valueOut)
    {
        var child = data.TryGet(key);
        if (child.GetKind() == type)
        {
            valueOut = child.Deserialize<T>()!;
            return true;
        }
        Log.Error(
            child is null
                ? $"TryGetValue() - provided json data does not contain key \"{key}\""
                : $"TryGetValue() - \"{key}\" is not of type {type}"
        );
        return false;
    }
}
