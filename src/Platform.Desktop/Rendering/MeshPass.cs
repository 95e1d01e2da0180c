using System.Numerics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws all solid things that a camera or the sun sees.</summary>
internal sealed class MeshPass(MeshStore meshes, TextureStore textures, Sky sky, ShadowMap shadows)
{
    private static readonly int HueTurn = ShaderProperty.Id("_HSV_H");
    private static readonly int Flash = ShaderProperty.Id("_ShieldFlash");

    private readonly ShaderProgram _lit = new("lit.vert", "air.glsl", "lit.frag");

    public int Triangles { get; private set; }

    public int Draws { get; private set; }

    public void DrawShadows(Atmosphere air)
    {
        shadows.Begin(air);
        float reach = ViewEffects.ShadowSize * 0.72f;
        foreach (var renderer in RenderList.Meshes)
        {
            if (!renderer.CastsShadow || renderer.Mesh is not { } mesh)
                continue;
            ref readonly var place = ref renderer.Transform.LocalToWorld;
            var (centre, radius) = ViewVolume.BallAround(mesh.Bounds, place);
            if (Vector3.Distance(centre, ViewEffects.ShadowCentre) > reach + radius)
                continue;
            shadows.Program.Set("model", place);
            meshes.Draw(renderer.FarMesh ?? mesh);
        }
    }

    public void Draw(Camera camera, Atmosphere air, double time)
    {
        var fidelity = Fidelity.Current;
        Triangles = Draws = 0;
        Begin(camera.View * camera.Projection * ShadowMap.ToGlDepth, camera.Transform.Position, air, time, isPicture: false);

        var volume = new ViewVolume(camera, MathF.Min(camera.Far, fidelity.DrawDistance));
        foreach (var renderer in RenderList.Meshes)
        {
            if (renderer.Mesh is not { } mesh || (camera.LayerMask & 1u << renderer.Object.Layer) == 0)
                continue;
            ref readonly var place = ref renderer.Transform.LocalToWorld;
            var (centre, radius) = ViewVolume.BallAround(mesh.Bounds, place);
            if (!volume.Sees(centre, radius, out float distance) || distance > renderer.VisibleDistance * fidelity.Detail)
                continue;
            if (renderer.FarMesh is { } far && distance > renderer.FarDistance * fidelity.Detail)
                mesh = far;
            _lit.Set("hueTurn", renderer.Overrides.GetValueOrDefault(HueTurn) * MathF.PI / 180);
            _lit.Set("flash", renderer.Overrides.GetValueOrDefault(Flash));
            Draw(mesh, renderer.Materials, place);
        }
        foreach (var extra in RenderList.OneFrameMeshes)
            if (ReferenceEquals(extra.Camera, camera))
                Draw(extra.Mesh, extra.SubMesh, extra.Material, extra.Place);
    }

    /// <summary>To be called before the target is chosen: a new sky is drawn into a target of its own.</summary>
    public void Prepare(Atmosphere air) => sky.TextureFor(air);

    /// <summary>Models alone on a transparent background.</summary>
    public void DrawPicture(ModelShot shot, in Matrix4x4 viewProjection)
    {
        Begin(viewProjection, shot.Eye, shot.Light, 0, isPicture: true);
        foreach (var part in shot.Parts)
            Draw(part.Mesh, -1, part.Material, part.Place);
    }

    private void Begin(in Matrix4x4 viewProjection, Vector3 eye, Atmosphere air, double time, bool isPicture)
    {
        var fidelity = Fidelity.Current;
        uint skyTexture = sky.TextureFor(air);
        _lit.Use();
        Sky.SetAir(_lit, air);
        _lit.Set("viewProjection", viewProjection);
        _lit.Set("eye", eye);
        _lit.Set("time", (float)(time % 1000));
        _lit.Set("exposure", air.Exposure);
        _lit.Set("ambientAbove", air.AmbientAbove);
        _lit.Set("ambientBelow", air.AmbientBelow);
        _lit.Set("hazeDensity", isPicture ? 0 : air.HazeDensity);
        _lit.Set("hazeHeight", air.HazeHeight);
        _lit.Set("isPicture", isPicture);
        _lit.Set("hasReflections", fidelity.HasReflections || isPicture);
        _lit.Set("shadowSoftness", isPicture ? 0 : fidelity.ShadowSoftness);
        _lit.Set("lightViewProjection", shadows.ViewProjection);
        _lit.Set("hueTurn", 0f);
        _lit.Set("flash", 0f);
        _lit.SetTexture("skyTexture", skyTexture, 1);
        _lit.SetTexture("shadowTexture", shadows.Texture, 2);
    }

    private void Draw(Mesh mesh, Material[] materials, in Matrix4x4 place)
    {
        if (materials.Length == 0)
            return;
        for (int i = 0; i < mesh.SubMeshes.Length; i++)
            Draw(mesh, i, materials[Math.Min(i, materials.Length - 1)], place);
    }

    private void Draw(Mesh mesh, int subMesh, Material material, in Matrix4x4 place)
    {
        _lit.Set("model", place);
        _lit.Set("tint", material.Tint);
        _lit.SetTexture("surfaceTexture", textures.Get(material.Texture), 0);
        meshes.Draw(mesh, subMesh);
        Triangles += (subMesh < 0 ? mesh.Indices.Length : mesh.SubMeshes[subMesh].IndexCount) / 3;
        Draws++;
    }
}
