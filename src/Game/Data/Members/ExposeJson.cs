using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Members;

/// <summary>Fills marked members from JSON documents that are built like the object.</summary>
public static class ExposeJson
{
    /// <summary>However deep they lie. What the document lacks, or has as another kind, stays; an array keeps its length.</summary>
    public static void ReadJsonObject(object targetObj, JsonNode? jsonData)
    {
        foreach (var value in ExposedValue.FindIn(targetObj))
            if (new DataPath(value.Path).Get(jsonData) is JsonNode found)
                value.TrySet(found, cutsDecimals: true);
    }
}
