using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Lets its object jump to a larger size and shrink back.</summary>
public sealed class ScalePopper : Component
{
    public float _popScale = 2;
    public float _popTime;
    public float _unpopTime = 0.2f;
    public Easing.EaseType _popEasing = Easing.EaseType.EaseInSine;
    public Easing.EaseType _unpopEasing = Easing.EaseType.EaseInSine;

    private Vector3 _baseScale;
    private float _popClock;
    private bool _isPopping;
    private Action? _onNextPopEnd;

    /// <summary>Pops an object with a popper that goes when it is done.</summary>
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
        if (other is not null)
            popper._baseScale = other._baseScale;
        popper._popScale = popScale;
        popper._popTime = popTime;
        popper._unpopTime = unpopTime;
        popper._popEasing = popEasing;
        popper._unpopEasing = unpopEasing;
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
        _onNextPopEnd += onEnd;
    }

    public void UpdatePop(float dt) => Transform.LocalScale = _baseScale * (_isPopping ? Advance(dt) : 1);

    protected override void OnCreated() => _baseScale = Transform.LocalScale;

    protected override void OnUpdate() => UpdatePop(Clock.Delta);

    private float Advance(float dt)
    {
        _popClock += dt;
        float scale =
            _popClock < _popTime
                ? Easing.Ease(_popEasing, _popClock, _popTime, 1, _popScale)
                : Easing.Ease(_unpopEasing, _popClock - _popTime, _unpopTime, _popScale, 1);
        if (_popClock >= _popTime && scale <= 1)
            EndPop();
        return Math.Clamp(scale, 1, Math.Max(1, _popScale));
    }

    private void EndPop()
    {
        _isPopping = false;
        var onEnd = _onNextPopEnd;
        _onNextPopEnd = null;
        onEnd?.Invoke();
    }
}
