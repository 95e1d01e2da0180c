using System.Collections;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Sets members of objects and lists from a remote configuration. Only members that are marked with <see
/// cref="ConfigurableAttribute"/> change.
/// </summary>
public static class ConfigReader
{
    /// <summary>Sets the members that have an entry with their name, also those of objects and lists within the object.</summary>
    public static void ConfigureObject(object target, JsonObject data)
    {
        var values = new ConfigurableValues(target);
        foreach (var (key, value) in data)
            if (value is not null)
                values.Set(key, value);
    }

    /// <summary>Each element gets the entry at its place. The list keeps its length.</summary>
    public static void ConfigureArray(IList target, JsonArray data)
    {
        var type = MemberAccess.GetArrayOrListElementType(target.GetType())!;
        for (int i = 0; i < target.Count && i < data.Count; i++)
            if (Configure(target[i], type, data[i]) is { } value)
                target[i] = value;
    }

    /// <param name="isMeant">Tells whether an entry is for that element. Each element gets the first such entry.</param>
    public static void ConfigureArray<T>(IReadOnlyList<T> target, JsonArray data, Func<T, JsonObject, bool> isMeant)
        where T : class
    {
        foreach (var element in target)
            if (data.FindArrayElement(entry => entry is JsonObject members && isMeant(element, members)) is JsonObject meant)
                ConfigureObject(element, meant);
    }

    /// <summary>Returns what has to be put in place of the current value. Null if nothing has to.</summary>
    internal static object? Configure(object? current, Type type, JsonNode? data)
    {
        switch (current, data)
        {
            case (null, _):
                return null;
            case (IList list, JsonArray entries):
                ConfigureArray(list, entries);
                return null;
            case (_, JsonObject members):
                ConfigureObject(current, members);
                // A struct is a copy, so it has to be put back where it came from.
                return current as ValueType;
            default:
                if (type is { IsValueType: true, IsEnum: false } && !DataValues.CanRead(type))
                    Log.Error($"[RemoteConfigReader] SetFieldValue: Unsupported field type: {type.Name}");
                return DataValues.Read(data, type);
        }
    }
}
