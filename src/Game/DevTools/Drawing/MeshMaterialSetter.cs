/*
 * Puts copies of one material on the mesh renderers below its object, inactive ones included, once
 * each time Set is true.
 */
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.DevTools.Drawing;

/// <summary>Gives all meshes below it copies of one material whenever <see cref="MeshMaterialSetter.Set"/> is switched on.</summary>
public sealed class MeshMaterialSetter : Component
{
    public bool Set;
    public Material? MaterialToSet;

    protected override void OnUpdate()
    {
        if (!Set || MaterialToSet is null)
            return;
        // Set stays true until there is a material, so the order of filling the two fields doesn't
        // matter.
        Set = false;
        foreach (var renderer in GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            var materials = new Material[Math.Max(1, renderer.Materials.Length)];
            for (int i = 0; i < materials.Length; i++)
                materials[i] = MaterialToSet.Copy();
            renderer.Materials = materials;
        }
    }
}
