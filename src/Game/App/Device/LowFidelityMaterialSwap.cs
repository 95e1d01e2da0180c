using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Gives renderers cheaper materials at low fidelity.</summary>
public sealed class LowFidelityMaterialSwap : Component
{
    /// <summary>None takes the counterpart that the game's table has for each material.</summary>
    public Material? LowFiMaterial;

    /// <summary>Only this material is replaced; none means all.</summary>
    public Material? SpecificNormalMaterial;

    public bool AffectChildren;

    public void DoSwap()
    {
        foreach (var renderer in AffectChildren ? GetAllInChildren<MeshRenderer>(includeInactive: true) : Object.GetAll<MeshRenderer>())
            if (renderer.Material is { } normal && (SpecificNormalMaterial is null || normal == SpecificNormalMaterial))
                renderer.Material = LowFiMaterial ?? LowFidelityMaterialLookUp.Instance.GetLowFidelityMaterial(normal) ?? normal;
    }

    protected override void OnCreated()
    {
        if (FidelityFacade.Instance.IsLowFidelity)
            DoSwap();
    }
}
