using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Actors.Pickups;

/// <summary>Tells whoever draws the pickup what there is to see.</summary>
public sealed class ActorVisualPickup : ActorVisualBase
{
    /// <summary>Raised when the pickup offers another reward.</summary>
    public event Action<PickupType>? Activated;

    /// <summary>Raised when the reward is taken. Until the next one there is nothing to see.</summary>
    public event Action? Collected;

    /// <summary>Raised when a ship doesn't take what the pickup offers.</summary>
    public event Action? Rejected;

    public void OnReject() => Rejected.Raise();

    internal void OnActivate(PickupType reward) => Activated.Raise(reward);

    internal void OnCollect() => Collected.Raise();
}
