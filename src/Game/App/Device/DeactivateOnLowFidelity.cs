using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Device;

/// <summary>Switches components off at low fidelity, or its whole object when none are listed.</summary>
public sealed class DeactivateOnLowFidelity : Component
{
    public Component[] _components = [];

    public void DoDeactivate()
    {
        if (_components.Length == 0)
            Object.SetActive(false);
        foreach (var component in _components)
            component.IsEnabled = false;
    }

    protected override void OnCreated()
    {
        if (FidelityFacade._pInstance._pIsLowFidelity)
            DoDeactivate();
    }
}
