using System.Text.Json.Nodes;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>Sets marked members from JSON documents with the same structure as the object.</summary>
public static class ExposeJson
{
    private const string LogTag = "[ExposeJson] ";

    /// <summary>
    /// Sets members at any depth. If the document lacks a value or has another type for it, the member stays as it is. An array
    /// keeps its length.
    /// </summary>
    public static void ReadJsonObject(object targetObj, JsonNode? jsonData)
    {
        if (jsonData is null)
        {
            Log.Error(LogTag + "Reader.OnValueField: Current data is null");
            return;
        }
        foreach (var value in ExposedValue.FindIn(targetObj, HasData))
        {
            if (DataOf(value) is not { } found)
                continue;
            // A text that is missing stays so.
            if (value.Value is null)
                continue;
            if (DataValues.CanRead(value.Type))
                value.TrySet(found);
            else
                Log.Error($"{LogTag}DefaultSetFieldValue: Unsupported field type: {value.Type}");
        }

        JsonNode? DataOf(ExposedValue member) => new DataPath(member.Path).Get(jsonData) as JsonNode;

        // An object that the document lacks is no mistake, but an array is.
        bool HasData(ExposedValue owner)
        {
            var data = DataOf(owner);
            if (MemberAccess.GetArrayOrListElementType(owner.Type) is null)
                return data is JsonObject;
            if (data is not JsonArray)
                Log.Error(LogTag + "Reader.OnArrayField: Array data is null");
            return data is JsonArray;
        }
    }
}
