using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>How a tween runs. What is left out is up to each tween: fades speed up and slow down, and show their start at once.</summary>
public readonly record struct TweenOptions
{
    public Easing.EaseType? Ease { get; init; }

    /// <summary>Seconds before it begins.</summary>
    public float Delay { get; init; }

    /// <summary>The first value is shown during the delay already.</summary>
    public bool? ShowsStart { get; init; }

    public Action? OnComplete { get; init; }

    /// <summary>The tween ends when this object is switched off or destroyed. A tween that changes an object or element always ends with that one.</summary>
    public SceneObject? Owner { get; init; }

    /// <summary>The tween slows down with the game, and stops while that is paused.</summary>
    public bool InGameTime { get; init; }

    public Tweening.CancellationToken? Cancellation { get; init; }

    /// <summary>Fills in what was left out.</summary>
    internal TweenOptions Or(SceneObject owner, Easing.EaseType ease = Easing.EaseType.Linear, bool showsStart = false) =>
        this with
        {
            Owner = owner,
            Ease = Ease ?? ease,
            ShowsStart = ShowsStart ?? showsStart,
        };
}
