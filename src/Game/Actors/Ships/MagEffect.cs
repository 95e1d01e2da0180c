/*
 * Switches the glow and the looping hum together through IsVisible, which reads its state from the
 * glow object itself. The hum also ends when the ship dies or this component is disabled.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>The glow and the hum of magnets that hold a ship on the road.</summary>
public sealed class MagEffect : Component
{
    public SceneObject Effect = null!;

    private AudioSource? _hum;

    public bool IsVisible
    {
        get => Effect.IsActive;
        set
        {
            // Setting the same value again must not start a second loop, as the reference to the
            // first would be lost.
            if (value == Effect.IsActive)
                return;
            Effect.SetActive(value);
            if (value)
                _hum = Sounds.PlayLoop(SoundGroups.MagLock, Transform);
            else
                StopHum();
        }
    }

    protected override void OnCreated() => GetInParents<ActorLogicShip>(includeInactive: true)?.Died += _ => StopHum();

    protected override void OnDisabled() => StopHum();

    private void StopHum()
    {
        if (_hum)
            Sounds.StopLoop(_hum);
        _hum = null;
    }
}
