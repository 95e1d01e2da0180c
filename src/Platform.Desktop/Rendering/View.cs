using System.Numerics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>From where, in which light and for what something is drawn.</summary>
/// <param name="IsPicture">The picture stands alone on its background: no haze, no shadows, and alpha means cover instead of glow.</param>
internal readonly record struct View(Matrix4x4 ViewProjection, Vector3 Eye, Atmosphere Air, Vector3 ToSun, Vector3 SunLight, bool IsPicture)
{
    public float HazeDensity { get; init; } = IsPicture ? 0 : Air.HazeDensity;

    /// <summary>Corrects the depth: System.Numerics projects to 0..1, the graphics library clips at -1..1.</summary>
    public static Matrix4x4 ToGlDepth { get; } = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    public static View Of(Camera camera)
    {
        var air = camera.Atmosphere ?? Atmosphere.Current;
        var view = new View(
            camera.View * camera.Projection * ToGlDepth,
            camera.Transform.Position,
            air,
            air.ToSun,
            air.SunLight,
            IsPicture: camera.Target is not null
        );
        foreach (var light in RenderList.Lights)
            if ((camera.LayerMask & ~light.LayerMask) == 0)
            {
                var color = new Vector3(light.Color.R, light.Color.G, light.Color.B);
                return view with { ToSun = -light.Transform.Forward, SunLight = color * light.Intensity * BrightestSun };
            }
        return view;
    }

    /// <param name="aspect">Width by height.</param>
    public static View Of(ModelShot shot, float aspect)
    {
        var view = Matrix4x4.CreateLookAtLeftHanded(shot.Eye, shot.Target, Vector3.UnitY);
        var (near, far) = shot.HasSky ? (1, 4000) : (0.2f, 400f);
        var projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(shot.FieldOfView), aspect, near, far);
        return new View(view * projection * ToGlDepth, shot.Eye, shot.Light, shot.Light.ToSun, shot.Light.SunLight, IsPicture: true)
        {
            HazeDensity = shot.HasSky ? shot.Light.HazeDensity : 0,
        };
    }

    /// <summary>The view of some rows of the picture, counted from its bottom.</summary>
    public View OfRows(int first, int end, int height)
    {
        float scale = height / (float)(end - first);
        float middle = (first + end) / (float)height - 1;
        return this with
        {
            ViewProjection = ViewProjection * new Matrix4x4(1, 0, 0, 0, 0, scale, 0, 0, 0, 0, 1, 0, 0, -middle * scale, 0, 1),
        };
    }

    /// <summary>Strength of a light with intensity 1: that of the sun on a clear day.</summary>
    private const float BrightestSun = 2.6f;

    /// <summary>Time for shaders. It starts anew before they would lose precision.</summary>
    public static float Time => (float)(Clock.Time % 1000);

    public void SetAir(ShaderProgram program)
    {
        program.Set("toSun", ToSun);
        program.Set("sunLight", SunLight);
        program.Set("hazeColor", Air.Haze);
        program.Set("hazeAtSun", Air.HazeAtSun);
    }

    /// <summary>Tells a program for solid things from where they are seen, and through which air.</summary>
    public void SetSight(ShaderProgram program)
    {
        SetAir(program);
        program.Set("viewProjection", ViewProjection);
        program.Set("eye", Eye);
        program.Set("hazeDensity", HazeDensity);
        program.Set("hazeHeight", Air.HazeHeight);
    }
}
