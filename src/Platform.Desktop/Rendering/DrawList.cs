using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>One mesh with one material, where its model matrix puts it. Values win over the material's.</summary>
/// <param name="SubMesh">The part of the mesh that is drawn, or -1 for all of it.</param>
internal readonly record struct DrawItem(
    Mesh Mesh,
    int SubMesh,
    Material Material,
    Matrix4x4 Model,
    ShaderValues? Values = null,
    float Distance = 0
)
{
    public float Read(int property, float fallback = 0) =>
        Values is null ? Material.GetFloat(property, fallback) : Values.GetFloat(property, Material.GetFloat(property, fallback));

    public Color Read(int property, Color fallback) =>
        Values is null ? Material.GetColor(property, fallback) : Values.GetColor(property, Material.GetColor(property, fallback));

    /// <summary>
    /// How far the texture moves along and up, and its height, which is negative for a camera's picture: its first row is at the bottom.
    /// </summary>
    public Vector3 TextureMove =>
        Material.Texture is RenderTexture ? new(Read(ShaderProperty.TextureStep), 1, -1) : new(Read(ShaderProperty.TextureStep), 0, 1);

    public int TriangleCount => SubMesh < 0 ? Mesh.TriangleCount : Mesh.SubMeshes[SubMesh].IndexCount / 3;

    /// <summary>How far the hue is turned, in radians.</summary>
    public float HueTurn => float.DegreesToRadians(Read(ShaderProperty.Hue));

    /// <summary>Tells a program where the mesh is, and how its texture lies on it.</summary>
    public void SetModel(ShaderProgram program)
    {
        program.Set("model", Model);
        program.Set("tint", Material.Tint);
        program.Set("textureMove", TextureMove);
    }
}

/// <summary>What one camera sees of all meshes in this frame.</summary>
internal sealed class DrawList
{
    public List<DrawItem> Solid { get; } = [];

    /// <summary>Beams, holograms and shields, whose light is added to what lies behind them.</summary>
    public List<DrawItem> Additive { get; } = [];

    public void Collect(Camera camera, float coveredBelow)
    {
        Clear();
        float detail = Fidelity.Current.Detail;
        var frustum = new ViewFrustum(camera, MathF.Min(camera.Far, Fidelity.Current.DrawDistance), coveredBelow);
        foreach (var renderer in RenderList.Meshes)
        {
            if (renderer.Mesh is not { } mesh || !camera.Sees(renderer.Object.Layer))
                continue;
            ref readonly var model = ref renderer.Transform.LocalToWorld;
            if (!frustum.Sees(mesh.Bounds, model, out float distance) || distance > renderer.VisibleDistance * detail)
                continue;
            if (renderer.FarMesh is { } far && distance > renderer.FarDistance * detail)
                mesh = far;
            var materials = renderer.Materials;
            for (int i = 0; i < mesh.SubMeshes.Length && materials.Length > 0; i++)
                Add(new DrawItem(mesh, i, materials[Math.Min(i, materials.Length - 1)], model, renderer.Overrides, distance));
        }
        foreach (var extra in RenderList.OneFrameMeshes)
            if (extra.IsFor(camera))
                Add(new DrawItem(extra.Mesh, extra.SubMesh, extra.Material, extra.Model, extra.Values));
        // Near things are drawn first: whatever they hide then costs nothing.
        Solid.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    public void Collect(ModelShot shot)
    {
        Clear();
        foreach (var part in shot.Parts)
            Add(new DrawItem(part.Mesh, -1, part.Material, part.Model));
    }

    public void Clear()
    {
        Solid.Clear();
        Additive.Clear();
    }

    private void Add(in DrawItem item) =>
        (item.Material.Shading is Shading.Lit or Shading.Water or Shading.Liquid ? Solid : Additive).Add(item);
}
