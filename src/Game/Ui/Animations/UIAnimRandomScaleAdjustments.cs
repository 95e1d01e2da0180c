using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Now and then grows or shrinks to a random multiple of its first scale.</summary>
public sealed class UIAnim_RandomScaleAdjustments : UIAnim
{
    public Range _interval = new(1, 3);
    public Range _tweenDuration = new(0.3f, 0.6f);
    public Range _scaleRange = new(0.9f, 1.1f);

    private Vector3 _initScale;
    private float _adjustScaleCountdown;

    protected override void OnCreated() => _initScale = Transform.LocalScale;

    protected override void OnEnabled() => _adjustScaleCountdown = _interval.GetRandom();

    protected override void OnUpdate()
    {
        _adjustScaleCountdown -= Clock.UnscaledDelta;
        if (_adjustScaleCountdown > 0)
            return;
        AnimationHelper.TweenLocalScale(this, _initScale * _scaleRange.GetRandom(), _tweenDuration.GetRandom());
        _adjustScaleCountdown = _interval.GetRandom();
    }
}
