using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Json;

/// <summary>What a node of a JSON tree is.</summary>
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
            _ => JsonKind.None,
        };
}
