using System.Text.Json.Nodes;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Sets members of objects and lists from a remote configuration. Only members that are marked with <see
/// cref="ConfigurableAttribute"/> change.
/// </summary>
public static class ConfigReader
{
    /// <summary>Sets the members that have an entry with their name.</summary>
    public static void ConfigureObject(object target, JsonObject data)
    {
        var values = new ConfigurableValues(target);
        foreach (var (key, value) in data)
            if (value is not null)
                values.Set(key, value);
    }

    /// <param name="isMeant">Tells whether an entry is for that element. Each element gets the first such entry.</param>
    public static void ConfigureArray<T>(IReadOnlyList<T> target, JsonArray data, Func<T, JsonObject, bool> isMeant)
        where T : class
    {
        var entries = data.OfType<JsonObject>().ToArray();
        foreach (var element in target)
            if (Array.Find(entries, entry => isMeant(element, entry)) is { } meant)
                ConfigureObject(element, meant);
    }
}
