/*
 * Goes through an interface's commands for model pictures that aren't finished and draws them
 * until the time for this call is used up. Each is drawn into a large target, lit or in ink, then
 * shrunk into a small one whose bytes go back to the picture. What is left waits for a later call,
 * and Screen.IsComplete tells whether anything is.
 */
using System.Diagnostics;
using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the still pictures of models that the interface shows, a few in each frame.</summary>
internal sealed class PictureMaker(FrameCount frames, MeshPass meshPass, InkPass inkPass, Sky sky)
{
    /// <summary>Models are drawn this much larger than shown, for smooth edges.</summary>
    private const int Oversize = 2;

    private static readonly TimeSpan MostTimeInFrame = TimeSpan.FromMilliseconds(8);
    private static readonly TimeSpan MostTimeInStillFrame = TimeSpan.FromMilliseconds(100);
    private static readonly string Version = typeof(PictureMaker).Module.ModuleVersionId.ToString();

    private readonly ShaderProgram _copy = new("full.vert", ["copy.frag"]);
    private readonly DrawList _models = new();

    public void MakeFor(PaintList list)
    {
        long start = Stopwatch.GetTimestamp();
        Screen.IsComplete = true;
        var mostTime = Screen.StandsStill ? MostTimeInStillFrame : MostTimeInFrame;
        foreach (var command in list.Commands)
        {
            if (command.Picture is not ModelPicture { IsFinished: false } picture)
                continue;
            // Prepare runs even when the time is up; only drawing is held back. A drawing begun
            // after 7 of the 8 milliseconds still runs to its end.
            if (picture.Prepare(Version) is { } shot && Stopwatch.GetElapsedTime(start) < mostTime)
                picture.Finish(Version, Draw(shot, picture.Width, picture.Height));
            Screen.IsComplete &= picture.IsFinished;
        }
    }

    private byte[] Draw(ModelShot shot, int width, int height)
    {
        using var large = new RenderTarget(width * Oversize, height * Oversize, hasDepth: true);
        Blending.Off();
        _models.Collect(shot);
        var view = View.Of(shot, width / (float)height);
        // The sky serves many pictures, unlike the models.
        if (shot.Ink is null)
            sky.TextureFor(shot.Light);
        frames.AreUsesSingle = true;
        if (shot.Ink is { } ink)
            inkPass.Draw(_models, view, ink, large, Oversize);
        else
            DrawLit(shot, view, large);
        frames.AreUsesSingle = false;
        // Needs the finished drawing: a picture 128 wide was drawn 256 wide, and its first smaller
        // version is 128 again.
        large.MakeMipmaps();

        using var small = new RenderTarget(width, height);
        // The constructor binds the target but leaves the viewport at the large size.
        small.Use();
        Rlgl.DisableDepthTest();
        _copy.Use();
        // For ink, 0.3 of a final pixel: 0.003 at a width of 100.
        _copy.Set("reach", shot.Ink is null ? Vector2.Zero : new Vector2(0.3f / width, 0.3f / height));
        _copy.SetTexture("source", large.Texture, 0);
        FullPass.Draw();
        return small.ReadPixels();
    }

    private void DrawLit(ModelShot shot, in View view, RenderTarget target)
    {
        // Clearing comes first and also turns on the depth test, by which the sky, drawn last,
        // fills only what no model covers.
        target.Clear();
        meshPass.Draw(_models, view);
        if (shot.HasSky)
            sky.Draw(shot, view);
    }
}
