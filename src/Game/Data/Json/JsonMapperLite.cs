using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>
/// Builds the tree of a JSON text. Whole numbers become int or, if they are too long, long or ulong; all others double. A
/// null becomes the text "Null" in an object and nothing in an array. The later of two equal keys counts.
/// </summary>
public static class JsonMapperLite
{
    private static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Null for a text that contains no value, such as an empty object.</summary>
    /// <exception cref="JsonException">The text isn't JSON.</exception>
    public static JsonNode? ToObject(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), Options);
        reader.Read();
        if (reader.TokenType is not (JsonTokenType.StartObject or JsonTokenType.StartArray))
        {
            Log.Error("Unexpected Token when reading JSONData");
            return null;
        }
        try
        {
            var root = ReadNode(ref reader);
            while (reader.Read()) { }
            return root is JsonObject { Count: 0 } or JsonArray { Count: 0 } ? null : root;
        }
        catch (InvalidOperationException exception)
        {
            throw new JsonException("A text in it has half a character", exception);
        }
    }

    private static JsonNode? ReadNode(ref Utf8JsonReader reader) =>
        reader.TokenType switch
        {
            JsonTokenType.StartObject => ReadObject(ref reader),
            JsonTokenType.StartArray => ReadArray(ref reader),
            JsonTokenType.String => JsonValue.Create(reader.GetString()),
            JsonTokenType.True => JsonValue.Create(true),
            JsonTokenType.False => JsonValue.Create(false),
            JsonTokenType.Number when reader.TryGetInt32(out int whole) => JsonValue.Create(whole),
            JsonTokenType.Number when reader.TryGetInt64(out long whole) => JsonValue.Create(whole),
            JsonTokenType.Number when reader.TryGetUInt64(out ulong whole) => JsonValue.Create(whole),
            JsonTokenType.Number => JsonValue.Create(reader.GetDouble()),
            _ => null,
        };

    private static JsonObject ReadObject(ref Utf8JsonReader reader)
    {
        var result = new JsonObject();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            string key = reader.GetString()!;
            reader.Read();
            result[key] = ReadNode(ref reader) ?? JsonValue.Create("Null");
        }
        return result;
    }

    private static JsonArray ReadArray(ref Utf8JsonReader reader)
    {
        var result = new JsonArray();
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            if (ReadNode(ref reader) is { } element)
                result.Add(element);
        return result;
    }
}
