using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>A named set of values. What it lacks itself, its parent gives.</summary>
public sealed class DataBlueprint(string name, string parentBlueprintName, IReadOnlyList<DataBlueprintProperty> properties)
{
    private DataBlueprintProperty[]? _allProperties;

    public string Name { get; } = name;

    /// <summary>Its own ones only.</summary>
    public IReadOnlyList<DataBlueprintProperty> Properties { get; } = properties;

    public DataBlueprint? GetParent() => BlueprintManager.GetBlueprint(parentBlueprintName);

    public DataBlueprintProperty? GetProperty(string name, bool includeAncestors = true)
    {
        foreach (var property in Properties)
            if (property.Name == name)
                return property;
        return includeAncestors ? GetParent()?.GetProperty(name) : null;
    }

    /// <summary>Every name once, those of the oldest ancestor first.</summary>
    public IReadOnlyList<DataBlueprintProperty> GetAllProperties() =>
        _allProperties ??=
        [
            .. (GetParent()?.GetAllProperties() ?? []).Where(inherited => GetProperty(inherited.Name, includeAncestors: false) is null),
            .. Properties,
        ];

    public int GetInt(string property)
    {
        if (!TryGetInt(property, out int value))
            ReportMissing(property, DataBlueprintProperty.ValueType.Int);
        return value;
    }

    public float GetFloat(string property)
    {
        if (!TryGetFloat(property, out float value))
            ReportMissing(property, DataBlueprintProperty.ValueType.Float);
        return value;
    }

    public string GetString(string property)
    {
        if (!TryGetString(property, out string value))
            ReportMissing(property, DataBlueprintProperty.ValueType.String);
        return value;
    }

    /// <summary>Without success the value is the marker of a missing one.</summary>
    public bool TryGetInt(string property, out int value) =>
        TryGet(property, DataBlueprintProperty.ValueType.Int, GlobalDefines.InvalidInt, out value);

    /// <inheritdoc cref="TryGetInt"/>
    public bool TryGetFloat(string property, out float value) =>
        TryGet(property, DataBlueprintProperty.ValueType.Float, GlobalDefines.InvalidFloat, out value);

    /// <inheritdoc cref="TryGetInt"/>
    public bool TryGetString(string property, out string value) =>
        TryGet(property, DataBlueprintProperty.ValueType.String, GlobalDefines.InvalidString, out value);

    public bool TryGetBool(string property, out bool value) =>
        TryGet(property, DataBlueprintProperty.ValueType.Bool, false, out value);

    public bool TryGetBlueprint(string property, out DataBlueprint? value)
    {
        bool isGiven = TryGet(property, DataBlueprintProperty.ValueType.Blueprint, "", out string name);
        value = BlueprintManager.GetBlueprint(name);
        return isGiven;
    }

    private void ReportMissing(string property, DataBlueprintProperty.ValueType type) =>
        Log.Error($"Blueprint {Name} needs {property} as {type}, but has {(GetProperty(property) is { } other ? $"it as {other.Type}" : "none")}");

    private bool TryGet<T>(string name, DataBlueprintProperty.ValueType type, T missing, out T value)
    {
        var property = GetProperty(name);
        bool isGiven = property is { IsArray: false } && property.Type == type;
        value = isGiven ? (T)property!.Value! : missing;
        return isGiven;
    }
}
