using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Json;

/// <summary>The kinds of nodes in a JSON tree.</summary>
public enum JsonKind
{
    None,
    Object,
    Array,
    String,
    Int,
    Long,
    Double,
    Boolean,
}

public static class JsonKinds
{
    public static JsonKind GetKind(this JsonNode? node) =>
        node switch
        {
            JsonObject => JsonKind.Object,
            JsonArray => JsonKind.Array,
            JsonValue value when value.TryGetValue(out string? _) => JsonKind.String,
            JsonValue value when value.TryGetValue(out bool _) => JsonKind.Boolean,
            JsonValue value when value.TryGetValue(out int _) => JsonKind.Int,
            JsonValue value when value.TryGetValue(out long _) => JsonKind.Long,
            JsonValue value when value.TryGetValue(out double _) => JsonKind.Double,
            JsonValue value when value.GetValueKind() == JsonValueKind.Number => GetKind(JsonNode.Parse(value.ToJsonString())),
            _ => JsonKind.None,
        };

    /// <summary>
    /// Reads a value as if it came from a text, because trees that are built by code may contain numbers of all types.
    /// </summary>
    internal static T Read<T>(this JsonNode node) =>
        node.AsValue().TryGetValue(out T? value) ? value : JsonNode.Parse(node.ToJsonString())!.GetValue<T>();
}
