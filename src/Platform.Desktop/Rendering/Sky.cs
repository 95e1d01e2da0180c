using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Clouds, aurora and stars, computed once for all atmospheres that share them; frames and reflections only look them up.</summary>
internal sealed class Sky
{
    private const int Size = 1024;
    private const int IndoorSize = 512;

    /// <summary>How far clouds drift. They swing to and fro around the place, so that the sun never lights them from behind.</summary>
    private const float WidestDrift = 0.6f;
    private const float DriftPace = 0.004f;

    /// <summary>How long the sky of a still picture is kept: pictures come in groups that share one.</summary>
    private const double SecondsAfterPicture = 5;

    /// <summary>One sky may wait for the way back to it, and one for the next pictures.</summary>
    private static readonly SpareRoom<SkyLook> SpareRoom = new(6_000_000, static look => SizeOf(look) * SizeOf(look) * 4);

    private readonly ShaderProgram _still = new("sky.vert", ["air.glsl", "sky.frag"]);
    private readonly ShaderProgram _drifting = new("sky.vert", ["air.glsl", "clear-sky.glsl", "sky.frag"], ["DRIFTS"]);
    private readonly GraphicsCache<SkyLook, uint> _baked;

    public Sky(UseClock clock) =>
        _baked = new GraphicsCache<SkyLook, uint>(
            clock,
            Bake,
            (_, texture) => Gl.DeleteTexture(texture),
            SpareRoom,
            secondsAfterSingleUse: SecondsAfterPicture
        );

    /// <summary>The baked sky. It draws into a target of its own when the atmosphere is new.</summary>
    public uint TextureFor(Atmosphere air) => _baked.Get(SkyLook.Of(air));

    public void Draw(Camera camera, in View view) => Draw(view, camera.FieldOfView, camera.Aspect, camera.Transform.Rotation);

    /// <param name="aspect">Width by height of the picture.</param>
    public void Draw(ModelShot shot, in View view, float aspect) =>
        Draw(view, shot.FieldOfView, aspect, Rotations.Look(shot.Target - shot.Eye, Vector3.UnitY));

    private void Draw(in View view, float fieldOfView, float aspect, Quaternion rotation)
    {
        var air = view.Air;
        uint texture = TextureFor(air);
        bool drifts = !view.IsPicture && !Fidelity.IsSimple;
        var show = drifts ? _drifting : _still;
        show.Use();
        view.SetAir(show);
        if (drifts)
        {
            var (sine, cosine) = MathF.SinCos(WidestDrift * MathF.Sin((float)Clock.Time * DriftPace));
            show.Set("drift", new Vector2(sine, cosine));
            show.Set("skyTop", air.SkyTop);
            show.Set("skyMiddle", air.SkyMiddle);
            show.Set("storm", air.Storm);
        }
        show.Set("isPicture", view.IsPicture);
        show.Set("sunDisc", air.SunDisc);
        show.Set("sunSize", air.SunSize);
        float slope = Camera.SlopeOf(fieldOfView);
        show.Set("slope", new Vector2(slope * aspect, slope));
        show.Set("viewToWorld", Matrix4x4.CreateFromQuaternion(rotation));
        show.SetTexture("skyTexture", texture, 1);
        FullScreenPass.Draw();
    }

    private static int SizeOf(SkyLook look) => look.IsIndoors ? IndoorSize : Size;

    private static uint Bake(SkyLook look)
    {
        int size = SizeOf(look);
        var target = new RenderTarget(size, size);
        target.Use();
        Blending.Off();
        Gl.Disable(EnableCap.DepthTest);
        using var bake = new ShaderProgram("full.vert", ["air.glsl", "clear-sky.glsl", "sky-bake.frag"]);
        bake.Use();
        bake.Set("toSun", look.ToSun);
        bake.Set("hazeColor", look.Haze);
        bake.Set("hazeAtSun", look.HazeAtSun);
        bake.Set("skyTop", look.SkyTop);
        bake.Set("skyMiddle", look.SkyMiddle);
        bake.Set("storm", look.Storm);
        bake.Set("cloudLight", look.CloudLight);
        bake.Set("cloudDark", look.CloudDark);
        bake.Set("clouds", look.Clouds);
        bake.Set("aurora", look.Aurora);
        bake.Set("stars", look.Stars);
        FullScreenPass.Draw();
        target.MakeMipmaps();
        return target.Finish();
    }
}
