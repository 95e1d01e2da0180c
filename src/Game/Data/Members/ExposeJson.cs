using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Members;

/// <summary>Sets marked members from JSON documents with the same structure as the object.</summary>
public static class ExposeJson
{
    /// <summary>
    /// Sets members at any depth. If the document lacks a value or has another type for it, the member stays as it is. An array
    /// keeps its length.
    /// </summary>
    public static void ReadJsonObject(object targetObj, JsonNode? jsonData)
    {
        foreach (var value in ExposedValue.FindIn(targetObj))
            if (new DataPath(value.Path).Get(jsonData) is JsonNode found)
                value.TrySet(found, cutsDecimals: true);
    }
}
