using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>A sound effect: its clips, of which one is chosen each time, and how they are played.</summary>
[Designer]
public sealed class SoundEffect
{
    public AudioClip[] AudioClips = [];
    public AudioSourceSettingsAsset? AudioSourceSettingsAsset;

    private static readonly AudioSourceSettings _audioSourceSettingsFallback = new();

    public string SoundGroupName { get; set; } = "";

    public MixerGroup? MixerGroup { get; set; }

    /// <summary>When all sources are busy, sounds with a higher priority go on.</summary>
    public int PoolPriority { get; set; }

    public float VolumeMulti { get; set; } = 1;

    /// <summary>Music and the game's effects are softer while this sound plays.</summary>
    public bool IsSpoken { get; set; }

    public AudioSourceSettings SourceSettings => AudioSourceSettingsAsset?.Data ?? _audioSourceSettingsFallback;

    public AudioClip? GetClip() => AudioClips.GetRandom();

    [Designer]
    public sealed class AudioSourceSettings
    {
        public float Volume = 1;
        public float Pitch = 1;
        public float StereoPan;

        /// <summary>From 0 for a sound without a place to 1 for one that is heard fully from its place.</summary>
        public float SpatialBlend;

        /// <summary>How much the pitch changes when the sound passes the listener: 1 as in air.</summary>
        public float DopplerLevel = 1;

        /// <summary>In degrees, from 0 for a point to 180 for a sound from all around.</summary>
        public float Spread;

        public AudioRolloff VolumeRolloff;
        public float MinDistance = 1;
        public float MaxDistance = 500;

        /// <summary>Volume over the distance, both from 0 to 1, for the custom rolloff. It always ends in silence.</summary>
        public Curve? CustomRolloffCurve
        {
            get;
            set => field = value?.EndingAt(time: 1, value: 0);
        }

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
public sealed class AudioSourceSettingsAsset : SerializableWrapper<SoundEffect.AudioSourceSettings>;
