/*
 * Turns a JSON tree into text whose line breaks follow the length of each node. Of starts Write at
 * the root, which calls itself one indent deeper for each part it breaks out, while Flat gives the
 * one-line form that Write measures and, where it fits, returns.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quennarvolt.EconomyBalance.Tables;

/// <summary>JSON with one short record a line, so that a table reads like a table and a change shows as one line.</summary>
internal static class TableText
{
    private const int LongestLine = 150;
    private const int LongestRecord = 700;
    private const int LongestPart = 90;

    private static readonly JsonSerializerOptions Form = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A number as people would write it: with so many digits, and zeros for the rest.</summary>
    public static double Nice(double value, int digits = 3) =>
        double.Parse(value.ToString($"G{digits}", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    public static string Of(JsonNode table) => Write(table, indent: 0) + "\n";

    private static string Write(JsonNode? node, int indent)
    {
        string flat = Flat(node);
        if (flat.Length <= LongestLine - indent || node is not (JsonObject or JsonArray))
            return flat;
        // The root is no record, so a long table opens up even below 700 characters. Deeper down,
        // an object of 600 characters stays on one line unless an object or array in it takes 90
        // or more; a long array is split regardless.
        bool isRecord = indent > 0 && flat.Length < LongestRecord;
        if (
            node is JsonObject fields
            && isRecord
            && fields.All(static field => field.Value is not (JsonObject or JsonArray) || Flat(field.Value).Length < LongestPart)
        )
            return flat;
        // Null and plain values have returned above, so AsArray only meets arrays here.
        var (open, close, parts) = node is JsonObject members
            ? ('{', '}', members.Select(member => $"\"{member.Key}\": {Write(member.Value, indent + 1)}"))
            : ('[', ']', node.AsArray().Select(item => Write(item, indent + 1)));
        string margin = new(' ', indent);
        return $"{open}\n{string.Join(",\n", parts.Select(part => $"{margin} {part}"))}\n{margin}{close}";
    }

    private static string Flat(JsonNode? node) =>
        node switch
        {
            JsonObject fields => $"{{{string.Join(", ", fields.Select(static field => $"\"{field.Key}\": {Flat(field.Value)}"))}}}",
            JsonArray items => $"[{string.Join(", ", items.Select(Flat))}]",
            null => "null",
            _ => node.ToJsonString(Form),
        };
}
