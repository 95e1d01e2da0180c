using System.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the still pictures of models that the interface shows, a few in each frame.</summary>
internal sealed class PictureMaker(MeshPass meshPass, Sky sky)
{
    /// <summary>Models are drawn this much larger than shown, for smooth edges.</summary>
    private const int Oversize = 4;
    private const int LandscapeOversize = 2;
    private const int LargestTarget = 2048;

    private static readonly TimeSpan MostTimeInFrame = TimeSpan.FromMilliseconds(8);
    private static readonly string Version = typeof(PictureMaker).Module.ModuleVersionId.ToString();

    private readonly ShaderProgram _copy = new("full.vert", ["copy.frag"]);
    private readonly DrawList _models = new();

    /// <summary>Some pictures that should show are not finished.</summary>
    public bool IsBusy { get; private set; }

    public void MakeFor(PaintList list)
    {
        long start = Stopwatch.GetTimestamp();
        IsBusy = false;
        foreach (var command in list.Commands)
        {
            if (command.Picture is not ModelPicture { Pixels: null } picture)
                continue;
            if (picture.Prepare(Version) is { } shot && Stopwatch.GetElapsedTime(start) < MostTimeInFrame)
                picture.Finish(Version, Draw(shot, picture.Width));
            IsBusy |= picture.Pixels is null;
        }
    }

    private byte[] Draw(ModelShot shot, int size)
    {
        sky.TextureFor(shot.Light);
        int largeSize = Math.Min(size * (shot.HasSky ? LandscapeOversize : Oversize), LargestTarget);
        using var large = new RenderTarget(largeSize, largeSize, hasDepth: true);
        large.Use();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Blending.Off();
        _models.Collect(shot);
        var view = View.Of(shot);
        meshPass.Draw(_models, view);
        if (shot.HasSky)
            sky.Draw(shot, view);
        large.MakeMipmaps();

        using var small = new RenderTarget(size, size);
        small.Use();
        Rlgl.DisableDepthTest();
        _copy.Use();
        _copy.SetTexture("source", large.Texture, 0);
        FullPass.Draw();
        return small.ReadPixels();
    }
}
