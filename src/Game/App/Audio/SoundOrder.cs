using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Audio;

/// <summary>An order to play a sound: when, where and how.</summary>
public readonly record struct SoundOrder
{
    public float Delay { get; init; }

    public Vector3 Point { get; init; }

    /// <summary>The object that the sound stays with. The place is ignored then.</summary>
    public Transform? FollowTarget { get; init; }

    /// <summary>Not called when another sound takes the place of this one.</summary>
    public Action<SoundEffect>? OnCompleted { get; init; }

    /// <summary>A name by which the sound can be found.</summary>
    public string? Tag { get; init; }

    public SoundRepeat Repeat { get; init; }
}

/// <summary>
/// What happens when a sound of the same group is playing already. All values but <see cref="SoundRepeat.Beside"/> can be combined.
/// </summary>
[Flags]
public enum SoundRepeat
{
    /// <summary>Both sounds are heard.</summary>
    Beside = 0,

    /// <summary>The sound that is playing begins again.</summary>
    Restart = 1,

    Louder = 2,
    Higher = 4,

    /// <summary>Nothing begins if no sound of the group is playing.</summary>
    OnlyIfPlaying = 8,
}
