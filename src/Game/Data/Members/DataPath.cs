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
    private readonly Step[] _steps;

    public DataPath(string text)
        : this([.. text.RemoveSpaces().Split(['.', '['], StringSplitOptions.RemoveEmptyEntries).Select(ParseStep)]) { }

    /// <summary>An element of an array or list.</summary>
    public DataPath(int index)
        : this($"{index}", index) { }

    /// <summary>A single step, whatever its name contains.</summary>
    /// <param name="index">The place in an array or list. The path shows and follows it, and the name only tells more. Null: a member.</param>
    public DataPath(string element, int? index)
        : this([new(element, index)]) { }

    private DataPath(Step[] steps) => _steps = steps;

    /// <summary>Empty if there is no step.</summary>
    public string LastElement => _steps is [.., var last] ? last.Element : "";

    /// <summary>Null if the last step is a name, or if there is none.</summary>
    public int? LastIndex => _steps is [.., var last] ? last.Index : null;

    /// <summary>A part of the path, as far as it goes.</summary>
    public DataPath this[System.Range steps] => new([.. _steps.Take(steps)]);

    public static DataPath operator +(DataPath path, DataPath inside) => new([.. path._steps, .. inside._steps]);

    public override string ToString() =>
        string.Concat(_steps.Select(static step => step.Index is { } index ? $"[{index}]" : $".{step.Element}")).TrimStart('.');

    /// <summary>Null when the path leads nowhere.</summary>
    public object? Get(object? root) => _steps.Aggregate(root, Read);

    /// <summary>The node at the end of the path, if it is of that kind.</summary>
    public JsonNode? Get(JsonNode? root, JsonKind type) => Get(root) is JsonNode found && found.GetKind() == type ? found : null;

    /// <summary>The declared type at the end of the path. Null when the path leads nowhere.</summary>
    public Type? GetType(Type rootType) =>
        _steps.Aggregate((Type?)rootType, static (owner, step) => owner is null ? null : GetType(owner, step));

    /// <summary>False when there is no such place, or when the value doesn't fit there. Nothing changes then.</summary>
    public bool TrySet(object? root, object? value)
    {
        if (_steps.Length == 0)
            return false;
        var owner = this[..^1];
        if (owner.Get(root) is not { } changed || !TryWrite(changed, _steps[^1], value))
            return false;
        // The struct is a copy, so it has to be put back where it came from.
        return changed is not ValueType || changed == root || owner.TrySet(root, changed);
    }

    /// <param name="piece">Such as "ships", or "2]" for a place in a list.</param>
    private static Step ParseStep(string piece)
    {
        string element = piece.EndsWith(']') ? piece[..^1] : piece;
        return new(element, int.TryParse(element, out int index) ? index : null);
    }

    private static object? Read(object? owner, Step step) =>
        owner switch
        {
            JsonNode data => Read(data, step),
            not null when step.Index is { } index => MemberAccess.GetArrayOrListElement(owner, index),
            not null => MemberAccess.GetFieldOrProperty(owner, step.Element, logErrorIfNotFound: false),
            null => null,
        };

    private static Type? GetType(Type owner, Step step) =>
        step.Index is null
            ? MemberAccess.GetFieldOrPropertyType(owner, step.Element, logErrorIfNotFound: false)
            : MemberAccess.GetArrayOrListElementType(owner);

    private static JsonNode? Read(JsonNode data, Step step)
    {
        switch (data, step.Index)
        {
            case (JsonArray items, { } index):
                return index >= 0 && index < items.Count ? items[index] : null;
            case (JsonObject, null):
                return data.TryGet(step.Element);
            default:
                Log.Error($"[JsonExtensions] TryGet: Current data is not {(step.Index is null ? "object" : "array")}: {data.GetKind()}");
                return null;
        }
    }

    private static bool TryWrite(object owner, Step step, object? value) =>
        step.Index is { } index
            ? MemberAccess.SetArrayOrListElement(owner, index, value)
            : MemberAccess.SetFieldOrProperty(owner, step.Element, value, logErrorIfNotFound: false);

    private readonly record struct Step(string Element, int? Index);
}
