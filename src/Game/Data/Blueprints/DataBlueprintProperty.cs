using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>One or several values of a blueprint.</summary>
public sealed class DataBlueprintProperty
{
    /// <summary>What the values are. Assets and other blueprints are given by their names.</summary>
    public enum PropertyKind
    {
        String = 3,
        Int = 4,
        Float = 6,
        Bool = 7,
        Prefab = 8,
        Texture = 9,
        AudioClip = 10,
        Blueprint = 11,
    }

    /// <summary>The type that a member must have to get a value of a kind.</summary>
    private static readonly Dictionary<PropertyKind, Type> ValueTypeToSystemType = new()
    {
        [PropertyKind.String] = typeof(string),
        [PropertyKind.Int] = typeof(int),
        [PropertyKind.Float] = typeof(float),
        [PropertyKind.Bool] = typeof(bool),
        [PropertyKind.Prefab] = typeof(SceneObject),
        [PropertyKind.Texture] = typeof(Sprite),
        [PropertyKind.AudioClip] = typeof(AudioClip),
        [PropertyKind.Blueprint] = typeof(string),
    };

    private readonly List<string> _valuesString = [];
    private readonly List<float> _valuesFloat = [];
    private readonly List<int> _valuesInt = [];
    private readonly List<object?> _cachedValues = [];

    /// <summary>
    /// Reads a property of a table. A plain value is for the member with the property's own name. An object can also name another
    /// "objectMemberName", say with "type" of which kind its "value" is, and explain it to designers in a "description".
    /// </summary>
    public DataBlueprintProperty(string name, JsonNode? data)
    {
        var value = data is JsonObject ? data.TryGet("value") : data;
        JsonNode?[] values = value is JsonArray several ? [.. several] : [value];
        Name = name;
        ObjectMemberName = data.TryGetString("objectMemberName", name);
        Description = data.TryGetString("description", "");
        IsArray = value is JsonArray;
        Kind = KindOf(data.TryGetString("type", ""), values.FirstOrDefault());
        foreach (var item in values)
            Store(item);
    }

    public string Name { get; }

    /// <summary>The name of the member that gets the value.</summary>
    public string ObjectMemberName { get; }

    /// <summary>A designer's note.</summary>
    public string Description { get; }

    public PropertyKind Kind { get; }

    public bool IsArray { get; }

    /// <summary>The blueprint that has the property itself. Null until the blueprints are first used.</summary>
    public DataBlueprint? Blueprint { get; private set; }

    /// <summary>The type of members that can get the value.</summary>
    public Type? SystemType => ValueTypeToSystemType.GetValueOrDefault(Kind);

    /// <summary>Null for an array.</summary>
    public object? Value
    {
        get
        {
            if (!IsArray)
                return _cachedValues.Count > 0 ? _cachedValues[0] : GetValue(0, isTransformValue: true);
            Log.Error("[DataBlueprintPropery] Using _pValue when property is array.  Use _pValues instead");
            return null;
        }
    }

    /// <summary>Null for a single value.</summary>
    public IReadOnlyList<object?>? Values
    {
        get
        {
            if (!IsArray)
            {
                Log.Error("[DataBlueprintPropery] Using _pValues when property is not array.  Use _pValue instead");
                return null;
            }
            if (_cachedValues.Count == 0)
                InitialiseCachedValues();
            return _cachedValues;
        }
    }

    /// <param name="isTransformValue">False: returns what stands for the value in tables, such as the name of an asset.</param>
    public static object? GetDefaultValue(PropertyKind kind, bool isTransformValue)
    {
        object? stored = kind switch
        {
            PropertyKind.Int or PropertyKind.Bool => 0,
            PropertyKind.Float => 0f,
            _ => ValueTypeToSystemType.ContainsKey(kind) ? "" : null,
        };
        return isTransformValue ? GetValueTransformTo(kind)(stored) : stored;
    }

