using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>The scene's depth as the sun sees it, around a point before the camera.</summary>
internal sealed class ShadowMap(MeshStore meshes)
{
    private const int Size = 2048;
    private const float SunDistance = 500;

    /// <summary>How far the middle of the shadowed area lies before the camera, as a share of the area's width.</summary>
    private const float Ahead = 0.28f;

    /// <summary>How far from its middle the shadowed area reaches into its corners, as a share of its width.</summary>
    private const float Reach = 0.72f;

    private readonly ShaderProgram _program = new("depth.vert", ["depth.frag"]);
    private RenderTarget? _target;

    public Matrix4x4 ViewProjection { get; private set; } = Matrix4x4.Identity;

    public uint Texture => _target?.Texture ?? 0;

    public void Draw(Camera camera, in View view)
    {
        float width = ViewEffects.ShadowDistance * 2;
        var centre = OnGrid(camera.Transform.Position + camera.Transform.Forward * (width * Ahead), view.ToSun, width / Size);
        ViewProjection =
            Matrix4x4.CreateLookAtLeftHanded(centre + view.ToSun * SunDistance, centre, Vector3.UnitY)
            * Matrix4x4.CreateOrthographicLeftHanded(width, width, 1, SunDistance * 2)
            * View.ToGlDepth;

        _target ??= new RenderTarget(Size, Size, isDepthOnly: true);
        _target.Clear();
        _program.Use();
        _program.Set("viewProjection", ViewProjection);

        foreach (var renderer in RenderList.Meshes)
        {
            if (!renderer.CastsShadow || renderer.Mesh is not { } mesh || renderer.Material?.Shading != Shading.Lit)
                continue;
            if (!camera.Sees(renderer.Object.Layer))
                continue;
            ref readonly var model = ref renderer.Transform.LocalToWorld;
            var (middle, radius) = ViewFrustum.BallAround(mesh.Bounds, model);
            if (Vector3.Distance(middle, centre) > width * Reach + radius)
                continue;
            _program.Set("model", model);
            meshes.Draw(renderer.FarMesh ?? mesh);
        }
    }

    /// <summary>
    /// Moves a point to the nearest one of a grid as wide as the map's pixels, so that shadows don't flicker while the camera moves.
    /// </summary>
    private static Vector3 OnGrid(Vector3 point, Vector3 toSun, float pixel)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, toSun));
        var up = Vector3.Cross(toSun, right);
        float x = Vector3.Dot(point, right);
        float y = Vector3.Dot(point, up);
        return point + right * (MathF.Round(x / pixel) * pixel - x) + up * (MathF.Round(y / pixel) * pixel - y);
    }
}
