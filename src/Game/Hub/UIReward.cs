using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>One icon on its way from where something was earned to the counter that it belongs to.</summary>
public sealed class UIReward : Component
{
    private const float VELOCITY_DECAY_LAMBDA = 0.3f;
    private const float INIT_IMPULSE_VEL__SMALL = 1000;
    private const float INIT_IMPULSE_VEL__EXPLODE = 2500;

    public MovingTrail? _trailRenderer;
    public Curve _scaleCurve = new(new(0, 0.4f), new(0.2f, 1), new(0.8f, 1), new(1, 0.6f));

    private Vector2 _srcPos;
    private Vector2 _dstPos;
    private Vector2 _velocity;
    private float _timeNormalized;
    private float _moveDuration;
    private Action<UIReward>? _endFunc;

    public enum eRewardType
    {
        COIN,
        XP,
        GEM,
        SHARD,
    }

    /// <summary>How far a burst spreads before it is pulled to its target.</summary>
    public enum eInitialImpulse
    {
        NONE,
        SMALL,
        EXPLODE,
    }

    private InterfaceRect Rect => (InterfaceRect)Transform;

    /// <summary>Places are those of the parent.</summary>
    public void Initialise(Vector2 srcPos, Vector2 dstPos, Action<UIReward> endFunc, eInitialImpulse initialImpulse, float moveDuration)
    {
        (_srcPos, _dstPos, _endFunc, _moveDuration) = (srcPos, dstPos, endFunc, moveDuration);
        _timeNormalized = 0;
        _velocity =
            RandomDrift()
            * initialImpulse switch
            {
                eInitialImpulse.SMALL => INIT_IMPULSE_VEL__SMALL,
                eInitialImpulse.EXPLODE => INIT_IMPULSE_VEL__EXPLODE,
                _ => 0,
            };
        Place();
        _trailRenderer.OrNone()?.Clear();
    }

    protected override void OnUpdate()
    {
        float time = Clock.UnscaledDelta;
        _srcPos += _velocity * time;
        _velocity *= 1 - MathHelper.LambdaDecay(VELOCITY_DECAY_LAMBDA, time);
        _timeNormalized = MathF.Min(1, _timeNormalized + time / _moveDuration);
        Place();
        if (_timeNormalized >= 1)
            _endFunc?.Invoke(this);
    }

    private static Vector2 RandomDrift()
    {
        var (sine, cosine) = MathF.SinCos(SharedRandom.Range(0, MathF.Tau));
        return new Vector2(cosine, sine) * MathF.Sqrt(SharedRandom.Range(0f, 1f));
    }

    private void Place()
    {
        Rect.AnchoredPosition = Vector2.Lerp(_srcPos, _dstPos, _timeNormalized);
        float scale = _scaleCurve.At(_timeNormalized);
        Rect.LocalScale = new Vector3(scale);
        if (_trailRenderer)
            _trailRenderer!.WidthMultiplier = scale;
    }
}
