using OrvikEngine;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A sound effect: its clips, of which one is chosen each time, and how it is played.</summary>
[Designer]
public sealed class SoundFacadeSoundEffectInfo
{
    public string _soundGroupName = "";
    public AudioClip[] _audioClips = [];
    public MixerGroup? _mixerGroup;

    /// <summary>Who keeps playing when all sources are busy: higher wins.</summary>
    public int _poolPriority;

    public float _volumeMulti = 1;
    public AudioSourceSettingsAsset? _audioSourceSettings;

    private static readonly AudioSourceSettings _audioSourceSettingsFallback = new();

    public string _pSoundGroupName => _soundGroupName;

    public MixerGroup? _pMixerGroup => _mixerGroup;

    public int _pPoolPriority => _poolPriority;

    public float _pVolumeMulti => _volumeMulti;

    public AudioSourceSettings _pAudioSourceSettings => _audioSourceSettings.OrNone()?._data ?? _audioSourceSettingsFallback;

    public AudioClip? GetClip() => _audioClips.GetRandom();

    [Designer]
    public sealed class AudioSourceSettings
    {
        public float _volume = 1;
        public float _pitch = 1;
        public float _stereoPan;

        /// <summary>0 flat, 1 fully at its place.</summary>
        public float _spacialBlend;

        public AudioRolloff _volumeRolloff;
        public float _minDistance = 1;
        public float _maxDistance = 500;

        /// <summary>Over the distance, 0 to 1, for the custom rolloff; it ends in silence.</summary>
        public Curve? _customRolloffCurve;

        public void ApplyToAudioSource(AudioSource source)
        {
            source.Volume = _volume;
            source.Pitch = _pitch;
            source.Pan = _stereoPan;
            source.SpatialBlend = _spacialBlend;
            source.Rolloff = _volumeRolloff;
            source.MinDistance = _minDistance;
            source.MaxDistance = _maxDistance;
            if (_volumeRolloff == AudioRolloff.Custom)
                source.CustomRolloff = _customRolloffCurve;
        }
    }
}

/// <summary>Source settings that several effects share.</summary>
public sealed class AudioSourceSettingsAsset : DataAsset
{
    public SoundFacadeSoundEffectInfo.AudioSourceSettings _data = new();
}
