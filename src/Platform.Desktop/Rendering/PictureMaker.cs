using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Keeps the pictures that are themselves drawn: still pictures of models, and what cameras draw beside the window.</summary>
internal sealed class PictureMaker(MeshPass meshPass, Sky sky)
{
    /// <summary>Models are drawn this much larger than shown, for smooth edges.</summary>
    private const int Oversize = 4;
    private const int LargestTarget = 2048;

    private readonly ShaderProgram _copy = new("full.vert", ["copy.frag"]);
    private readonly DrawList _models = new();
    private readonly Dictionary<ModelPicture, RenderTarget> _pictures = [];
    private readonly Dictionary<RenderTexture, RenderTarget> _targets = [];

    public uint Get(ModelPicture picture)
    {
        if (!_pictures.TryGetValue(picture, out var target))
            _pictures[picture] = target = Make(picture);
        return target.Texture;
    }

    public RenderTarget Get(RenderTexture texture)
    {
        if (!_targets.TryGetValue(texture, out var target))
            _targets[texture] = target = new RenderTarget(texture.Width, texture.Height, hasDepth: true);
        return target;
    }

    /// <summary>Gives back the targets whose owners don't need them any more.</summary>
    public void DropDisposed()
    {
        foreach (var (texture, target) in _targets)
            if (texture.IsDisposed)
            {
                target.Dispose();
                _targets.Remove(texture);
            }
    }

    private RenderTarget Make(ModelPicture picture)
    {
        var shot = picture.Shot;
        int largeSize = Math.Min(picture.Width * Oversize, LargestTarget);
        sky.TextureFor(shot.Light);
        using var large = new RenderTarget(largeSize, largeSize, hasDepth: true);
        large.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Blending.Off();
        _models.Collect(shot);
        meshPass.Draw(_models, View.Of(shot));
        large.MakeMipmaps();

        var small = new RenderTarget(picture.Width, picture.Height);
        small.Use();
        Rlgl.DisableDepthTest();
        _copy.Use();
        _copy.SetTexture("source", large.Texture, 0);
        FullPass.Draw();
        small.MakeMipmaps();
        return small;
    }
}
