/*
 * Multiplies the object's scale by a factor that rises from 1 to PopScale and falls back to 1.
 * TriggerPop restarts the clock, OnUpdate advances it through UpdatePop, and the end of the fall
 * raises the callback. The static Pop does this with a component of its own, which it destroys at
 * the end.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Lets its object jump to a larger size and shrink back.</summary>
public sealed class ScalePopper : Component
{
    public float PopScale = 2;
    public float PopTime;
    public float UnpopTime = 0.2f;
    public Easing.EaseType PopEasing = Easing.EaseType.EaseInSine;
    public Easing.EaseType UnpopEasing = Easing.EaseType.EaseInSine;

    private readonly AutoEvent _popEnded = new();
    private Vector3 _baseScale;
    private float _popClock;
    private bool _isPopping;

    /// <summary>Pops an object with a popper that is removed afterwards.</summary>
    public static void Pop(
        SceneObject obj,
        float popScale = 2,
        float popTime = 0,
        float unpopTime = 0.2f,
        Easing.EaseType popEasing = Easing.EaseType.EaseInSine,
        Easing.EaseType unpopEasing = Easing.EaseType.EaseInSine,
        Action? onEndPop = null
    )
    {
        var other = obj.Get<ScalePopper>();
        var popper = obj.Add<ScalePopper>();
        // The object may be in the middle of a pop, so the scale read at creation can be too
        // large; the other popper knows the true one.
        if (other is not null)
            popper._baseScale = other._baseScale;
        popper.PopScale = popScale;
        popper.PopTime = popTime;
        popper.UnpopTime = unpopTime;
        popper.PopEasing = popEasing;
        popper.UnpopEasing = unpopEasing;
        popper.TriggerPop(() =>
        {
            popper.Destroy();
            onEndPop?.Invoke();
        });
    }

    public void TriggerPop(Action? onEnd = null)
    {
        _isPopping = true;
        _popClock = 0;
        _popEnded.AddNext(onEnd);
    }

    public void UpdatePop(float dt) => Transform.LocalScale = _baseScale * (_isPopping ? Advance(dt) : 1);

    protected override void OnCreated() => _baseScale = Transform.LocalScale;

    protected override void OnUpdate() => UpdatePop(Clock.Delta);

    private float Advance(float dt)
    {
        _popClock += dt;
        float scale =
            _popClock < PopTime
                ? Easing.Ease(PopEasing, _popClock, PopTime, 1, PopScale)
                : Easing.Ease(UnpopEasing, _popClock - PopTime, UnpopTime, PopScale, 1);
        if (_popClock >= PopTime && scale <= 1)
            EndPop();
        // The lower bound lets the last frame land on the base scale exactly, and Math.Max keeps
        // Math.Clamp from throwing when PopScale is below 1.
        return Math.Clamp(scale, 1, Math.Max(1, PopScale));
    }

    private void EndPop()
    {
        // Cleared first, so that a callback can trigger the next pop.
        _isPopping = false;
        _popEnded.Raise();
    }
}
