using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Clouds, aurora and stars, computed once for each atmosphere; frames and reflections only look them up.</summary>
internal sealed class Sky
{
    private const int Size = 1024;

    private readonly ShaderProgram _bake = new("full.vert", ["air.glsl", "sky-bake.frag"]);
    private readonly ShaderProgram _show = new("sky.vert", ["air.glsl", "sky.frag"]);
    private readonly GraphicsCache<Atmosphere, RenderTarget> _baked;

    public Sky(FrameCount frames) => _baked = new GraphicsCache<Atmosphere, RenderTarget>(frames, Bake, sky => sky.Dispose());

    /// <summary>The baked sky. It draws into a target of its own when the atmosphere is new.</summary>
    public uint TextureFor(Atmosphere air) => _baked.Get(air).Texture;

    public void Draw(Camera camera, in View view) => Draw(view, camera.FieldOfView, camera.Aspect, camera.Transform.Rotation);

    public void Draw(ModelShot shot, in View view) =>
        Draw(view, shot.FieldOfView, 1, Rotations.Look(shot.Target - shot.Eye, Vector3.UnitY));

    private void Draw(in View view, float fieldOfView, float aspect, Quaternion rotation)
    {
        var air = view.Air;
        uint texture = TextureFor(air);
        _show.Use();
        view.SetAir(_show);
        _show.Set("isPicture", view.IsPicture);
        _show.Set("sunDisc", air.SunDisc);
        _show.Set("sunSize", air.SunSize);
        float slope = MathF.Tan(fieldOfView * MathF.PI / 360);
        _show.Set("slope", new Vector2(slope * aspect, slope));
        _show.Set("viewToWorld", Matrix4x4.CreateFromQuaternion(rotation));
        _show.SetTexture("skyTexture", texture, 1);
        FullPass.Draw();
    }

    private RenderTarget Bake(Atmosphere air)
    {
        var target = new RenderTarget(Size, Size);
        target.Use();
        Blending.Off();
        Rlgl.DisableDepthTest();
        _bake.Use();
        _bake.Set("toSun", air.ToSun);
        _bake.Set("hazeColor", air.Haze);
        _bake.Set("hazeAtSun", air.HazeAtSun);
        _bake.Set("skyTop", air.SkyTop);
        _bake.Set("skyMiddle", air.SkyMiddle);
        _bake.Set("cloudLight", air.CloudLight);
        _bake.Set("cloudDark", air.CloudDark);
        _bake.Set("clouds", air.Clouds);
        _bake.Set("aurora", air.Aurora);
        _bake.Set("storm", air.Storm);
        _bake.Set("stars", air.Stars);
        FullPass.Draw();
        target.MakeMipmaps();
        return target;
    }
}
