/*
 * Turns JSON text into blueprints: Read walks the names, ReadProperty handles each property and
 * ReadValue turns each value into the type that the property states. Missing names and parents
 * become empty strings, while a value that doesn't fit its type stops the reading with an
 * exception.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Json;
using ValueType = Quennarvolt.Game.Data.Blueprints.DataBlueprintProperty.ValueType;

namespace Quennarvolt.Content.Tables;

/// <summary>
/// Blueprints as text: under each name the "parentBlueprint" and the "properties", which have a name, a type, a value or a
/// list of values and, to fill an object's member, an "objectMemberName".
/// </summary>
internal static class BlueprintReader
{
    /// <summary>
    /// Runs only while the result is enumerated, so mistakes in the text show up there and not at
    /// the call. Text that holds no object gives no blueprints.
    /// </summary>
    public static IEnumerable<DataBlueprint> Read(string json)
    {
        foreach (var (name, blueprint) in JsonLookups.LoadJson(json) as JsonObject ?? [])
            yield return new DataBlueprint(
                name,
                blueprint.TryGetString("parentBlueprint", ""),
                [.. (blueprint.TryGet("properties") as JsonArray ?? []).Select(ReadProperty)]
            );
    }

    private static DataBlueprintProperty ReadProperty(JsonNode? property)
    {
        var type = Enum.Parse<ValueType>(property.TryGetString("type", nameof(ValueType.String)));
        var value = property.TryGet("value");
        // A single value becomes a list of one, and the flag tells the two forms apart: 3 gives
        // false and one value, [3] gives true and one value.
        return new DataBlueprintProperty(
            property.TryGetString("name", ""),
            property.TryGetString("objectMemberName", ""),
            type,
            value is JsonArray,
            value is JsonArray values ? [.. values.Select(item => ReadValue(item, type))] : [ReadValue(value, type)]
        );
    }

    private static object ReadValue(JsonNode? value, ValueType type)
    {
        // When a guard fails, the value falls through to the default case and throws. Every type
        // other than Int, Float and Bool is kept as text.
        switch (type)
        {
            case ValueType.Int when value.TryGetIntValue(out int number):
                return number;
            case ValueType.Float when value.TryGetFloatValue(out float number):
                return number;
            case ValueType.Bool when value.TryGetBoolValue(out bool isOn, allowInt: true):
                return isOn;
            case not (ValueType.Int or ValueType.Float or ValueType.Bool) when value.TryGetStringValue(out string text):
                return text;
            default:
                throw new FormatException($"{value?.ToJsonString()} is no {type}");
        }
    }
}
