using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>A button of the hub that stays away until the player has the feature behind it.</summary>
public sealed class FeatureButton : Component
{
    public FeatureScreen Opens;

    public void Refresh() => Object.SetActive(Opens.IsOpen);
}
