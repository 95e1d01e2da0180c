/*
 * Flies a pooled icon from a start to a target, with an optional burst at the beginning. The pool
 * hands itself over when it instantiates the icon, then Initialise sets up a flight and OnUpdate
 * advances it until Land runs the callback and gives the object back. The burst moves the start
 * point rather than the icon, and the icon is placed between that drifting point and the fixed
 * target. The trail gradients are static, built once from the first icon that has a template.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>One icon on its way from where something was earned to the counter that it belongs to.</summary>
public sealed class UIReward : Component, PrefabPool.IPoolCallbacks
{
    private const float VelocityDecayLambda = 0.3f;
    private const float InitImpulseVelSmall = 2000;
    private const float InitImpulseVelExplode = 5000;

    private static readonly Vector2 ShimmerPosLeft = new(-120, 0);
    private static readonly Vector2 ShimmerPosRight = new(120, 0);

    // One for all icons.
    private static bool _hasInitedTrailGradients;
    private static Gradient? _trailGradientCredit;
    private static Gradient? _trailGradientGem;
    private static Gradient? _trailGradientShard;
    private static Gradient? _trailGradientXp;

    /// <summary>Over the time of the flight, 0 to 1.</summary>
    public Curve ScaleCurve = Curve.Linear(0, 1, 1, 1);
    public Image? ImgIcon;

    /// <summary>The icon's bright double; only the part under the shimmer shows.</summary>
    public Image? ImgIconShimmerMask;
    public InterfaceRect? TransShimmer;
    public MovingTrail? TrailRenderer;

    public Sprite? IconSpriteCredit;
    public Sprite? IconSpriteGem;
    public Sprite? IconSpriteShard;
    public Sprite? IconSpriteXp;

    public Color TrailColorCredit;
    public Color TrailColorGem;
    public Color TrailColorShard;
    public Color TrailColorXp;

    private PrefabPool? _parentPool;
    private Vector2 _srcPos;
    private Vector2 _dstPos;
    private Vector2 _velocity;
    private float _timeNormalized;
    private float _moveDuration;
    private Action? _endFunc;

    /// <summary>
    /// Clearing the flag is enough: the next icon instantiated with a trail gradient overwrites all
    /// four gradients.
    /// </summary>
    static UIReward() => StaticState.OnReset(() => _hasInitedTrailGradients = false);

    public enum RewardType
    {
        COIN,
        XP,
        GEM,
        SHARD,
    }

    /// <summary>How far a burst spreads before it is pulled to its target.</summary>
    public enum InitialImpulse
    {
        None,
        Small,
        Explode,
    }

    private InterfaceRect Rect => (InterfaceRect)Transform;

    /// <summary>Places are those of the parent, the duration is in seconds.</summary>
    public void Initialise(RewardType type, Vector2 srcPos, Vector2 dstPos, Action? endFunc, InitialImpulse initialImpulse, float moveDuration)
    {
        (_srcPos, _dstPos, _endFunc, _moveDuration) = (srcPos, dstPos, endFunc, moveDuration);
        _timeNormalized = 0;
        // The impulse is a top speed in units per second; the random vector, at most 1 long, gives
        // direction and share. None multiplies it by 0, which leaves a straight flight.
        _velocity =
            RandomInCircle()
            * initialImpulse switch
            {
                InitialImpulse.Small => InitImpulseVelSmall,
                InitialImpulse.Explode => InitImpulseVelExplode,
                _ => 0,
            };
        Rect.AnchoredPosition = srcPos;
        Rect.LocalScale = Vector3.One;
        // Comes after the move to the start, because it clears the trail, which should begin there
        // and not where the last flight ended.
        Wear(type);
    }

    /// <summary>Ends the flight now.</summary>
    public void Land()
    {
        // The callback is taken out before it runs, so a further call to Land can't invoke it
        // twice. It runs before the icon returns to the pool.
        var onLanding = _endFunc;
        _endFunc = null;
        onLanding?.Invoke();
        _parentPool.OrNone()?.ReturnToPool(Object);
    }

    void PrefabPool.IPoolCallbacks.OnInstantiated(PrefabPool pool)
    {
        _parentPool = pool;
        // The colours of the first icon with a gradient count for all later ones. An icon without
        // one leaves the flag unset, so another can still supply the template.
        if (_hasInitedTrailGradients || TrailRenderer.OrNone()?.Gradient is not { } template)
            return;
        _hasInitedTrailGradients = true;
        _trailGradientCredit = template.InColor(TrailColorCredit);
        _trailGradientGem = template.InColor(TrailColorGem);
        _trailGradientShard = template.InColor(TrailColorShard);
        _trailGradientXp = template.InColor(TrailColorXp);
    }

    void PrefabPool.IPoolCallbacks.OnAllocatedFromPool() { }

    void PrefabPool.IPoolCallbacks.OnReturnToPool() { }

    protected override void OnUpdate()
    {
        // Unscaled time keeps the icons flying when the game's time scale is slowed or zero.
        float time = Clock.UnscaledDelta;
        _srcPos += _velocity * time;
        _velocity *= 1 - MathHelper.LambdaDecay(VelocityDecayLambda, time);
        // The cap makes the last placement land exactly on the target: 0.98 plus a step of 0.03
        // gives 1, not 1.01.
        _timeNormalized = MathF.Min(1, _timeNormalized + time / _moveDuration);
        Place();
        if (_timeNormalized >= 1)
            Land();
    }

    private static Vector2 RandomInCircle()
    {
        // The square root spreads the points evenly over the disc. Without it they would crowd at
        // the centre: a quarter of the area lies within half the radius, and a root below 0.5
        // needs a number below 0.25.
        var (sine, cosine) = MathF.SinCos(SharedRandom.Range(0, MathF.Tau));
        return new Vector2(cosine, sine) * MathF.Sqrt(SharedRandom.Range(0f, 1f));
    }

    private void Wear(RewardType type)
    {
        var (icon, trail) = type switch
        {
            RewardType.COIN => (IconSpriteCredit, _trailGradientCredit),
            RewardType.GEM => (IconSpriteGem, _trailGradientGem),
            RewardType.SHARD => (IconSpriteShard, _trailGradientShard),
            RewardType.XP => (IconSpriteXp, _trailGradientXp),
            _ => (null, null),
        };
        if (ImgIcon)
            ImgIcon!.Sprite = icon;
        if (ImgIconShimmerMask)
            ImgIconShimmerMask!.Sprite = icon;
        if (TrailRenderer.OrNone() is not { } ribbon)
            return;
        // A type without a gradient gets an invisible trail, not the colour of the icon's previous
        // flight.
        ribbon.Gradient = trail ?? Gradient.Fading(Color.Clear);
        ribbon.Clear();
    }

    private void Place()
    {
        // The drift of the start counts less as time passes: at 0.25 three quarters of it show, at
        // 1 none, so a burst never shifts the landing place.
        Rect.AnchoredPosition = Vector2.Lerp(_srcPos, _dstPos, _timeNormalized);
        float scale = ScaleCurve.At(_timeNormalized);
        Rect.LocalScale = new Vector3(scale);
        if (TrailRenderer)
            TrailRenderer!.WidthMultiplier = scale;
        if (!TransShimmer)
            return;
        var shimmer = Vector2.Lerp(ShimmerPosLeft, ShimmerPosRight, _timeNormalized);
        TransShimmer!.AnchoredPosition = shimmer;
        // The opposite offset cancels the shimmer's: at the start -120 against 120, halfway 0
        // against 0. The double thus keeps its place while the shimmer sweeps across.
        if (ImgIconShimmerMask)
            ImgIconShimmerMask!.Rect.AnchoredPosition = -shimmer;
    }
}
