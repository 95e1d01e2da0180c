using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Audio;

/// <summary>One channel of the mixer. Its own level is scaled by all groups above it.</summary>
public sealed class MixerGroup
{
    internal const float Silence = -80;

    private readonly MixerGroup? _parent;
    private float _factor;

    internal MixerGroup(MixerGroup? parent, float level)
    {
        _parent = parent;
        Level = level;
    }

    /// <summary>Level in decibels, -80 to 0.</summary>
    internal float Level
    {
        get;
        set
        {
            field = value;
            _factor = value <= Silence ? 0 : MathF.Pow(10, value / 20);
        }
    }

    /// <summary>Factor for the samples, in which the levels of all groups above are included.</summary>
    internal float Gain => _factor * (_parent?.Gain ?? 1);
}

/// <summary>A tree of groups whose levels have names.</summary>
public sealed class AudioMixer
{
    private readonly Dictionary<string, MixerGroup> _groups = [];

    /// <summary>Adds a group below another one, or at the top.</summary>
    public MixerGroup Add(string levelName, MixerGroup? parent = null, float level = 0) =>
        _groups[levelName] = new MixerGroup(parent, level);

    /// <summary>Level of a group in decibels; silence for an unknown name.</summary>
    public float GetLevel(string name) => _groups.TryGetValue(name, out var group) ? group.Level : MixerGroup.Silence;

    public void SetLevel(string name, float decibels)
    {
        if (_groups.TryGetValue(name, out var group))
            group.Level = Math.Clamp(decibels, MixerGroup.Silence, 0);
        else
            Log.Warning($"The mixer has no level \"{name}\"");
    }
}
