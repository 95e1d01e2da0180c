/*
 * Tweens one side of the element's SizeDelta from From to the size it had at the first Play since
 * it was enabled. Enabling may start the tween and Play may restart it. Disabling cancels it,
 * writes the full size back and forgets that size, so that the next enabling measures afresh.
 */
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Grows its element's width or height to what it was when the animation started.</summary>
public sealed class UIAnimExpand : UIAnim
{
    public bool PlayOnEnable = true;
    public Axis WidthOrHeight;
    public float From;
    public float Delay;
    public float Duration = 0.25f;
    public Easing.EaseType EaseType = Easing.EaseType.EaseOutCircle;

    private readonly Tweening.CancellationToken _running = new();
    private float? _initValue;

    private float Value
    {
        get => WidthOrHeight == Axis.Horizontal ? Rect.SizeDelta.X : Rect.SizeDelta.Y;
        set => Rect.SizeDelta = WidthOrHeight == Axis.Horizontal ? Rect.SizeDelta with { X = value } : Rect.SizeDelta with { Y = value };
    }

    /// <summary>Played again while it grows, it still ends at the full size.</summary>
    public void Play(float delay = 0)
    {
        // One token serves all plays, so the old tween must be cancelled before the new one is
        // given it.
        _running.Cancel();
        // Only the first play measures. A replay when 40 of 100 are reached would otherwise take
        // 40 as its goal.
        _initValue ??= Value;
        Tweening.Expand(
            Rect,
            WidthOrHeight,
            From,
            Duration,
            to: _initValue,
            how: new()
            {
                Ease = EaseType,
                Delay = delay,
                Owner = Object,
                Cancellation = _running,
            }
        );
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play(Delay);
    }

    protected override void OnDisabled()
    {
        _running.Cancel();
        if (_initValue is { } value)
            Value = value;
        _initValue = null;
    }
}
