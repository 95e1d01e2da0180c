namespace Quennarvolt.Game.DevTools.Assets;

public enum AssetKind
{
    Texture,
    Mesh,
    Sound,
    Material,

    /// <summary>Components, by their class.</summary>
    Object,
}

/// <summary>All assets of a name.</summary>
/// <param name="Size">In bytes, of all together.</param>
public readonly record struct AssetInfo(AssetKind Kind, string Name, int Count, long Size);
