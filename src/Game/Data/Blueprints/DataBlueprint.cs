using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>A named set of values. What it lacks itself, its parent gives.</summary>
public sealed class DataBlueprint(string name, JsonNode values)
{
    private const string ParentKey = "parent";

    private delegate bool TryRead<T>(JsonNode value, out T result);

    public string Name => name;

    /// <summary>All that it can tell, its parents' part after its own.</summary>
    public IReadOnlyList<(string Name, string Value)> Values =>
        new ReadOnlyListWrapper<(string, string)>(
            [
                .. values
                    .AsObject()
                    .Where(static value => value.Key != ParentKey)
                    .Select(static value => (value.Key, $"{value.Value}"))
                    .Concat(Parent?.Values ?? [])
                    .DistinctBy(static value => value.Item1),
            ]
        );

    private DataBlueprint? Parent => values.TryGet(ParentKey).TryGetStringValue(out string parent) ? BlueprintManager.GetBlueprint(parent) : null;

    /// <summary>Gives the marked members of the object the values that are named like them.</summary>
    public void ApplyTo(object target)
    {
        foreach (var member in ExposedValue.MembersOf(target))
            if (Find(member.Path) is { } value && !member.TrySet(value))
                TellMistake(member.Path, member.Type, value);
    }

    public bool Has(string property) => Find(property) is not null;

    public int Read(string property, int fallback) => Read(property, fallback, static (JsonNode value, out int result) => value.TryGetIntValue(out result));

    public float Read(string property, float fallback) =>
        Read(property, fallback, static (JsonNode value, out float result) => value.TryGetFloatValue(out result));

    public bool Read(string property, bool fallback) => Read(property, fallback, static (JsonNode value, out bool result) => value.TryGetBoolValue(out result));

    public string Read(string property, string fallback) =>
        Read(property, fallback, static (JsonNode value, out string result) => value.TryGetStringValue(out result));

    /// <summary>For a value that has to be there.</summary>
    public float GetFloat(string property)
    {
        if (!Has(property))
            Log.Error($"Blueprint {name} has no {property}");
        return Read(property, GlobalDefines.InvalidFloat);
    }

    private T Read<T>(string property, T fallback, TryRead<T> tryRead)
    {
        if (Find(property) is not { } value)
            return fallback;
        if (tryRead(value, out var result))
            return result;
        TellMistake(property, typeof(T), value);
        return fallback;
    }

    private void TellMistake(string property, Type type, JsonNode value) =>
        Log.Error($"Blueprint {name} needs {property} as {type.Name}, but has {value.ToJsonString()}");

    private JsonNode? Find(string property) => values.TryGet(property) ?? Parent?.Find(property);
}
