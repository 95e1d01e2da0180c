using System.Collections;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Data.Blueprints;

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

    public string Name { get; } = name;

    /// <summary>Empty when the value is only read by the property's name.</summary>
    public string ObjectMemberName { get; } = objectMemberName;

    public ValueType Type { get; } = valueType;

    public bool IsArray { get; } = isArray;

    public IReadOnlyList<object?> Values => _values ??= Array.ConvertAll(storedValues, Load);

    /// <summary>None for a list.</summary>
    public object? Value => IsArray ? null : Values[0];

    /// <summary>Whether a member of that type can take the value.</summary>
    public bool DoesMatchSystemType(Type systemType) =>
        (IsArray ? MemberAccess.GetArrayOrListElementType(systemType) : systemType)
        == Type switch
        {
            ValueType.Int => typeof(int),
            ValueType.Float => typeof(float),
            ValueType.Bool => typeof(bool),
            ValueType.Prefab => typeof(SceneObject),
            ValueType.Texture => typeof(Texture),
            ValueType.AudioClip => typeof(AudioClip),
            _ => typeof(string),
        };

    internal object? ValueForMember() => IsArray ? (IList)Values : Value;

    private object? Load(object stored) =>
        Type switch
        {
            ValueType.Prefab => AssetLibrary.Find<SceneObject>((string)stored),
            ValueType.Texture => AssetLibrary.Find<Texture>((string)stored),
            ValueType.AudioClip => AssetLibrary.Find<AudioClip>((string)stored),
            _ => stored,
        };
}
