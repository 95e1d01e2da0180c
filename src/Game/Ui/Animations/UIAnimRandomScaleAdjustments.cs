using System.Numerics;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Grows or shrinks its object to a random multiple of its first scale now and then.</summary>
public sealed class UIAnimRandomScaleAdjustments : UIAnim
{
    /// <summary>Seconds between two changes.</summary>
    public Range Interval = new(0.4f, 1.4f);

    public Range TweenDuration = new(0.2f, 0.4f);
    public Range Scale = new(0.92f, 1.06f);

    private Vector3 _initScale;
    private float _untilNext;

    protected override void OnCreated() => _initScale = Transform.LocalScale;

    protected override void OnEnabled() => _untilNext = Interval.GetRandom();

    protected override void OnUpdate()
    {
        _untilNext -= Clock.UnscaledDelta;
        if (_untilNext > 0)
            return;
        Tweening.TweenLocalScale(this, _initScale * Scale.GetRandom(), TweenDuration.GetRandom());
        _untilNext = Interval.GetRandom();
    }
}
