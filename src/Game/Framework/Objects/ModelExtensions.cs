using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Objects;

public static class ModelExtensions
{
    /// <summary>The renderers that one call draws, in a list that the next call uses again.</summary>
    [NeedsNoReset]
    private static readonly List<MeshRenderer> Drawn = [];

    /// <summary>
    /// The box around all meshes of the object and of those below it, in the object's own space, whose origin may lie outside. Without
    /// meshes it is a point.
    /// </summary>
    public static Bounds FindMeshBounds(this SceneObject model)
    {
        Matrix4x4.Invert(model.Transform.LocalToWorld, out var toModel);
        Bounds? all = null;
        foreach (var renderer in model.GetAllInChildren<MeshRenderer>())
        {
            if (renderer.Mesh is not { } mesh)
                continue;
            var bounds = (renderer.Transform.LocalToWorld * toModel).TransformBounds(mesh.Bounds);
            all = all is { } others ? Boxes.Combine(others, bounds) : bounds;
        }
        return all ?? default;
    }

    /// <summary>
    /// Draws the meshes of the object and of those below it in this frame, as if the object stood at that place. It may be a template.
    /// </summary>
    /// <param name="camera">Null: all cameras.</param>
    /// <param name="layer">Null: each mesh is on the layer of its own object.</param>
    public static void Draw(this SceneObject model, in Matrix4x4 place, Camera? camera = null, int? layer = null)
    {
        if (!Matrix4x4.Invert(model.Transform.LocalToWorld, out var toModel))
            return;
        var toPlace = toModel * place;
        model.GetAllInChildren(Drawn);
        foreach (var renderer in Drawn)
            for (int i = 0; i < renderer.Mesh?.SubMeshes.Length && renderer.Materials.Length > 0; i++)
                RenderList.OneFrameMeshes.Add(
                    new OneFrameMesh(
                        renderer.Mesh,
                        i,
                        renderer.Materials[Math.Min(i, renderer.Materials.Length - 1)],
                        renderer.Transform.LocalToWorld * toPlace,
                        camera,
                        layer ?? renderer.Object.Layer,
                        renderer.Overrides
                    )
                );
    }

    /// <inheritdoc cref="Draw(SceneObject, in Matrix4x4, Camera?, int?)"/>
    public static void Draw(this SceneObject model, Transform place, Camera? camera = null, int? layer = null) =>
        model.Draw(place.LocalToWorld, camera, layer);

    /// <inheritdoc cref="Draw(SceneObject, in Matrix4x4, Camera?, int?)"/>
    public static void Draw(
        this SceneObject model,
        Vector3 position,
        Quaternion rotation,
        Vector3 scale,
        Camera? camera = null,
        int? layer = null
    ) => model.Draw(Matrix4x4.CreateScale(scale) * new SimpleTransform(position, rotation).Matrix, camera, layer);
}
