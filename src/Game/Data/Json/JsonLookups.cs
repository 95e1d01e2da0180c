using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>Finds values in JSON trees, of which any part may be missing.</summary>
public static class JsonLookups
{
    /// <summary>Null for an empty text and, with a line in the log, for a text that isn't JSON.</summary>
    public static JsonNode? LoadJson(string? json)
    {
        if (string.IsNullOrWhiteSpace(json))
            return null;
        try
        {
            return JsonMapperLite.ToObject(json);
        }
        catch (JsonException exception)
        {
            Log.Error($"[{nameof(JsonLookups)}] {nameof(LoadJson)}: The text is no JSON: {exception.Message}");
            return null;
        }
    }

    public static JsonNode? TryGet(this JsonNode? data, string key) =>
        data is JsonObject entries && entries.TryGetPropertyValue(key, out var child) ? child : null;

    public static JsonNode? TryGet(this JsonNode? data, string key, JsonKind type) =>
        data.TryGet(key) is { } child && child.GetKind() == type ? child : null;

    /// <summary>Follows the keys of a path such as "SHOP/TITLE" or "SHOP.TITLE" through objects within objects.</summary>
    public static JsonNode? JsonAtPath(this JsonNode? root, string path) => root.JsonAtPath(path.Split('.', '/'));

    /// <summary>Follows one key after the other through objects within objects.</summary>
    public static JsonNode? JsonAtPath(this JsonNode? root, params ReadOnlySpan<string> nodes)
    {
        foreach (string key in nodes)
            root = root.TryGet(key);
        return root;
    }

    public static string TryGetString(this JsonNode? data, string key, string defaultValue) =>
        data.TryGet(key, JsonKind.String)?.GetValue<string>() ?? defaultValue;

    public static int TryGetInt(this JsonNode? data, string key, int defaultValue) =>
        data.TryGet(key, JsonKind.Int)?.Read<int>() ?? defaultValue;

    /// <summary>Returns the default for a whole number, too.</summary>
    public static double TryGetDouble(this JsonNode? data, string key, double defaultValue) =>
        data.TryGet(key, JsonKind.Double)?.Read<double>() ?? defaultValue;

    public static bool TryGetBool(this JsonNode? data, string key, bool defaultValue) =>
        data.TryGet(key, JsonKind.Boolean)?.GetValue<bool>() ?? defaultValue;

    /// <summary>If there is no such value, the log says why, and the caller's value stays as it is.</summary>
    public static bool TryGetValue(this JsonNode? data, string key, ref int value) =>
        TryGetValue(data, key, JsonKind.Int, ref value, "TryGetIntValue");

    /// <inheritdoc cref="TryGetValue(JsonNode, string, ref int)"/>
    public static bool TryGetValue(this JsonNode? data, string key, ref string value) => TryGetValue(data, key, JsonKind.String, ref value);

    /// <inheritdoc cref="TryGetValue(JsonNode, string, ref int)"/>
    public static bool TryGetValue(this JsonNode? data, string key, ref bool value) => TryGetValue(data, key, JsonKind.Boolean, ref value);

    /// <summary>Reads the name or the number of a value. If there is none, the log says why.</summary>
    public static bool TryGetValue<TEnum>(this JsonNode? data, string key, ref TEnum value)
        where TEnum : struct, Enum
    {
        string name = "";
        if (!data.TryGetValue(key, ref name))
            return false;
        if (Enum.TryParse(name, out value) && Enum.IsDefined(value))
            return true;
        value = default;
        Log.Error($"{nameof(TryGetValue)}() - \"{typeof(TEnum).Name}\" does not contain value {name}");
        return false;
    }

    /// <summary>The first element that matches.</summary>
    public static JsonNode? FindArrayElement(this JsonNode? arrayData, Predicate<JsonNode> matchElement) =>
        (arrayData as JsonArray)?.FirstOrDefault(element => element is not null && matchElement(element));

    /// <summary>The first object whose id matches.</summary>
    public static JsonNode? FindObjectArrayElement(this JsonNode? arrayData, string elementIdKey, Predicate<JsonNode> matchElementId) =>
        arrayData.FindArrayElement(element => element.TryGet(elementIdKey) is { } id && matchElementId(id));

    public static JsonNode? FindObjectArrayElement(this JsonNode? arrayData, string elementIdKey, string elementId) =>
        arrayData.FindObjectArrayElement(elementIdKey, id => id.TryGetStringValue(out string text) && text == elementId);

    /// <summary>The id may be written as a text.</summary>
    public static JsonNode? FindObjectArrayElement(this JsonNode? arrayData, string elementIdKey, int elementId) =>
        arrayData.FindObjectArrayElement(
            elementIdKey,
            id => id.TryGetIntValue(out int number, allowDouble: true, allowString: true) && number == elementId
        );

    /// <summary>Describes a tree for the log, with a line for each node.</summary>
    public static string ToDebug(this JsonNode? data, string title = "")
    {
        var lines = new StringBuilder(title.Length > 0 ? $"{title}:\n" : "");
        DebugJson(data, lines, indent: 0);
        return $"{lines}";
    }

    private static void DebugJson(JsonNode? obj, StringBuilder lines, int indent)
    {
        lines.Append(' ', indent * 2).Append($"{obj.GetKind(), 14}").Append('\n');
        var children = obj switch
        {
            JsonObject entries => entries.Select(static entry => entry.Value),
            JsonArray items => items,
            _ => [],
        };
        foreach (var child in children)
            DebugJson(child, lines, indent + 1);
    }

    private static bool TryGetValue<T>(JsonNode? data, string key, JsonKind kind, ref T value, string caller = nameof(TryGetValue))
    {
        if (data.TryGet(key) is not { } child)
        {
            Log.Error($"{caller}() - provided json data does not contain key \"{key}\"");
            return false;
        }
        if (child.GetKind() != kind)
        {
            Log.Error($"{caller}() - \"{key}\" is not of type {kind}");
            return false;
        }
        value = child.Read<T>();
        return true;
    }
}
