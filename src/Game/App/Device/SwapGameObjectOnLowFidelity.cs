using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Device;

/// <summary>Shows a cheaper object in place of the normal one at low fidelity.</summary>
public sealed class SwapGameObjectOnLowFidelity : Component
{
    public SceneObject? OriginalGO;
    public SceneObject? LowFiGO;

    public void DoSwap()
    {
        OriginalGO.OrNone()?.SetActive(false);
        LowFiGO.OrNone()?.SetActive(true);
    }

    protected override void OnCreated()
    {
        if (FidelityFacade.Instance.IsLowFidelity)
            DoSwap();
    }
}
