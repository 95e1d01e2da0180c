using Quennarvolt.Platform.Assets;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A texture as a setting: itself, or the name of the asset that is looked up when it is asked for.</summary>
public sealed record ResourceLoadedTexture
{
    public Texture? PreLoadedTexture { get; init; }

    public string ResourcePath { get; init; } = "";

    public Texture? Texture => PreLoadedTexture ?? (ResourcePath.Length > 0 ? AssetLibrary.Find<Texture>(ResourcePath) : null);

    /// <summary>Names a texture, whether or not there is an asset of that name.</summary>
    public bool IsValid => PreLoadedTexture is not null || ResourcePath.Length > 0;

    public override string ToString() => PreLoadedTexture?.Name ?? ResourcePath;
}
