using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.DevTools.Values;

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
            if (PathTo(value).Get(jsonData) is not JsonNode found)
                continue;
            // A text that is null stays null.
            if (value.Value is null)
                continue;
            if (DataValues.CanRead(value.Type))
                value.TrySet(found);
            else
                Log.Error($"{LogTag}DefaultSetFieldValue: Unsupported field type: {value.Type}");
        }

        static DataPath PathTo(ExposedValue member) => new(member.Path);

        // An object that the document lacks is no mistake, but an array is.
        bool HasData(ExposedValue owner)
        {
            bool isList = MemberAccess.IsArrayOrList(owner.Type);
            bool isThere = PathTo(owner).Get(jsonData, isList ? JsonKind.Array : JsonKind.Object) is not null;
            if (isList && !isThere)
                Log.Error(LogTag + "Reader.OnArrayField: Array data is null");
            return isThere;
        }
    }
}
