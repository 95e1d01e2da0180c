using System.Collections;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Sets members of objects and lists from a remote configuration. Only members that are marked with <see
/// cref="ConfigurableAttribute"/> change. Each method returns whether any value is another one now. Its first argument is how the log
/// calls the object or list.
/// </summary>
public static class ConfigReader
{
    /// <summary>Sets the members that have an entry with their name, also those of objects and lists within the object.</summary>
    public static bool ConfigureObject(string name, object target, JsonObject data)
    {
        var values = new ConfigurableValues(name, target);
        bool hasChanged = false;
        foreach (var (key, value) in data)
            if (value is not null)
                hasChanged |= values.Set(key, value);
        return hasChanged;
    }

    /// <summary>Each element gets the entry at its place. The list keeps its length.</summary>
    public static bool ConfigureArray(string name, IList target, JsonArray data)
    {
        var type = MemberAccess.GetArrayOrListElementType(target.GetType())!;
        bool hasChanged = false;
        for (int i = 0; i < target.Count && i < data.Count; i++)
        {
            object? element = target[i];
            if (!Configure($"{name}[{i}]", ref element, type, data[i]))
                continue;
            target[i] = element;
            hasChanged = true;
        }
        return hasChanged;
    }

    /// <param name="isMeant">Tells whether an entry is for that element. Each element gets the first such entry.</param>
    public static bool ConfigureArray<T>(string name, IReadOnlyList<T> target, JsonArray data, Func<T, JsonObject, bool> isMeant)
        where T : class
    {
        bool hasChanged = false;
        foreach (var (i, element) in target.Index())
            if (data.FindArrayElement(entry => entry is JsonObject members && isMeant(element, members)) is JsonObject meant)
                hasChanged |= ConfigureObject($"{name}[{i}]", element, meant);
        return hasChanged;
    }

    /// <param name="value">What was there. If it has changed, the caller puts it back: a struct is only a copy.</param>
    internal static bool Configure(string name, ref object? value, Type type, JsonNode? data)
    {
        switch (value, data)
        {
            case (null, _):
                return false;
            case (IList list, JsonArray entries):
                return ConfigureArray(name, list, entries);
            case (_, JsonObject members):
                return ConfigureObject(name, value, members);
            default:
                if (type is { IsValueType: true, IsEnum: false } && !DataValues.CanRead(type))
                    Log.Error($"[RemoteConfigReader] SetFieldValue: Unsupported field type: {type.Name}");
                if (DataValues.Read(data, type) is not { } read || read.Equals(value))
                    return false;
                value = read;
                return true;
        }
    }
}
