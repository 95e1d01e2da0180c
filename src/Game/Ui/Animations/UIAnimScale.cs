using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Scales its element by a curve over time.</summary>
public sealed class UIAnimScale : UIAnim
{
    private static readonly Curve PulseCurve = new(new CurveKey(0, 1), new CurveKey(0.5f, 1.2f), new CurveKey(1, 1)) { Ends = CurveEnd.Loop };

    public Curve? Curve;

    /// <summary>In seconds. Neighbours with different delays are out of step.</summary>
    public float Delay;

    private Vector3 _initScale;
    private float _time;

    /// <summary>Lets an object pulse for ever.</summary>
    public static UIAnimScale Pulse(SceneObject targ)
    {
        var anim = targ.Add<UIAnimScale>();
        anim.Curve = PulseCurve;
        return anim;
    }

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
        if (Curve is null || (Curve.Ends == CurveEnd.Clamp && _time >= Curve.EndTime))
            return;
        _time += Clock.UnscaledDelta;
        Transform.LocalScale = _initScale * Curve.At(MathF.Max(0, _time));
    }
}
