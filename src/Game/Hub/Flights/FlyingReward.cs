/*
 * Flies an icon from a start to an aim, thrown off the straight line by a random impulse, and runs
 * an action when the flight ends. Instances are made to be used again: OnInstanceCreated resets
 * time and size, and Initialise sets places, duration, impulse and look; both are needed before
 * the first OnUpdate. OnUpdate advances the flight in real time, lets Place draw it and finally
 * passes the icon to its destroyer. The landing action runs from OnDestroyInstance, so a flight
 * that is cut short counts too.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Flights;

/// <summary>An icon that flies from where something was earned to its counter.</summary>
public sealed class FlyingReward : InterfacePart, IManagedInstance<FlyingReward>
{
    private const float VelocityDecayLambda = 0.3f;
    private const float InitImpulseVelSmall = 2000;
    private const float InitImpulseVelExplode = 5000;

    private static readonly Vector2 ShimmerPosLeft = new(-120, 0);
    private static readonly Vector2 ShimmerPosRight = new(120, 0);

    /// <summary>The icon's size over the time of the flight, 0 to 1.</summary>
    public Curve ScaleCurve = Curve.Linear(0, 1, 1, 1);
    public Image? IconPicture;

    /// <summary>The icon's bright double, of which only the part under the shimmer is seen.</summary>
    public Image? BrightIcon;
    public InterfaceRect? Shimmer;
    public MovingTrail? TrailRenderer;

    private IObjectDestroyer<FlyingReward>? _destroyer;
    private Vector2 _srcPos;
    private Vector2 _dstPos;
    private Vector2 _velocity;
    private float _timeNormalized;
    private float _moveDuration;
    private Action? _onLanding;

    /// <summary>
    /// One node serves the instance for life, so that a list can link and unlink it without a
    /// search.
    /// </summary>
    public FlyingReward() => InstanceListNode = new LinkedListNode<FlyingReward>(this);

    public LinkedListNode<FlyingReward> InstanceListNode { get; }

    IObjectDestroyer<FlyingReward>? IManagedInstance<FlyingReward>.InstanceDestroyer
    {
        set => _destroyer = value;
    }

    /// <summary>Places are in the parent's coordinates, the duration is in seconds.</summary>
    public void Initialise(
        RewardLook look,
        Vector2 srcPos,
        Vector2 dstPos,
        Action? onLanding,
        InitialImpulse initialImpulse,
        float moveDuration
    )
    {
        Maths.CheckNan(srcPos, $"start of {Name}");
        Maths.CheckNan(dstPos, $"aim of {Name}");
        (_srcPos, _dstPos, _onLanding, _moveDuration) = (srcPos, dstPos, onLanding, moveDuration);
        // The random vector is at most 1 long, so the constants are top speeds; None gives a
        // straight flight.
        _velocity =
            RandomInCircle()
            * initialImpulse switch
            {
                InitialImpulse.Small => InitImpulseVelSmall,
                InitialImpulse.Explode => InitImpulseVelExplode,
                InitialImpulse.None => 0,
            };
        // Set before Wear clears the trail, so that no ribbon is drawn from the old place to the
        // new start.
        Rect.AnchoredPosition = srcPos;
        Wear(look);
    }

    /// <summary>
    /// Without the reset, a used icon would still have time 1 and land in its first frame.
    /// </summary>
    void IManagedInstance<FlyingReward>.OnInstanceCreated() => (_timeNormalized, Rect.LocalScale) = (0, Vector3.One);

    /// <summary>Counts the reward as arrived, whatever has ended the flight.</summary>
    void IManagedInstance<FlyingReward>.OnDestroyInstance()
    {
        // Forgotten before it is run, so that the action can't run twice for one flight.
        var onLanding = _onLanding;
        _onLanding = null;
        onLanding?.Invoke();
    }

    protected override void OnUpdate()
    {
        float time = Clock.UnscaledDelta;
        // The impulse moves the start, not the icon. Its effect fades as the blend nears the aim:
        // a drift of 400 units shows as only 100 at time 0.75 and as none on landing.
        _srcPos += _velocity * time;
        _velocity *= 1 - Maths.LambdaDecay(VelocityDecayLambda, time);
        // Held at 1, so that a long frame doesn't carry the icon past its aim.
        _timeNormalized = MathF.Min(1, _timeNormalized + time / _moveDuration);
        Place();
        if (_timeNormalized >= 1)
            _destroyer.OrNone()?.DestroyObject(this);
    }

    /// <summary>
    /// The root spreads the points evenly over the disc: a quarter of them fall within half the
    /// radius, where a quarter of the area lies.
    /// </summary>
    private static Vector2 RandomInCircle() => SharedRandom.OnUnitCircle * MathF.Sqrt(SharedRandom.Range(0f, 1f));

    private void Wear(RewardLook look)
    {
        if (IconPicture)
            IconPicture.Sprite = look.Picture;
        if (BrightIcon)
            BrightIcon.Sprite = look.Picture;
        if (TrailRenderer.OrNone() is not { } ribbon)
            return;
        ribbon.Gradient = look.Trail;
        ribbon.Clear();
    }

    private void Place()
    {
        Rect.AnchoredPosition = Vector2.Lerp(_srcPos, _dstPos, _timeNormalized);
        float scale = ScaleCurve.At(_timeNormalized);
        Rect.LocalScale = new Vector3(scale);
        if (TrailRenderer)
            TrailRenderer.WidthMultiplier = scale;
        if (!Shimmer)
            return;
        var shimmer = Vector2.Lerp(ShimmerPosLeft, ShimmerPosRight, _timeNormalized);
        Shimmer.AnchoredPosition = shimmer;
        // Moves against the shimmer, so that the bright icon stays in place while the shimmer
        // passes over it: at time 0.25 they stand at 60 and -60.
        if (BrightIcon)
            BrightIcon.Rect.AnchoredPosition = -shimmer;
    }
}
