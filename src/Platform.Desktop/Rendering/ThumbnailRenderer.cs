using System.Diagnostics;
using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;
using Texture = Quennarvolt.Platform.Rendering.Texture;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the still pictures of models that the interface shows, also on models of its own, a few in each frame.</summary>
internal sealed class ThumbnailRenderer(FrameCount frames, MeshPass meshPass, InkPass inkPass, Sky sky)
{
    private static readonly TimeSpan MostTimeInFrame = TimeSpan.FromMilliseconds(8);
    private static readonly TimeSpan MostTimeInStillFrame = TimeSpan.FromMilliseconds(100);

    /// <summary>Pause before the next picture that nobody sees yet, as a multiple of the time that the last one took.</summary>
    private const int PauseAfterWork = 12;

    private const int PreparedAtOnce = 6;

    /// <summary>Identifies this renderer: another one makes other pictures.</summary>
    private static readonly string Renderer = typeof(ThumbnailRenderer).Module.ModuleVersionId.ToString();

    private readonly ShaderProgram _copy = new("full.vert", ["copy.frag"]);
    private readonly DrawList _models = new();

    /// <summary>The targets for one frame's pictures, many of which have the same size: one to draw into, and one as large as the picture.</summary>
    private RenderTarget? _large;
    private RenderTarget? _small;

    private long _nextWorkAhead;

    public void MakeFor(PaintList list)
    {
        long start = Stopwatch.GetTimestamp();
        Screen.IsComplete = true;
        var mostTime = Screen.StandsStill ? MostTimeInStillFrame : MostTimeInFrame;
        foreach (var command in list.Commands)
            Make(command.Picture);
        foreach (var mesh in RenderList.OneFrameMeshes)
            Make(mesh.Material.Texture);
        // While nothing moves, there is also time to wait for what will be shown soon.
        if (Screen.IsComplete && WorkAhead(start, mostTime) && Screen.StandsStill)
            Screen.IsComplete = false;
        DropTargets();

        void Make(Texture? shown)
        {
            if (shown is not ModelPicture { IsFinished: false } picture)
                return;
            if (picture.Prepare(Renderer) is { } shot && Stopwatch.GetElapsedTime(start) < mostTime)
                picture.Finish(Renderer, Draw(shot, picture.Width, picture.Height));
            Screen.IsComplete &= picture.IsFinished;
        }
    }

    /// <summary>Draws pictures that nobody shows yet. False when nothing is left to do.</summary>
    private bool WorkAhead(long start, TimeSpan mostTime)
    {
        var pictures = ModelPicture.WantedAhead;
        for (int i = 0; i < pictures.Count && i < PreparedAtOnce && (Screen.StandsStill || start >= _nextWorkAhead); i++)
        {
            if (pictures[i].PrepareAhead(Renderer) is not { } shot || Stopwatch.GetElapsedTime(start) >= mostTime)
                continue;
            long begin = Stopwatch.GetTimestamp();
            pictures[i].Finish(Renderer, Draw(shot, pictures[i].Width, pictures[i].Height));
            _nextWorkAhead = begin + (Stopwatch.GetTimestamp() - begin) * PauseAfterWork;
        }
        return pictures.Count > 0;
    }

    /// <summary>
    /// How much larger than shown models are drawn, for smooth edges. A slow machine only does that where the edges are ink.
    /// </summary>
    private static int OversizeOf(ModelShot shot) => shot.Ink is null && Fidelity.IsSimple ? 1 : 2;

    private byte[] Draw(ModelShot shot, int width, int height)
    {
        int oversize = OversizeOf(shot);
        bool isLit = shot.Ink is null;
        var (large, small) = TargetsFor(width, height, oversize, isLit);
        Blending.Off();
        _models.Collect(shot);
        float aspect = width / (float)height;
        var view = View.Of(shot, aspect);
        frames.AreUsesSingle = true;
        if (shot.Ink is { } ink)
            inkPass.Draw(_models, view, ink, large, oversize);
        else
            DrawLit(shot, view, aspect, large);
        frames.AreUsesSingle = false;
        _models.Clear();

        // The middle of a small pixel lies between four large ones, so a single look-up finds their mean. Pictures in ink, and those that
        // weren't drawn larger, are softened.
        small.Use();
        Gl.Disable(EnableCap.DepthTest);
        _copy.Use();
        _copy.Set("reach", isLit && oversize > 1 ? Vector2.Zero : new Vector2(0.4f / width, 0.4f / height));
        _copy.SetTexture("source", large.Texture, 0);
        FullScreenPass.Draw();
        return small.ReadPixels();
    }

    private (RenderTarget Large, RenderTarget Small) TargetsFor(int width, int height, int oversize, bool isLit)
    {
        if (
            _large is null
            || _small is null
            || (_small.Width, _small.Height, _large.Width, _large.HasDepth) != (width, height, width * oversize, isLit)
        )
        {
            DropTargets();
            _large = new RenderTarget(width * oversize, height * oversize, hasDepth: isLit);
            _small = new RenderTarget(width, height);
        }
        return (_large, _small);
    }

    private void DropTargets()
    {
        if (_large is null)
            return;
        _large.Dispose();
        _small!.Dispose();
        _large = _small = null;
        // While many are made one after the other, their room would add up.
        if (Screen.StandsStill)
            WorkingMemory.ReturnFreed();
    }

    private void DrawLit(ModelShot shot, in View view, float aspect, RenderTarget target)
    {
        // A new sky is baked into a target of its own, so this comes before the picture's target is used.
        sky.TextureFor(shot.Light);
        target.Clear();
        meshPass.Draw(_models, view);
        if (shot.HasSky)
            sky.Draw(shot, view, aspect);
    }
}
