using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Device;

/// <summary>Shows a cheaper object in place of the normal one at low fidelity.</summary>
public sealed class SwapGameObjectOnLowFidelity : Component
{
    public SceneObject? originalGO;
    public SceneObject? lowFiGO;

    public void DoSwap()
    {
        originalGO.OrNone()?.SetActive(false);
        lowFiGO.OrNone()?.SetActive(true);
    }

    protected override void OnCreated()
    {
        if (FidelityFacade._pInstance._pIsLowFidelity)
            DoSwap();
    }
}
