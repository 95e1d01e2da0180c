using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Platform.Audio;

/// <summary>How a sound gets softer with distance.</summary>
public enum AudioRolloff
{
    Logarithmic,
    Linear,
    Custom,
}

/// <summary>Plays a clip from its object's place, or the same everywhere with a spatial blend of 0.</summary>
public sealed class AudioSource : Component
{
    public MixerGroup? Group;
    public bool IsLooping;
    public float Volume = 1;
    public float Pitch = 1;

    /// <summary>-1 left to 1 right.</summary>
    public float Pan;

    /// <summary>0 the same everywhere, 1 fully at its place.</summary>
    public float SpatialBlend;

    /// <summary>How much higher it sounds while it comes nearer, and lower while it goes away: 0 never, 1 as through air.</summary>
    public float DopplerLevel;

    /// <summary>Units a second; whoever moves it tells.</summary>
    public Vector3 Velocity;

    /// <summary>How wide it is, in degrees: 0 a point, 180 all around.</summary>
    public float Spread;

    public AudioRolloff Rolloff;
    public float MinDistance = 1;
    public float MaxDistance = 500;

    /// <summary>Volume over distance (0 to 1 = the maximum distance) for the custom rolloff.</summary>
    public Curve? CustomRolloff;

    [Designer]
    private AudioClip? _clip;

    private Voice? _voice;

    /// <summary>A playing source goes on with the new clip from its start.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (ReferenceEquals(_clip, value))
                return;
            _clip = value;
            if (IsPlaying)
                Play();
        }
    }

    /// <summary>Also true while it waits for its clip and while the application is put away.</summary>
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

    /// <summary>From the start of the clip.</summary>
    public void Play()
    {
        Stop();
        if (_clip is null || !IsActiveAndEnabled)
            return;
        // Long pieces are made only where they are heard.
        if (AudioSystem.Mix.HasDevice || _clip.ExpectedSeconds == 0)
        {
            var making = _clip.Prepare();
            // In simulated time the end of a sound must not depend on how fast the machine computes it.
            if (!AudioSystem.Mix.HasDevice && !Screen.IsWatched)
                making.Wait();
        }
        _voice = AudioSystem.Start(this, _clip);
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
    }

    protected override void OnDisabled() => Stop();
}