    /// <summary>Turns what stands for a value of this kind in tables into the value.</summary>
    public static Func<object?, object?> GetValueTransformTo(PropertyKind kind) =>
        kind switch
        {
            PropertyKind.Bool => static number => number is not 0,
            PropertyKind.Prefab => static name => AssetLibrary.TryFind<SceneObject>((string)name!),
            PropertyKind.Texture => static name => AssetLibrary.TryFind<Sprite>((string)name!),
            PropertyKind.AudioClip => static name => AssetLibrary.TryFind<AudioClip>((string)name!),
            _ => static value => value,
        };

    /// <summary>The blueprint that a value names.</summary>
    public static DataBlueprint? TransformValueToBlueprint(object? value) =>
        value is string name ? BlueprintLibrary.GetBlueprint(name) : null;

    /// <summary>Whether a member of that type can get the value.</summary>
    public bool DoesMatchSystemType(Type systemType) =>
        (IsArray ? MemberAccess.GetArrayOrListElementType(systemType) : systemType) is { } type && type == SystemType;

    /// <inheritdoc cref="GetDefaultValue"/>
    public object? GetValue(int index, bool isTransformValue)
    {
        if (GetValueList(Kind) is not { } stored)
        {
            Log.Error($"[Blueprints] No value list for type: {Kind}");
            return GetDefaultValue(Kind, isTransformValue);
        }
        return isTransformValue ? GetValueTransformTo(Kind)(stored[index]) : stored[index];
    }

    /// <summary>Makes the list the same as the property's values.</summary>
    /// <inheritdoc cref="GetDefaultValue"/>
    public void GetValues(IList dstValues, bool isTransformValue)
    {
        if (GetValueList(Kind) is not { Count: var count })
            return;
        dstValues.Clear();
        for (int i = 0; i < count; i++)
            dstValues.Add(GetValue(i, isTransformValue));
    }

    /// <summary>The values that the table gives the property, if they are of this kind.</summary>
    public IList? GetValueList(PropertyKind kind)
    {
        switch (kind)
        {
            case PropertyKind.Int or PropertyKind.Bool:
                return _valuesInt;
            case PropertyKind.Float:
                return _valuesFloat;
            case var _ when ValueTypeToSystemType.ContainsKey(kind):
                return _valuesString;
            default:
                Log.Error($"[Blueprint] No value list for type: {kind}");
                return null;
        }
    }

    /// <summary>Attaches the property to its blueprint, and finds the assets that it names.</summary>
    public void Initialise(DataBlueprint blueprint)
    {
        Blueprint = blueprint;
        InitialiseCachedValues();
    }

    /// <summary>The values as they stand in tables.</summary>
    public override string ToString() =>
        string.Join(
            ", ",
            GetValueList(Kind)
                ?.Cast<object>()
                .Select(value => Convert.ToString(Kind == PropertyKind.Bool ? value is not 0 : value, CultureInfo.InvariantCulture))
                ?? []
        );

    private static PropertyKind KindOf(string type, JsonNode? value) =>
        type.Length > 0
            ? EnumValues.Parse<PropertyKind>(type)
            : value.GetKind() switch
            {
                JsonKind.Int or JsonKind.Long => PropertyKind.Int,
                JsonKind.Double => PropertyKind.Float,
                JsonKind.Boolean => PropertyKind.Bool,
                _ => PropertyKind.String,
            };

    private void InitialiseCachedValues() => GetValues(_cachedValues, isTransformValue: true);

    private void Store(JsonNode? value)
    {
        switch (Kind)
        {
            case PropertyKind.Int or PropertyKind.Bool:
                value.TryGetIntValue(out int whole, allowBool: true);
                _valuesInt.Add(whole);
                break;
            case PropertyKind.Float:
                value.TryGetFloatValue(out float number);
                _valuesFloat.Add(number);
                break;
            default:
                value.TryGetStringValue(out string text);
                _valuesString.Add(text);
                break;
        }
    }
}
