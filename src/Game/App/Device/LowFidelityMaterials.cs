using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.App.Device;

/// <summary>The cheaper counterparts of materials, for the whole game.</summary>
public sealed class LowFidelityMaterials : OneAsset<LowFidelityMaterials>
{
    public Dictionary<Material, Material> Counterparts = [];

    public Material? Find(Material normal) => Counterparts.GetValueOrDefault(normal);
}
