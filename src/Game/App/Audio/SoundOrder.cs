using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>When, where and how somebody wants to hear a sound.</summary>
public readonly record struct SoundOrder
{
    public float Delay { get; init; }

    public Vector3 Place { get; init; }

    /// <summary>It counts instead of the place.</summary>
    public Transform? FollowTarget { get; init; }

    /// <summary>Isn't called when another sound takes the place of this one.</summary>
    public Action? OnCompleted { get; init; }

    /// <summary>For finding it again.</summary>
    public string? Tag { get; init; }

    public SoundRepeat Repeat { get; init; }
}

/// <summary>What happens when a sound of the same group is playing already. Those below the first can be joined.</summary>
[Flags]
public enum SoundRepeat
{
    /// <summary>Both are heard.</summary>
    Beside = 0,

    /// <summary>The one that plays begins again.</summary>
    Restart = 1,

    Louder = 2,
    Higher = 4,
}
