using System.Collections;
using OrvikEngine;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace DataBlueprints;

/// <summary>A named value, or a list of values, for the member of that name of an object. Assets are stored by name.</summary>
public sealed class DataBlueprintProperty(
    string name,
    string objectMemberName,
    DataBlueprintProperty.ValueType valueType,
    bool isArray,
    object[] storedValues
)
{
    private object?[]? _values;

    public enum ValueType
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

    public string _pName { get; } = name;

    /// <summary>Empty when the value is only read by the property's name.</summary>
    public string _pObjectMemberName { get; } = objectMemberName;

    public ValueType _pValueType { get; } = valueType;

    public bool _pIsArray { get; } = isArray;

    public IReadOnlyList<object?> _pValues => _values ??= Array.ConvertAll(storedValues, Load);

    /// <summary>None for a list.</summary>
    public object? _pValue => _pIsArray ? null : _pValues[0];

    /// <summary>Whether a member of that type can take the value.</summary>
    public bool DoesMatchSystemType(Type systemType) =>
        (_pIsArray ? Extensions.GetArrayOrListElementType(systemType) : systemType)
        == _pValueType switch
        {
            ValueType.Int => typeof(int),
            ValueType.Float => typeof(float),
            ValueType.Bool => typeof(bool),
            ValueType.Prefab => typeof(SceneObject),
            ValueType.Texture => typeof(Texture),
            ValueType.AudioClip => typeof(AudioClip),
            _ => typeof(string),
        };

    internal object? ValueForMember() => _pIsArray ? (IList)_pValues : _pValue;

    private object? Load(object stored) =>
        _pValueType switch
        {
            ValueType.Prefab => AssetLibrary.Find<SceneObject>((string)stored),
            ValueType.Texture => AssetLibrary.Find<Texture>((string)stored),
            ValueType.AudioClip => AssetLibrary.Find<AudioClip>((string)stored),
            _ => stored,
        };
}
