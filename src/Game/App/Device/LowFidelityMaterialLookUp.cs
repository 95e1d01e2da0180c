using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>Which cheap material stands for which normal one.</summary>
public sealed class LowFidelityMaterialLookUp : ScriptableSingleton<LowFidelityMaterialLookUp>
{
    public Row[] Rows = [];

    private readonly Dictionary<Material, Material> _dict = [];

    /// <summary>None when the material has no cheap counterpart.</summary>
    public Material? GetLowFidelityMaterial(Material normalMaterial) => _dict.GetValueOrDefault(normalMaterial);

    protected override void Initialise()
    {
        foreach (var row in Rows)
            _dict.TryAdd(row.NormalMaterial, row.LoFiMaterial);
    }

    public readonly record struct Row(Material NormalMaterial, Material LoFiMaterial);
}
