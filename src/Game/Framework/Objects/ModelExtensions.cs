using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

public static class ModelExtensions
{
    /// <summary>
    /// The box around all meshes of the object and of those below it, in the object's own space. Without meshes it is a point.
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
}
