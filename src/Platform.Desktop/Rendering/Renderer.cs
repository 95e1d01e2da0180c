using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws a frame: shadows, solid things, sky, light and smoke, bloom, the finished view and the interface over it.</summary>
internal sealed class Renderer : IDisposable
{
    private readonly ResourceAges _ages = new();
    private readonly MeshStore _meshes;
    private readonly TextureStore _textures;
    private readonly Sky _sky = new();
    private readonly MeshPass _meshPass;
    private readonly EffectPass _effects = new();
    private readonly Bloom _bloom = new();
    private readonly PictureMaker _pictures;
    private readonly InterfacePass _interface;
    private readonly ShaderProgram _final = new("full.vert", "final.frag");
    private readonly ShaderProgram _plain = new("full.vert", "plain.frag");
    private RenderTarget? _scene;

    public Renderer()
    {
        _meshes = new MeshStore(_ages);
        _textures = new TextureStore(_ages);
        _meshPass = new MeshPass(_meshes, _textures, _sky, new ShadowMap());
        _pictures = new PictureMaker(_meshPass);
        _interface = new InterfacePass(_textures, _pictures);
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>Of the last camera that drew.</summary>
    public (int Triangles, int Draws) Load => (_meshPass.Triangles, _meshPass.Draws);

    public void Draw(PaintList? paint)
    {
        _ages.Advance();
        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        foreach (var camera in RenderList.Cameras)
            Draw(camera);
        RenderList.OneFrameMeshes.Clear();
        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        if (paint is not null)
            _interface.Draw(paint, Screen.Width, Screen.Height);
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        if (_ages.IsTimeToClean)
            Clean();
    }

    public void Dispose()
    {
        _meshes.Dispose();
        _textures.Dispose();
    }

    private void Draw(Camera camera)
    {
        var air = Atmosphere.Current;
        var view = camera.ViewArea;
        int width = (int)(Screen.Width * view.Width);
        int height = (int)(Screen.Height * view.Height);
        bool isWindow = camera.Target is null;
        if (isWindow && Fidelity.Current.ShadowSoftness > 0)
            _meshPass.DrawShadows(air);

        var target = camera.Target is { } texture ? _pictures.Get(texture) : SceneTarget(width, height);
        DrawScene(camera, air, target);
        if (!isWindow)
            return;
        if (Fidelity.Current.HasBloom)
            _bloom.Make(target, width, height);
        RenderTarget.UseWindow(Screen.Width, Screen.Height);
        Rlgl.Viewport((int)(Screen.Width * view.X), (int)(Screen.Height * view.Y), width, height);
        Finish(target, air);
    }

    private void DrawScene(Camera camera, Atmosphere air, RenderTarget target)
    {
        _sky.TextureFor(air);
        target.Use();
        var background = camera.Background ?? new Mathematics.Color(0, 0, 0, camera.Target is null ? 1 : 0);
        Rlgl.ClearColor((byte)(background.R * 255), (byte)(background.G * 255), (byte)(background.B * 255), (byte)(background.A * 255));
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableColorBlend();
        _meshPass.Draw(camera, air, Clock.Time);
        if (camera.Background is null && camera.Target is null)
            _sky.Draw(camera, air);
        _effects.Draw(camera);
        Rlgl.DisableDepthTest();
    }

    private void Finish(RenderTarget scene, Atmosphere air)
    {
        var fidelity = Fidelity.Current;
        Rlgl.DisableColorBlend();
        if (!fidelity.HasBloom && !fidelity.SmoothsEdges)
        {
            _plain.Use();
            _plain.SetTexture("source", scene.Texture, 0);
            FullPass.Draw();
            return;
        }
        _final.Use();
        _final.Set("pixel", new Vector2(1f / scene.Width, 1f / scene.Height));
        _final.Set("bloom", fidelity.HasBloom ? air.Bloom : 0);
        _final.Set("smoothsEdges", fidelity.SmoothsEdges);
        _final.Set("speedBlur", fidelity.HasSpeedBlur ? ViewEffects.SpeedBlur : 0);
        _final.Set("vignette", ViewEffects.Vignette);
        _final.Set("vanishingPoint", ViewEffects.VanishingPoint);
        _final.Set("sharpSpot", ViewEffects.SharpSpot);
        _final.SetTexture("source", scene.Texture, 0);
        _final.SetTexture("bloomNear", fidelity.HasBloom ? _bloom.Near : scene.Texture, 1);
        _final.SetTexture("bloomFar", fidelity.HasBloom ? _bloom.Far : scene.Texture, 2);
        FullPass.Draw();
    }

    private RenderTarget SceneTarget(int width, int height)
    {
        int wide = Math.Max(1, (int)(width * Fidelity.Current.Resolution));
        int high = Math.Max(1, (int)(height * Fidelity.Current.Resolution));
        if (_scene is null || _scene.Width != wide || _scene.Height != high)
        {
            _scene?.Dispose();
            _scene = new RenderTarget(wide, high, hasDepth: true);
        }
        return _scene;
    }

    private void Clean()
    {
        _meshes.DropUnused();
        _textures.DropUnused();
        _pictures.DropDisposed();
    }
}
