using System.Numerics;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Audio;

/// <summary>Tells each voice after every frame how loud, high and far to the side its source is heard.</summary>
public sealed class AudioSystem : WorldSystem
{
    /// <summary>How far to one side a sound of the world is heard at most, so that nothing is ever in one ear alone.</summary>
    private const float WidthOfWorld = 0.7f;

    /// <summary>Speed of sound in units a second, for a world where ships fly a few hundred.</summary>
    private const float SpeedOfSound = 900;

    /// <summary>Limits the Doppler effect: nothing sounds higher than an octave above itself.</summary>
    private const float FastestApproach = SpeedOfSound / 2;

    private static readonly List<(AudioSource Source, Voice Voice)> Playing = [];

    static AudioSystem() =>
        StaticState.OnReset(() =>
        {
            Playing.Clear();
            Listeners.Clear();
            Mix = new SoundMix();
        });

    /// <summary>What a sound device plays.</summary>
    public static SoundMix Mix { get; private set; } = new();

    internal static List<AudioListener> Listeners { get; } = [];

    internal static Voice Start(AudioSource source, AudioClip clip)
    {
        var voice = new Voice(clip, source.IsLooping);
        Tune(source, voice);
        Playing.Add((source, voice));
        Mix.Add(voice);
        return voice;
    }

    protected internal override void OnDraw()
    {
        if (!Mix.HasDevice && !Mix.IsPaused)
            Mix.SkipAll(Clock.UnscaledDelta * AudioClip.Rate);
        for (int i = Playing.Count - 1; i >= 0; i--)
            if (Playing[i].Voice.IsOver)
                Playing.RemoveAt(i);
            else
                Tune(Playing[i].Source, Playing[i].Voice);
        Mix.RemoveFinished();
        Profiler.Set("sounds", Playing.Count);
    }

    private static void Tune(AudioSource source, Voice voice)
    {
        float volume = source.Volume * (source.Group?.Gain ?? 1);
        float pan = source.Pan;
        float pitch = source.Pitch;
        if (source.SpatialBlend > 0 && Listeners.Count > 0)
        {
            var ears = Listeners[^1];
            float distance = Vector3.Distance(ears.Transform.Position, source.Transform.Position);
            volume *= Scalars.Lerp(1, Loudness(source, distance), source.SpatialBlend);
            if (volume == 0)
            {
                // Most ships are too far away to be heard, which saves the rest.
                voice.LeftGain = voice.RightGain = 0;
                return;
            }
            float side = distance < 0.01f ? 0 : ears.Transform.ToLocalPoint(source.Transform.Position).X / distance;
            pan = Math.Clamp(pan + side * source.SpatialBlend * WidthOfWorld * (1 - source.Spread / 180), -1, 1);
            pitch *= Doppler(source, ears);
        }
        // Both sides together always have the same power; in the middle each has a gain of 1.
        float angle = (pan + 1) * MathF.PI / 4;
        voice.LeftGain = volume * MathF.Cos(angle) * MathF.Sqrt(2);
        voice.RightGain = volume * MathF.Sin(angle) * MathF.Sqrt(2);
        voice.Pitch = pitch;
    }

    private static float Doppler(AudioSource source, AudioListener ears)
    {
        var direction = Vectors.Normalise(source.Transform.Position - ears.Transform.Position);
        float speed = Vector3.Dot(source.Velocity - ears.Velocity, direction) * source.DopplerLevel * source.SpatialBlend;
        return SpeedOfSound / (SpeedOfSound + MathF.Max(-FastestApproach, speed));
    }

    private static float Loudness(AudioSource source, float distance)
    {
        switch (source.Rolloff)
        {
            case AudioRolloff.Custom when source.CustomRolloff is { } curve:
                return curve.At(Scalars.Clamp01(distance / source.MaxDistance));
            case AudioRolloff.Linear:
                return 1 - Scalars.InverseLerp(source.MinDistance, source.MaxDistance, distance);
            default:
                return source.MinDistance / Math.Clamp(distance, source.MinDistance, Math.Max(source.MinDistance, source.MaxDistance));
        }
    }
}
