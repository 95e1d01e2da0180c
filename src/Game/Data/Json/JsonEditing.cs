using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Json;

/// <summary>Joins and writes JSON.</summary>
public static class JsonEditing
{
    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonWriterOptions Pretty = Compact with { Indented = true, IndentCharacter = '\t', IndentSize = 1 };

    /// <summary>
    /// Returns a new object: the first one, overlaid with the second. A value that isn't an object counts as an empty one.
    /// </summary>
    public static JsonObject MergeJsonObjects(JsonNode? objA, JsonNode? objB)
    {
        var merged = objA?.DeepClone() as JsonObject ?? [];
        MergeJsonObjectChildren(merged, objB);
        return merged;
    }

    /// <summary>Objects under the same key are merged entry by entry; anything else of the second object replaces what was there.</summary>
    public static bool MergeJsonObjectChildren(this JsonNode? objA, JsonNode? objB)
    {
        if (objA is not JsonObject target || objB is not JsonObject source)
            return false;
        foreach (var (key, child) in source)
            if (child is not JsonObject || !MergeJsonObjectChildren(target[key], child))
                target[key] = child?.DeepClone();
        return true;
    }

    /// <summary>The JSON text that the writer produces.</summary>
    public static string ToJson(Action<Utf8JsonWriter> write, bool isPretty = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, isPretty ? Pretty : Compact))
            write(writer);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>The tree with a line for each value, for people to read.</summary>
    public static string PrettyPrint(this JsonNode data) => ToJson(writer => data.WriteTo(writer), isPretty: true);

    /// <summary>The JSON text of a tree. If a part of the tree is missing or can't be written, the text is empty.</summary>
    /// <param name="errorHandler">Gets what is wrong, and the node where it is.</param>
    public static string SafeToJson(this JsonNode? jd, Action<string, object?>? errorHandler = null)
    {
        if (jd is null)
            return "";
        errorHandler ??= NoDebugLogger.LogError;
        bool isWhole = false;
        string text = ToJson(writer => isWhole = writer.WriteJsonData(jd, Refuse));
        if (isWhole)
            return text;
        errorHandler("Failed to write json", jd);
        return "";

        bool Refuse(string fault, JsonNode? node)
        {
            errorHandler(fault, node);
            return false;
        }
    }

    /// <summary>Writes a tree and tests every node. Returns false at the first fault that isn't accepted, with the JSON left unfinished.</summary>
    /// <param name="errorHandler">
    /// Gets what is wrong, and the node where it is. True: the fault is accepted, and stands in the JSON as null. Without a handler none is.
    /// </param>
    public static bool WriteJsonData(this Utf8JsonWriter writer, JsonNode? jd, Func<string, JsonNode?, bool>? errorHandler = null)
    {
        switch (jd)
        {
            case null:
                return Accept("Null JsonData");
            case JsonObject entries:
                writer.WriteStartObject();
                foreach (var (key, child) in entries)
                {
                    writer.WritePropertyName(key);
                    if (child is null ? !Accept("Null or invalid object value") : !writer.WriteJsonData(child, errorHandler))
                        return false;
                }
                writer.WriteEndObject();
                return true;
            case JsonArray elements:
                writer.WriteStartArray();
                foreach (var element in elements)
                {
                    if (element is null ? !Accept("Null array element") : !writer.WriteJsonData(element, errorHandler))
                        return false;
                }
                writer.WriteEndArray();
                return true;
            case var value when value.GetKind() == JsonKind.None:
                return Accept("Invalid JsonData");
            default:
                jd.WriteTo(writer);
                return true;
        }

        bool Accept(string fault)
        {
            if (errorHandler?.Invoke(fault, jd) != true)
                return false;
            writer.WriteNullValue();
            return true;
        }
    }
}
