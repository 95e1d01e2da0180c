using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A sound effect: its clips, of which one is chosen each time, and how it is played.</summary>
[Designer]
public sealed class SoundFacadeSoundEffectInfo
{
    public AudioClip[] AudioClips = [];
    public AudioSourceSettingsAsset? AudioSourceSettingsAsset;

    private static readonly AudioSourceSettings _audioSourceSettingsFallback = new();

    public string SoundGroupName { get; set; } = "";

    public MixerGroup? MixerGroup { get; set; }

    /// <summary>Who keeps playing when all sources are busy: higher wins.</summary>
    public int PoolPriority { get; set; }

    public float VolumeMulti { get; set; } = 1;

    /// <summary>Music and game are softer while it is heard.</summary>
    public bool IsSpoken { get; set; }

    public AudioSourceSettings SourceSettings => AudioSourceSettingsAsset.OrNone()?.Data ?? _audioSourceSettingsFallback;

    public AudioClip? GetClip() => AudioClips.GetRandom();

    [Designer]
    public sealed class AudioSourceSettings
    {
        public float Volume = 1;
        public float Pitch = 1;
        public float StereoPan;

        /// <summary>0 flat, 1 fully at its place.</summary>
        public float SpatialBlend;

        /// <summary>How much the pitch changes while it passes; 1 as in air.</summary>
        public float DopplerLevel = 1;

        /// <summary>Degrees: 0 a point, 180 all around.</summary>
        public float Spread;

        public AudioRolloff VolumeRolloff;
        public float MinDistance = 1;
        public float MaxDistance = 500;

        /// <summary>Over the distance, 0 to 1, for the custom rolloff; it ends in silence.</summary>
        public Curve? CustomRolloffCurve;

        public void ApplyToAudioSource(AudioSource source)
        {
            source.Volume = Volume;
            source.Pitch = Pitch;
            source.Pan = StereoPan;
            source.SpatialBlend = SpatialBlend;
            source.DopplerLevel = DopplerLevel;
            source.Spread = Spread;
            source.Rolloff = VolumeRolloff;
            source.MinDistance = MinDistance;
            source.MaxDistance = MaxDistance;
            if (VolumeRolloff == AudioRolloff.Custom)
                source.CustomRolloff = CustomRolloffCurve;
        }
    }
}

/// <summary>Source settings that several effects share.</summary>
public sealed class AudioSourceSettingsAsset : DataAsset
{
    public SoundFacadeSoundEffectInfo.AudioSourceSettings Data = new();
}
