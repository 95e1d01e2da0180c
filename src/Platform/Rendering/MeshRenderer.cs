using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Draws a mesh at the object's place, on the object's layer.</summary>
public class MeshRenderer : Component
{
    public Mesh? Mesh;

    /// <summary>One for each sub-mesh; the last one serves for those that have none.</summary>
    public Material[] Materials = [];

    /// <summary>A simpler mesh for far away, if there is one.</summary>
    public Mesh? FarMesh;

    /// <summary>From here on the simpler mesh is drawn; nearer at lower fidelity.</summary>
    public float FarDistance = 150;

    /// <summary>Too small to be seen from here on; nearer at lower fidelity.</summary>
    public float VisibleDistance = float.PositiveInfinity;

    public bool CastsShadow = true;

    /// <summary>Values for this renderer alone; they win over the material's.</summary>
    [RuntimeState]
    public readonly Dictionary<int, float> Overrides = [];

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value is null ? [] : [value];
    }

    protected override void OnEnabled() => RenderList.Add(this);

    protected override void OnDisabled() => RenderList.Remove(this);
}
