using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Members;

/// <summary>
/// A place in a tree of objects or JSON, such as "ships[2].speed". Spaces are ignored.
/// </summary>
public sealed class DataPath
{
    private readonly string[] _steps;

    public DataPath(string text)
        : this(text.RemoveSpaces().Split(['.', '[', ']'], StringSplitOptions.RemoveEmptyEntries)) { }

    /// <summary>An element of an array or list.</summary>
    public DataPath(int index)
        : this([$"{index}"]) { }

    private DataPath(string[] steps) => _steps = steps;

    /// <summary>Empty if there is no step.</summary>
    public string LastElement => _steps.LastOrDefault("");

    /// <summary>Null if the last step is a name, or if there is none.</summary>
    public int? LastIndex => int.TryParse(LastElement, out int index) ? index : null;

    /// <summary>A part of the path, as far as it goes.</summary>
    public DataPath this[System.Range steps] => new([.. _steps.Take(steps)]);

    public static DataPath operator +(DataPath path, DataPath inside) => new([.. path._steps, .. inside._steps]);

    public override string ToString() => string.Concat(_steps.Select(static step => int.TryParse(step, out int index) ? $"[{index}]" : $".{step}")).TrimStart('.');

    /// <summary>Null when the path leads nowhere.</summary>
    public object? Get(object? root) => _steps.Aggregate(root, Read);

    /// <summary>The node at the end of the path, if it is of that kind.</summary>
    public JsonNode? Get(JsonNode? root, JsonKind type) => Get(root) is JsonNode found && found.GetKind() == type ? found : null;

    /// <summary>The declared type at the end of the path. Null when the path leads nowhere.</summary>
    public Type? GetType(Type rootType) => _steps.Aggregate((Type?)rootType, static (owner, step) => owner is null ? null : GetType(owner, step));

    /// <summary>False when there is no such place, or when the value doesn't fit there. Nothing changes then.</summary>
    public bool TrySet(object? root, object? value)
    {
        if (_steps.Length == 0)
            return false;
        var owner = this[..^1];
        if (owner.Get(root) is not { } changed || !TryWrite(changed, _steps[^1], value))
            return false;
        // The struct is a copy, so it has to be put back where it came from.
        return changed is not ValueType || owner.TrySet(root, changed);
    }

    private static object? Read(object? owner, string step) =>
        owner switch
        {
            JsonNode data => Read(data, step),
            not null when int.TryParse(step, out int index) => MemberAccess.GetArrayOrListElement(owner, index),
            not null => MemberAccess.GetFieldOrProperty(owner, step, logErrorIfNotFound: false),
            null => null,
        };

    private static Type? GetType(Type owner, string step) =>
        int.TryParse(step, out _) ? MemberAccess.GetArrayOrListElementType(owner) : MemberAccess.GetFieldOrPropertyType(owner, step, logErrorIfNotFound: false);

    private static JsonNode? Read(JsonNode data, string step)
    {
        bool isIndex = int.TryParse(step, out int index);
        if (data is JsonArray items && isIndex)
            return index >= 0 && index < items.Count ? items[index] : null;
        if (data is JsonObject && !isIndex)
            return data.TryGet(step);
        Log.Error($"[JsonExtensions] TryGet: Current data is not {(isIndex ? "array" : "object")}: {data.GetKind()}");
        return null;
    }

    private static bool TryWrite(object owner, string step, object? value) =>
        int.TryParse(step, out int index)
            ? MemberAccess.SetArrayOrListElement(owner, index, value)
            : MemberAccess.SetFieldOrProperty(owner, step, value, logErrorIfNotFound: false);
}
