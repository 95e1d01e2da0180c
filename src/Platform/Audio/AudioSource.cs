using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Audio;

/// <summary>How a sound gets softer with distance.</summary>
public enum AudioRolloff
{
    Logarithmic,
    Linear,
    Custom,
}

/// <summary>Plays a clip from its object's position, or the same everywhere with a spatial blend of 0.</summary>
public sealed class AudioSource : Component
{
    public MixerGroup? Group;
    public bool IsLooping;
    public float Volume = 1;
    public float Pitch = 1;

    /// <summary>Position between the loudspeakers: -1 is left, 1 right.</summary>
    public float Pan;

    /// <summary>With 0 the source sounds the same everywhere, with 1 fully from its position.</summary>
    public float SpatialBlend;

    /// <summary>
    /// How much higher the source sounds while it comes nearer, and lower while it goes away: 0 not at all, 1 as through air.
    /// </summary>
    public float DopplerLevel;

    /// <summary>Units a second, set by whoever moves the source.</summary>
    public Vector3 Velocity;

    /// <summary>Width of the source in degrees: 0 is a point, 180 all around.</summary>
    public float Spread;

    public AudioRolloff Rolloff;
    public float MinDistance = 1;
    public float MaxDistance = 500;

    /// <summary>Volume over distance (0 to 1 = the maximum distance) for the custom rolloff.</summary>
    public Curve? CustomRolloff;

    private Voice? _voice;

    /// <summary>A playing source goes on with the new clip from its start.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            if (IsPlaying)
                Play();
        }
    }

    /// <summary>Also true while the source waits for its clip, and while the application is put away.</summary>
    public bool IsPlaying => _voice is { IsOver: false };

    /// <summary>Seconds from the start of the clip.</summary>
    public float Time
    {
        get => _voice?.Seconds ?? 0;
        set
        {
            if (_voice is not null)
                _voice.Seconds = value;
        }
    }

    /// <summary>Plays the clip from its start.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsActiveAndEnabled)
            return;
        // Long clips are made only where somebody hears them.
        if (AudioSystem.Mix.HasDevice || Clip.ExpectedSeconds == 0)
        {
            var making = Clip.Prepare();
            // In simulated time the end of a sound must not depend on how fast the machine computes it.
            if (DeviceClock.IsSimulated)
                making.Wait();
        }
        _voice = AudioSystem.Start(this, Clip);
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    protected override void OnDisabled() => Stop();
}
