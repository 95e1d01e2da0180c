using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>One or several values of a blueprint.</summary>
/// <param name="ObjectMemberName">The name of the marked member that gets the value.</param>
/// <param name="Data">The value, or the array of values.</param>
public sealed record DataBlueprintProperty(string Name, string ObjectMemberName, JsonNode Data)
{
    public bool IsArray => Data is JsonArray;

    /// <summary>The kind of the value, or of the values in the array.</summary>
    public JsonKind Kind { get; } = (Data is JsonArray values ? values.FirstOrDefault() : Data).GetKind();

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

    /// <summary>Whether a member of that type can get the value. A text may also name what the member refers to.</summary>
    public bool DoesMatchSystemType(Type systemType)
    {
        var type = IsArray ? MemberAccess.GetArrayOrListElementType(systemType) : systemType;
        return Kind switch
        {
            _ when type is null => false,
            JsonKind.Int => type == typeof(int),
            JsonKind.Double => type == typeof(float),
            JsonKind.Boolean => type == typeof(bool),
            JsonKind.String => !type.IsPrimitive,
            _ => IsArray,
        };
    }

    public override string ToString() => IsArray ? string.Join(", ", Values!) : $"{Value}";
}
