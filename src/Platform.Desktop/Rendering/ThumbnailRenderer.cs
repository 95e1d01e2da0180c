using System.Diagnostics;
using System.Numerics;
using Quennarvolt.Platform.Memory;
using Quennarvolt.Platform.Rendering;
using Texture = Quennarvolt.Platform.Rendering.Texture;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws the still pictures of models that the interface shows, also on models of its own, a few in each frame.</summary>
internal sealed class ThumbnailRenderer(UseClock clock, MeshPass meshPass, InkPictures inkPictures, ShrinkPass shrinkPass, Sky sky)
{
    private static readonly TimeSpan MostTimeInFrame = TimeSpan.FromMilliseconds(8);
    private static readonly TimeSpan MostTimeInStillFrame = TimeSpan.FromMilliseconds(100);
    private static readonly TimeSpan TimeBeforeTidying = TimeSpan.FromSeconds(0.3);

    /// <summary>Pause before the next picture that nobody sees yet, as a multiple of the time that the last one took.</summary>
    private const int PauseAfterWork = 12;

    /// <summary>How many pictures that nobody sees yet get their models at once, which take memory until each is drawn.</summary>
    private const int PreparedAtOnce = 2;
    private const int PreparedAtOnceInStillFrame = 6;

    /// <summary>Identifies this renderer: another one makes other pictures.</summary>
    private static readonly string Renderer = typeof(ThumbnailRenderer).Module.ModuleVersionId.ToString();

    private readonly DrawList _models = new();

    /// <summary>The targets for one frame's pictures, many of which have the same size: the picture's own, and one that is larger.</summary>
    private RenderTarget? _picture;
    private RenderTarget? _large;

    private long _nextWorkAhead;

    /// <summary>When the last picture was drawn; null once its models were tidied away.</summary>
    private long? _lastDrawn;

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
        if (pictures.Count == 0)
            TidyAfterWork(start);
        int atOnce = Screen.StandsStill ? PreparedAtOnceInStillFrame : PreparedAtOnce;
        for (int i = 0; i < pictures.Count && i < atOnce && (Screen.StandsStill || start >= _nextWorkAhead); i++)
        {
            if (pictures[i].PrepareAhead(Renderer) is not { } shot || Stopwatch.GetElapsedTime(start) >= mostTime)
                continue;
            long begin = Stopwatch.GetTimestamp();
            pictures[i].Finish(Renderer, Draw(shot, pictures[i].Width, pictures[i].Height));
            _nextWorkAhead = begin + (Stopwatch.GetTimestamp() - begin) * PauseAfterWork;
        }
        return pictures.Count > 0;
    }

    /// <summary>Lets go of the models of pictures, a while after the last one: by then the renderer has dropped them too.</summary>
    private void TidyAfterWork(long now)
    {
        if (_lastDrawn is not { } last || Stopwatch.GetElapsedTime(last, now) < TimeBeforeTidying)
            return;
        _lastDrawn = null;
        WorkingMemory.TidyBeside();
    }

    private byte[] Draw(ModelShot shot, int width, int height)
    {
        var picture = Fitting(ref _picture, width, height);
        var view = View.Of(shot, width / (float)height);
        Blending.Off();
        _models.Collect(shot);
        clock.AreUsesSingle = true;
        if (shot.Ink is { } ink)
            inkPictures.Draw(_models, view, ink, picture);
        else
            DrawLit(shot, view, picture);
        clock.AreUsesSingle = false;
        _models.Clear();
        _lastDrawn = Stopwatch.GetTimestamp();
        return picture.ReadPixels();
    }

    private void DrawLit(ModelShot shot, in View view, RenderTarget picture)
    {
        // Drawn larger, edges get smooth. A slow machine doesn't do that, but softens the picture.
        int oversize = Fidelity.IsSimple ? 1 : 2;
        var large = Fitting(ref _large, picture.Width * oversize, picture.Height * oversize, hasDepth: true);
        // A new sky is baked into a target of its own, so this comes before the picture's target is used.
        sky.TextureFor(shot.Light);
        large.Clear();
        meshPass.Draw(_models, view);
        if (shot.HasSky)
            sky.Draw(shot, view, picture.Width / (float)picture.Height);

        picture.Use();
        // The middle of a small pixel lies between four large ones, so a single look-up finds their mean.
        shrinkPass.Draw(large, oversize > 1 ? Vector2.Zero : new Vector2(0.4f / picture.Width, 0.4f / picture.Height));
    }

    private static RenderTarget Fitting(ref RenderTarget? target, int width, int height, bool hasDepth = false)
    {
        if (target is not null && (target.Width, target.Height) == (width, height))
            return target;
        target?.Dispose();
        return target = new RenderTarget(width, height, hasDepth);
    }

    private void DropTargets()
    {
        if (_picture is null)
            return;
        _picture.Dispose();
        _large?.Dispose();
        _picture = _large = null;
    }
}
