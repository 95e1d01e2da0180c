using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui;

/// <summary>Gives all meshes below it copies of one material, once each time it is asked.</summary>
public sealed class MeshMaterialSetter : Component
{
    public bool _set;
    public Material? _materialToSet;

    protected override void OnUpdate()
    {
        if (!_set || _materialToSet is null)
            return;
        _set = false;
        foreach (var renderer in GetAllInChildren<MeshRenderer>(includeInactive: true))
        {
            var materials = new Material[Math.Max(1, renderer.Materials.Length)];
            for (int i = 0; i < materials.Length; i++)
                materials[i] = _materialToSet.Copy();
            renderer.Materials = materials;
        }
    }
}
