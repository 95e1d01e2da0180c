/*
 * Multiplies the scale read at creation by a curve's value, at a time that begins at -Delay on
 * each enabling and advances with unscaled time. A clamped curve is stepped only until its end; a
 * looping one goes on until the object is disabled, which restores the first scale.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Scales its element by a curve over time.</summary>
public sealed class UIAnimScale : UIAnim, IArrival
{
    private static readonly Curve PulseCurve = new(new CurveKey(0, 1), new CurveKey(0.5f, 1.2f), new CurveKey(1, 1))
    {
        Ends = CurveEnd.Loop,
    };

    public Curve? Curve;

    /// <summary>In seconds. Neighbours with different delays are out of step.</summary>
    public float Delay;

    private Vector3 _initScale;
    private float _time;

    public bool IsArriving => Curve is { Ends: CurveEnd.Clamp } && _time < Curve.EndTime;

    /// <summary>Lets an object pulse for ever.</summary>
    public static UIAnimScale Pulse(SceneObject targ)
    {
        var anim = targ.Add<UIAnimScale>();
        anim.Curve = PulseCurve;
        return anim;
    }

    /// <summary>
    /// Leaves the time alone, so the animation goes on after a measurement. During the delay, say
    /// at -0.3, the curve's value at 0 is shown.
    /// </summary>
    public void Pose(bool isAtRest) => Transform.LocalScale = _initScale * Curve!.At(isAtRest ? Curve.EndTime : MathF.Max(0, _time));

    protected override void OnCreated() => _initScale = Transform.LocalScale;

    protected override void OnEnabled()
    {
        _time = -Delay;
        Step();
    }

    protected override void OnDisabled() => Transform.LocalScale = _initScale;

    protected override void OnUpdate() => Step();

    private void Step()
    {
        // Curve may still be null when the element is enabled, as Pulse sets it only after adding
        // the component.
        if (Curve is null || (Curve.Ends == CurveEnd.Clamp && !IsArriving))
            return;
        _time += Clock.UnscaledDelta;
        Pose(isAtRest: false);
    }
}
