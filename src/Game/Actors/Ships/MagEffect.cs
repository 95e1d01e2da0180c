using GameDefines;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>The glow and the hum of magnets that hold a ship on the road.</summary>
public sealed class MagEffect : Component
{
    public SceneObject _effect = null!;

    private AudioSource? _hum;

    public bool _pIsVisible
    {
        get => _effect.IsActive;
        set
        {
            if (value == _effect.IsActive)
                return;
            _effect.SetActive(value);
            if (value)
                _hum = SoundFacade._pInstance.OrNone()?.PlayLoopingSFX(GlobalDefines.AUDIOGROUP_MAG_LOCK, Transform);
            else
                StopHum();
        }
    }

    protected override void OnDisabled() => StopHum();

    private void StopHum()
    {
        if (_hum)
            SoundFacade._pInstance.OrNone()?.StopLoopingAudioByAudioSource(_hum);
        _hum = null;
    }
}
