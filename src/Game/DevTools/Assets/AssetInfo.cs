namespace Quennarvolt.Game.DevTools.Assets;

public enum AssetKind
{
    Texture,
    Shader,
    AudioClip,
    Mesh,
    Material,
}

/// <summary>What makes two assets count as the same in a report.</summary>
/// <param name="Details">Written before the name.</param>
/// <param name="More">Written after the name.</param>
public readonly record struct AssetIdentity(AssetKind Kind, string Name, string Details = "", string More = "");

/// <summary>All loaded assets with the same identity.</summary>
/// <param name="Size">Size of one asset, in bytes.</param>
/// <param name="Weight">Weight of one asset. The higher the weight of all together, the higher they stand in the list.</param>
public sealed record AssetInfo(AssetIdentity Identity, long Size, double Weight, int Count = 1)
{
    private const int NameLength = 50;

    public double WeightOfAll => Weight * Count;

    public string Describe(bool asDiff)
    {
        string name = Identity.Name.Length > 0 ? $"name: {Identity.Name}" : "[no name]";
        string count = AssetNumbers.Describe(Count, asDiff, text => $"{text} x".PadLeft(asDiff ? 6 : 5));
        return $"{count} {AssetNumbers.DescribeMemory(Size), 9} {Identity.Details}{(Identity.More.Length > 0 ? $"{name.PadRight(NameLength)} {Identity.More}" : name)}";
    }
}
