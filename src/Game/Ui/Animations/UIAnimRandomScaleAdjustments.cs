using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Now and then grows or shrinks to a random multiple of its first scale.</summary>
public sealed class UIAnimRandomScaleAdjustments : UIAnim
{
    public Range Interval = new(1, 3);
    public Range TweenDuration = new(0.3f, 0.6f);
    public Range ScaleRange = new(0.9f, 1.1f);

    private Vector3 _initScale;
    private float _adjustScaleCountdown;

    protected override void OnCreated() => _initScale = Transform.LocalScale;

    protected override void OnEnabled() => _adjustScaleCountdown = Interval.GetRandom();

    protected override void OnUpdate()
    {
        _adjustScaleCountdown -= Clock.UnscaledDelta;
        if (_adjustScaleCountdown > 0)
            return;
        AnimationHelper.TweenLocalScale(this, _initScale * ScaleRange.GetRandom(), TweenDuration.GetRandom());
        _adjustScaleCountdown = Interval.GetRandom();
    }
}
