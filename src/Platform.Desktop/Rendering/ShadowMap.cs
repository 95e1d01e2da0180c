using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>The scene's depth as the sun sees it, around the place where shadows are wanted.</summary>
internal sealed class ShadowMap
{
    private const int Size = 2048;
    private const float SunDistance = 900;

    private readonly ShaderProgram _program = new("depth.vert", "depth.frag");
    private RenderTarget? _target;

    public Matrix4x4 ViewProjection { get; private set; } = Matrix4x4.Identity;

    public uint Texture => _target?.Texture ?? 0;

    public ShaderProgram Program => _program;

    /// <summary>Until the next target is used, everything is drawn as the sun sees it.</summary>
    public void Begin(Atmosphere air)
    {
        _target ??= new RenderTarget(Size, Size, isDepthOnly: true);
        _target.Use();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();

        var centre = ViewEffects.ShadowCentre;
        float size = ViewEffects.ShadowSize;
        var view = Matrix4x4.CreateLookAtLeftHanded(centre + air.ToSun * SunDistance, centre, Vector3.UnitY);
        ViewProjection = view * Matrix4x4.CreateOrthographicLeftHanded(size, size, 1, SunDistance * 2) * ToGlDepth;
        _program.Use();
        _program.Set("viewProjection", ViewProjection);
    }

    /// <summary>System.Numerics projects depth to 0..1, the graphics library clips at -1..1.</summary>
    public static Matrix4x4 ToGlDepth { get; } = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
}
