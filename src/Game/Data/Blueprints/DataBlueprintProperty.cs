using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>One or several values of a blueprint.</summary>
/// <param name="ObjectMemberName">The name of the marked member that gets the value.</param>
/// <param name="Data">The value, or the array of values.</param>
public sealed record DataBlueprintProperty(string Name, string ObjectMemberName, JsonNode Data)
{
    public bool IsArray => Data is JsonArray;

    /// <summary>Null for an array.</summary>
    public JsonNode? Value
    {
        get
        {
            if (!IsArray)
                return Data;
            Log.Error("[DataBlueprintPropery] Using _pValue when property is array.  Use _pValues instead");
            return null;
        }
    }

    /// <summary>Null for a single value.</summary>
    public JsonArray? Values
    {
        get
        {
            if (Data is JsonArray values)
                return values;
            Log.Error("[DataBlueprintPropery] Using _pValues when property is not array.  Use _pValue instead");
            return null;
        }
    }

    /// <summary>A plain value is for the member with the property's own name. An object names another member.</summary>
    public static DataBlueprintProperty Read(string name, JsonNode value) =>
        value is JsonObject ? new(name, value.TryGetString("objectMemberName", name), value.TryGet("value") ?? value) : new(name, name, value);

    public override string ToString() => IsArray ? string.Join(", ", Values!) : $"{Value}";
}
