/*
 * Draws the solid items of a list in their order, each with the shader variant that its features
 * call for. For a still picture the outlines come first, and the models are drawn over them.
 * Values that hold for the whole view are set when the shader changes, those of one item before
 * each draw. The mesh store then draws the geometry with whichever program is in use, so a program
 * has to be chosen before it is called.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Draws all solid things.</summary>
internal sealed class MeshPass(MeshStore meshes, TextureStore textures, Sky sky, ShadowMap shadows, Portions portions)
{
    private readonly LitShaders _lit = new();
    private readonly ShaderProgram _outline = new("outline.vert", ["outline.frag"]);

    public void Draw(DrawList list, in View view)
    {
        if (view.IsPicture)
            DrawOutlines(list, view);

        var allFeatures = LitFeatures.Of(view);
        ShaderProgram? program = null;
        foreach (var item in list.Solid)
        {
            float grown = item.Read(ShaderProperty.Reveal, 1);
            var shading = item.Material.Shading;
            var features = allFeatures with
            {
                IsWater = shading == Shading.Water,
                IsLiquid = shading == Shading.Liquid,
                IsGrowing = grown < 1,
            };
            // Only the simple shader tells these two apart. For others they stay false, so that
            // items with and without a texture share one program instead of compiling several.
            if (features.IsSimple)
                features = features with { HasTexture = item.Material.Texture is not null, IsAltered = IsAltered(item) };
            var needed = _lit.Get(features);
            // A program gets the view's values again whenever it follows another: items needing A,
            // A, B, A lead to three calls of Use.
            if (!ReferenceEquals(program, needed))
                Use(program = needed, view);
            if (features.IsGrowing)
            {
                // Heights are those of the mesh itself, before its model matrix. With bounds from
                // 0 to 4 and a Reveal of 0.25, the top is at 1 and the edge is 0.1.
                var bounds = item.Mesh.Bounds;
                program.Set("growthTop", Scalars.Lerp(bounds.Min.Y, bounds.Max.Y, grown));
                program.Set("growthEdge", bounds.HalfSize.Y * 0.05f);
            }
            if (features.IsLiquid)
                program.Set("wobble", new Vector2(item.Read(ShaderProperty.WobbleX), item.Read(ShaderProperty.WobbleZ)));
            Draw(program, item);
            portions.Add(item.TriangleCount);
        }
    }

    private static bool IsAltered(in DrawItem item) =>
        item.HueTurn != 0 || item.Read(ShaderProperty.Flash) > 0 || item.Read(ShaderProperty.Glow, Color.Clear).A > 0;

    private void Use(ShaderProgram program, in View view)
    {
        var air = view.Air;
        program.Use();
        view.SetSight(program);
        program.Set("time", View.Time);
        program.Set("exposure", air.Exposure * (view.IsPicture ? 1 : ViewEffects.Daylight));
        program.Set("ambientAbove", air.AmbientAbove);
        program.Set("ambientBelow", air.AmbientBelow);
        program.Set("isPicture", view.IsPicture);
        program.Set("lightViewProjection", shadows.ViewProjection);
        // Units 1 and 2 keep these for all items, while unit 0 changes with the surface of each
        // item.
        program.SetTexture("skyTexture", sky.TextureFor(air), 1);
        program.SetTexture("shadowTexture", shadows.Texture, 2);
    }

    private void Draw(ShaderProgram program, in DrawItem item)
    {
        // A program keeps its uniforms between draws, so even zeros have to be set, or an item
        // would take over the flash or glow of the one before.
        item.SetModel(program);
        program.Set("hueTurn", item.HueTurn);
        program.Set("flash", item.Read(ShaderProperty.Flash));
        program.Set("glowColor", item.Read(ShaderProperty.Glow, Color.Clear));
        program.SetTexture("surfaceTexture", textures.Get(item.Material.Texture), 0);
        meshes.Draw(item.Mesh, item.SubMesh);
    }

    /// <summary>Fatter silhouettes behind everything, which the models then cover up to their edge.</summary>
    private void DrawOutlines(DrawList list, in View view)
    {
        bool isInUse = false;
        foreach (var item in list.Solid)
        {
            float width = item.Read(ShaderProperty.Outline);
            if (width <= 0)
                continue;
            if (!isInUse)
            {
                _outline.Use();
                _outline.Set("viewProjection", view.ViewProjection);
                // Outlines leave no depth behind; otherwise the fatter shape could hide the model
                // that is to cover it.
                Gl.DepthMask(false);
                isInUse = true;
            }
            _outline.Set("model", item.Model);
            _outline.Set("width", width / 100_000);
            meshes.Draw(item.Mesh, item.SubMesh);
        }
        if (isInUse)
            Gl.DepthMask(true);
    }
}
