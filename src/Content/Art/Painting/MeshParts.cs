using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Art.Painting;

/// <summary>Objects that only show a model.</summary>
internal static class MeshParts
{
    public static MeshRenderer AddMesh(this Transform? parent, string name, Mesh mesh, Material material)
    {
        var renderer = new SceneObject(name, parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, material);
        return renderer;
    }

    /// <summary>Sets colour and strength of a model of light, which needs a material of its own. At no strength it isn't drawn.</summary>
    public static void Shine(this MeshRenderer light, Color color, float strength)
    {
        light.IsEnabled = strength > 0.01f;
        if (light.IsEnabled)
            light.OwnMaterial!.Tint = color.WithAlpha(strength);
    }
}
