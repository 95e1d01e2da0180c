using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Pickups;

/// <summary>Tells whoever draws the pickup what there is to see.</summary>
public sealed class ActorVisualPickup : ActorVisualBase
{
    /// <summary>Raised when the pickup offers another reward.</summary>
    public event Action<PickupType>? Activated;

    internal void OnActivate(PickupType reward) => Activated.Raise(reward);
}
