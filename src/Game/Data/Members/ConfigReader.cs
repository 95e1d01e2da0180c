using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// Sets members of objects and lists from a remote configuration. Only members that are marked with <see
/// cref="ConfigurableAttribute"/> change.
/// </summary>
/// <param name="refusals">Collects the names of values that don't fit.</param>
public sealed class ConfigReader(Refusals refusals)
{
    /// <summary>Sets the members that have an entry with their name.</summary>
    public void ConfigureObject(object target, JsonObject data)
    {
        var values = new ConfigurableValues(target);
        foreach (var (key, value) in data)
            if (value is not null && values.Has(key) && !values.TrySet(key, value))
                refusals.Add(key);
    }

    /// <param name="isMeant">Tells whether an entry is for that element. Each element gets the first such entry.</param>
    public void ConfigureArray<T>(IReadOnlyList<T> target, JsonArray data, Func<T, JsonObject, bool> isMeant)
        where T : class
    {
        var entries = data.OfType<JsonObject>().ToArray();
        foreach (var element in target)
            if (Array.Find(entries, entry => isMeant(element, entry)) is { } meant)
                ConfigureObject(element, meant);
    }
}
