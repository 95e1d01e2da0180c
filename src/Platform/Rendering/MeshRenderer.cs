using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Rendering;

/// <summary>Draws a mesh where the object is, on the object's layer.</summary>
public class MeshRenderer : Component
{
    public Mesh? Mesh;

    /// <summary>One material for each sub-mesh. The last one also serves for all further sub-meshes.</summary>
    public Material[] Materials = [];

    /// <summary>A simpler mesh for far away, if there is one.</summary>
    public Mesh? FarMesh;

    /// <summary>Distance from which on the simpler mesh is drawn; nearer at lower fidelity.</summary>
    public float FarDistance = 150;

    /// <summary>Distance from which on the object is too small to be drawn; nearer at lower fidelity.</summary>
    public float VisibleDistance = float.PositiveInfinity;

    public bool CastsShadow = true;

    /// <summary>Values for this renderer alone; they win over the material's.</summary>
    [RuntimeState]
    public readonly ShaderValues Overrides = new();

    private Material? _ownMaterial;

    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = value is null ? [] : [value];
    }

    /// <summary>The material as this renderer's own copy, which can be changed without touching others.</summary>
    public Material? OwnMaterial
    {
        get
        {
            if (Material is { } shared && !ReferenceEquals(shared, _ownMaterial))
                Materials = [_ownMaterial = shared.Copy(), .. Materials[1..]];
            return _ownMaterial;
        }
    }

    protected override void OnEnabled() => RenderList.Add(this);

    protected override void OnDisabled() => RenderList.Remove(this);
}
