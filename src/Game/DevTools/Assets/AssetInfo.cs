using Quennarvolt.Game.Framework.Texts;

namespace Quennarvolt.Game.DevTools.Assets;

public enum AssetKind
{
    Texture,
    Shader,
    AudioClip,
    Mesh,
    Material,
}

/// <summary>What makes two assets count as the same.</summary>
/// <param name="Details">Stand before the name in a report.</param>
/// <param name="More">Stands behind it.</param>
public readonly record struct AssetIdentity(AssetKind Kind, string Name, string Details = "", string More = "");

/// <summary>All loaded assets that are alike.</summary>
/// <param name="Size">Of one, in bytes.</param>
/// <param name="Weight">Of one: the more all together have, the higher they stand in the list.</param>
public sealed record AssetInfo(AssetIdentity Identity, long Size, double Weight, int Count = 1)
{
    private const int NameLength = 50;

    public double WeightOfAll => Weight * Count;

    public string Describe(bool asDiff)
    {
        string name = Identity.Name.Length > 0 ? $"name: {Identity.Name}" : "[no name]";
        string count = AssetNumbers.Describe(Count, asDiff, text => $"{text} x".PadLeft(asDiff ? 6 : 5));
        return $"{count} {MemorySize.Describe(Size),9} {Identity.Details}{(Identity.More.Length > 0 ? $"{name.PadRight(NameLength)} {Identity.More}" : name)}";
    }
}
