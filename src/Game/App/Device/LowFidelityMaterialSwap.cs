using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Gives renderers cheaper materials at low fidelity.</summary>
public sealed class LowFidelityMaterialSwap : Component
{
    /// <summary>None takes the counterpart that the game's table has for each material.</summary>
    public Material? _lowFiMaterial;

    /// <summary>Only this material is replaced; none means all.</summary>
    public Material? _specificNormalMaterial;

    public bool _affectChildren;

    public void DoSwap()
    {
        foreach (var renderer in _affectChildren ? GetAllInChildren<MeshRenderer>(includeInactive: true) : Object.GetAll<MeshRenderer>())
            if (renderer.Material is { } normal && (_specificNormalMaterial is null || normal == _specificNormalMaterial))
                renderer.Material = _lowFiMaterial ?? LowFidelityMaterialLookUp._pInstance.GetLowFidelityMaterial(normal) ?? normal;
    }

    protected override void OnCreated()
    {
        if (FidelityFacade._pInstance._pIsLowFidelity)
            DoSwap();
    }
}
