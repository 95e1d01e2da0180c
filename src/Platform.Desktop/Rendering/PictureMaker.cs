using System.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the still pictures of models that the interface shows, a few in each frame.</summary>
internal sealed class PictureMaker(MeshPass meshPass, Sky sky)
{
    /// <summary>Models are drawn this much larger than shown, for smooth edges.</summary>
    private const int Oversize = 2;

    private static readonly TimeSpan MostTimeInFrame = TimeSpan.FromMilliseconds(8);
    private static readonly string Version = typeof(PictureMaker).Module.ModuleVersionId.ToString();

    private readonly ShaderProgram _copy = new("full.vert", ["copy.frag"]);
    private readonly DrawList _models = new();

    public void MakeFor(PaintList list)
    {
        long start = Stopwatch.GetTimestamp();
        Screen.IsComplete = true;
        foreach (var command in list.Commands)
        {
            if (command.Picture is not ModelPicture { Pixels: null } picture)
                continue;
            if (picture.Prepare(Version) is { } shot && Stopwatch.GetElapsedTime(start) < MostTimeInFrame)
                picture.Finish(Version, Draw(shot, picture.Width));
            Screen.IsComplete &= picture.Pixels is not null;
        }
    }

    private byte[] Draw(ModelShot shot, int size)
    {
        sky.TextureFor(shot.Light);
        using var large = new RenderTarget(size * Oversize, size * Oversize, hasDepth: true);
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
