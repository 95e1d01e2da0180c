using System.Numerics;
using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>One icon on its way from where something was earned to the counter that it belongs to.</summary>
public sealed class UIReward : Component, PrefabPool.IPoolCallbacks
{
    private const float VELOCITY_DECAY_LAMBDA = 0.3f;
    private const float INIT_IMPULSE_VEL__SMALL = 2000;
    private const float INIT_IMPULSE_VEL__EXPLODE = 5000;

    private static readonly Vector2 SHIMMER_POS_LEFT = new(-120, 0);
    private static readonly Vector2 SHIMMER_POS_RIGHT = new(120, 0);

    // One for all icons.
    private static bool _hasInitedTrailGradients;
    private static Gradient? _trailGradient_Credit;
    private static Gradient? _trailGradient_Gem;
    private static Gradient? _trailGradient_Shard;
    private static Gradient? _trailGradient_Xp;

    /// <summary>Over the time of the flight, 0 to 1.</summary>
    public Curve _scaleCurve = Curve.Linear(0, 1, 1, 1);
    public Image? _imgIcon;

    /// <summary>The icon's bright double; only the part under the shimmer shows.</summary>
    public Image? _imgIconShimmerMask;
    public InterfaceRect? _transShimmer;
    public MovingTrail? _trailRenderer;

    public Sprite? _iconSprite_Credit;
    public Sprite? _iconSprite_Gem;
    public Sprite? _iconSprite_Shard;
    public Sprite? _iconSprite_Xp;

    public Color _trailColor_Credit;
    public Color _trailColor_Gem;
    public Color _trailColor_Shard;
    public Color _trailColor_Xp;

    private PrefabPool? _parentPool;
    private Vector2 _srcPos;
    private Vector2 _dstPos;
    private Vector2 _velocity;
    private float _timeNormalized;
    private float _moveDuration;
    private Action? _endFunc;

    static UIReward() => StaticState.OnReset(() => _hasInitedTrailGradients = false);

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

    /// <summary>Places are those of the parent, the duration is in seconds.</summary>
    public void Initialise(eRewardType type, Vector2 srcPos, Vector2 dstPos, Action? endFunc, eInitialImpulse initialImpulse, float moveDuration)
    {
        (_srcPos, _dstPos, _endFunc, _moveDuration) = (srcPos, dstPos, endFunc, moveDuration);
        _timeNormalized = 0;
        _velocity =
            RandomInCircle()
            * initialImpulse switch
            {
                eInitialImpulse.SMALL => INIT_IMPULSE_VEL__SMALL,
                eInitialImpulse.EXPLODE => INIT_IMPULSE_VEL__EXPLODE,
                _ => 0,
            };
        Rect.AnchoredPosition = srcPos;
        Rect.LocalScale = Vector3.One;
        Wear(type);
    }

    /// <summary>Ends the flight now.</summary>
    public void Land()
    {
        var onLanding = _endFunc;
        _endFunc = null;
        onLanding?.Invoke();
        _parentPool.OrNone()?.ReturnToPool(Object);
    }

    void PrefabPool.IPoolCallbacks.OnInstantiated(PrefabPool pool)
    {
        _parentPool = pool;
        if (_hasInitedTrailGradients || _trailRenderer.OrNone()?.Gradient is not { } template)
            return;
        _hasInitedTrailGradients = true;
        _trailGradient_Credit = template.InColor(_trailColor_Credit);
        _trailGradient_Gem = template.InColor(_trailColor_Gem);
        _trailGradient_Shard = template.InColor(_trailColor_Shard);
        _trailGradient_Xp = template.InColor(_trailColor_Xp);
    }

    void PrefabPool.IPoolCallbacks.OnAllocatedFromPool() { }

    void PrefabPool.IPoolCallbacks.OnReturnToPool() { }

    protected override void OnUpdate()
    {
        float time = Clock.UnscaledDelta;
        _srcPos += _velocity * time;
        _velocity *= 1 - MathHelper.LambdaDecay(VELOCITY_DECAY_LAMBDA, time);
        _timeNormalized = MathF.Min(1, _timeNormalized + time / _moveDuration);
        Place();
        if (_timeNormalized >= 1)
            Land();
    }

    private static Vector2 RandomInCircle()
    {
        var (sine, cosine) = MathF.SinCos(SharedRandom.Range(0, MathF.Tau));
        return new Vector2(cosine, sine) * MathF.Sqrt(SharedRandom.Range(0f, 1f));
    }

    private void Wear(eRewardType type)
    {
        var (icon, trail) = type switch
        {
            eRewardType.COIN => (_iconSprite_Credit, _trailGradient_Credit),
            eRewardType.GEM => (_iconSprite_Gem, _trailGradient_Gem),
            eRewardType.SHARD => (_iconSprite_Shard, _trailGradient_Shard),
            eRewardType.XP => (_iconSprite_Xp, _trailGradient_Xp),
            _ => (null, null),
        };
        if (_imgIcon)
            _imgIcon!.Sprite = icon;
        if (_imgIconShimmerMask)
            _imgIconShimmerMask!.Sprite = icon;
        if (_trailRenderer.OrNone() is not { } ribbon)
            return;
        ribbon.Gradient = trail ?? Gradient.Fading(Color.Clear);
        ribbon.Clear();
    }

    private void Place()
    {
        Rect.AnchoredPosition = Vector2.Lerp(_srcPos, _dstPos, _timeNormalized);
        float scale = _scaleCurve.At(_timeNormalized);
        Rect.LocalScale = new Vector3(scale);
        if (_trailRenderer)
            _trailRenderer!.WidthMultiplier = scale;
        if (!_transShimmer)
            return;
        var shimmer = Vector2.Lerp(SHIMMER_POS_LEFT, SHIMMER_POS_RIGHT, _timeNormalized);
        _transShimmer!.AnchoredPosition = shimmer;
        if (_imgIconShimmerMask)
            _imgIconShimmerMask!.Rect.AnchoredPosition = -shimmer;
    }
}
