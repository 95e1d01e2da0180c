using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws a frame: shadows, solid things, sky, light and smoke, bloom, the finished view and the interface over it.</summary>
internal sealed class Renderer
{
    private readonly UseClock _clock = new();
    private readonly MeshStore _meshes;
    private readonly TextureStore _textures;
    private readonly Sky _sky;
    private readonly ShadowMap _shadows;
    private readonly DrawList _drawList = new();
    private readonly MeshPass _meshPass;
    private readonly AdditivePass _additivePass;
    private readonly EffectPass _effects = new();
    private readonly FinalPass _final = new();
    private readonly InkPass _inkPass;
    private readonly ThumbnailRenderer _thumbnails;
    private readonly CameraPictures _cameraPictures;
    private readonly InterfacePass _interface;
    private readonly InterfaceCache _interfaceCache;
    private RenderTarget? _scene;

    /// <summary>The frame's interface, until what changed in it is drawn.</summary>
    private PaintList? _newInterface;

    /// <summary>Whether the window still shows the last frame in places that nothing else will fill.</summary>
    private bool _hasToClear;

    public Renderer()
    {
        var portions = new Portions(_clock);
        _meshes = new MeshStore(_clock);
        _cameraPictures = new CameraPictures(_clock);
        _textures = new TextureStore(_clock, _cameraPictures);
        _sky = new Sky(_clock);
        _shadows = new ShadowMap(_meshes);
        _meshPass = new MeshPass(_meshes, _textures, _sky, _shadows, portions);
        _additivePass = new AdditivePass(_meshes, _textures);
        _inkPass = new InkPass(_meshes, _textures, portions);
        var shrinkPass = new ShrinkPass();
        _thumbnails = new ThumbnailRenderer(_clock, _meshPass, new InkPictures(_inkPass, shrinkPass), shrinkPass, _sky);
        _interface = new InterfacePass(_textures, portions);
        _interfaceCache = new InterfaceCache(_interface);
        _clock.CleaningTime += ShaderProgram.ReleaseCompiler;
    }

    /// <param name="marks">Developers' marks that lie in the 3D view.</param>
    /// <param name="page">Developers' pages that lie over the interface.</param>
    public void Draw(PaintList? marks, PaintList? userInterface, PaintList? page)
    {
        _clock.Advance();
        Prepare();
        DrawCameras(ofWindow: false);
        if (userInterface is not null)
            _thumbnails.MakeFor(userInterface);
        _newInterface = userInterface;
        _hasToClear = !IsWindowFilled();
        DrawCameras(ofWindow: true);
        UseWindow();
        if (marks is not null)
            _interface.Draw(marks);
        if (userInterface is not null)
            _interfaceCache.Show();
        if (page is not null)
            _interface.Draw(page);
    }

    /// <summary>Makes what was announced. While there is nothing to draw yet, that takes time from nobody.</summary>
    public void Prepare()
    {
        foreach (var texture in RenderList.ExpectedTextures)
            _textures.Get(texture);
        foreach (var air in RenderList.ExpectedAir)
            _sky.TextureFor(air);
        RenderList.ExpectedTextures.Clear();
        RenderList.ExpectedAir.Clear();
    }

    /// <summary>Makes all pictures that the interface still lacks, without drawing the window meanwhile.</summary>
    public void FinishPictures(PaintList userInterface)
    {
        _clock.Advance();
        for (_thumbnails.MakeFor(userInterface); !Screen.IsComplete; _thumbnails.MakeFor(userInterface))
        {
            Thread.Sleep(1);
            _clock.Advance();
        }
    }

    private void DrawCameras(bool ofWindow)
    {
        for (int i = 0; i < RenderList.Cameras.Count; i++)
            if (RenderList.Cameras[i] is var camera && camera.Target is null == ofWindow)
                Draw(camera);
    }

    private void Draw(Camera camera)
    {
        var view = View.Of(camera);
        if (camera is { Target: { } paper, Ink: { } ink })
            DrawInk(camera, view, ink, _cameraPictures.Get(paper));
        else if (camera.Target is { } picture)
            DrawScene(camera, view, _cameraPictures.Get(picture), coveredBelow: 0);
        else
            DrawIntoWindow(camera, view);
    }

    private void DrawInk(Camera camera, in View view, InkStyle ink, RenderTarget paper)
    {
        Blending.Off();
        _drawList.Collect(camera, coveredBelow: 0);
        _inkPass.Draw(_drawList, view, ink, paper);
    }

    private void DrawIntoWindow(Camera camera, in View view)
    {
        if (Fidelity.Current.ShadowSoftness > 0)
            _shadows.Draw(camera, view);
        var area = camera.WindowArea;
        int width = (int)(Screen.Width * area.Width);
        int height = (int)(Screen.Height * area.Height);
        var scene = SceneTarget(width, height);
        // The interface covers the lower part of the window, which only means the same part of a camera's view if that fills the window.
        // The first picture is drawn whole, also behind a loading screen: it takes long, because the driver gets to know the place.
        float covered = camera.HasBeenDrawn && area.Width == 1 && area.Height == 1 ? Screen.CoveredBelow : 0;
        camera.HasBeenDrawn = true;
        DrawScene(camera, view, scene, covered);
        _final.Prepare(scene, width, height);
        UseWindow();
        _final.Draw(scene, view.Air, (int)(Screen.Width * area.X), (int)(Screen.Height * area.Y), width, height, covered);
    }

    /// <summary>
    /// Whether a camera draws each pixel of the window that the interface doesn't hide. Clearing them first takes time where there is no
    /// graphics card.
    /// </summary>
    private static bool IsWindowFilled() => RenderList.MainCamera is { } camera && camera.WindowArea == new Rect(0, 0, 1, 1);

    /// <summary>
    /// Begins to draw into the window. Everything that goes elsewhere is drawn before: without a graphics card, each way back to the window
    /// costs as much as a picture that fills it.
    /// </summary>
    private void UseWindow()
    {
        if (_newInterface is not null)
            _interfaceCache.Update(_newInterface);
        _newInterface = null;
        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        if (!_hasToClear)
            return;
        _hasToClear = false;
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void DrawScene(Camera camera, in View view, RenderTarget target, float coveredBelow)
    {
        // A new sky is baked into a target of its own, so this comes before anything is drawn.
        _sky.TextureFor(view.Air);
        var background = camera.Background ?? Color.Black;
        target.Clear(background.WithAlpha(view.IsPicture ? background.A : 0));
        Blending.Off();
        RenderTarget.LeaveOut(coveredBelow, target.Width, target.Height);
        using (Profiler.Measure("Scene", firstStep: "Models"))
        {
            _drawList.Collect(camera, coveredBelow);
            _meshPass.Draw(_drawList, view);
            Profiler.Split("Sky");
            if (camera.Background is null)
                _sky.Draw(camera, view);
            Profiler.Split("Beams and shields");
            _additivePass.Draw(_drawList, view);
            Profiler.Split("Effects");
            _effects.Draw(camera, view);
        }
        Gl.Disable(EnableCap.DepthTest);
        Gl.Disable(EnableCap.ScissorTest);
        // The scene is drawn while this thread looks for changes of the interface.
        Gl.Flush();
    }

    private RenderTarget SceneTarget(int width, int height)
    {
        var (wide, high) = Fidelity.Current.SizeOfView(width, height);
        if (_scene is null || _scene.Width != wide || _scene.Height != high)
        {
            _scene?.Dispose();
            _scene = new RenderTarget(wide, high, hasDepth: true);
        }
        return _scene;
    }
}
