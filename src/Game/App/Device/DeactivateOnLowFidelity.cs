using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Device;

/// <summary>Switches components off at low fidelity, or its whole object when none are listed.</summary>
public sealed class DeactivateOnLowFidelity : Component
{
    public Component[] Components = [];

    public void DoDeactivate()
    {
        if (Components.Length == 0)
            Object.SetActive(false);
        foreach (var component in Components)
            component.IsEnabled = false;
    }

    protected override void OnCreated()
    {
        if (FidelityFacade.Instance.IsLowFidelity)
            DoDeactivate();
    }
}
