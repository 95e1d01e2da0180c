using OrvikEngine;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Which cheap material stands for which normal one.</summary>
public sealed class LowFidelityMaterialLookUp : OrvikScriptableSingleton<LowFidelityMaterialLookUp>
{
    public Row[] _rows = [];

    private readonly Dictionary<Material, Material> _dict = [];

    /// <summary>None when the material has no cheap counterpart.</summary>
    public Material? GetLowFidelityMaterial(Material normalMaterial) => _dict.GetValueOrDefault(normalMaterial);

    protected override void Initialise()
    {
        foreach (var row in _rows)
            _dict.TryAdd(row._normalMaterial, row._loFiMaterial);
    }

    public readonly record struct Row(Material _normalMaterial, Material _loFiMaterial);
}
