using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Framework.Objects;

public static class ModelExtensions
{
    /// <summary>Around all meshes of the object and of those below it, in its own space; a point if there are none.</summary>
    public static Bounds FindMeshBounds(this SceneObject model)
    {
        var (min, max) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var renderer in model.GetAllInChildren<MeshRenderer>())
        {
            if (renderer.Mesh is not { } mesh)
                continue;
            for (int corner = 0; corner < 8; corner++)
            {
                var sides = new Vector3(corner & 1, corner >> 1 & 1, corner >> 2) * 2 - Vector3.One;
                var place = model.Transform.ToLocalPoint(renderer.Transform.ToWorldPoint(mesh.Bounds.Centre + mesh.Bounds.HalfSize * sides));
                (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
            }
        }
        return min.X <= max.X ? Bounds.FromCorners(min, max) : default;
    }
}
