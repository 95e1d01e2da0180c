using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Scales its element by a curve over time.</summary>
public sealed class UIAnim_Scale : UIAnim
{
    private static readonly Curve PulseCurve = new(new CurveKey(0, 1), new CurveKey(0.5f, 1.2f), new CurveKey(1, 1)) { Ends = CurveEnd.Loop };

    public Curve? _curve;
    public float _delay;

    private Vector3 _initScale;
    private float _time;

    /// <summary>Lets an object pulse for ever.</summary>
    public static UIAnim_Scale Pulse(SceneObject targ)
    {
        var anim = targ.Add<UIAnim_Scale>();
        anim._curve = PulseCurve;
        return anim;
    }

    protected override void OnCreated() => _initScale = Transform.LocalScale;

    protected override void OnEnabled()
    {
        _time = -_delay;
        Step();
    }

    protected override void OnUpdate() => Step();

    private void Step()
    {
        if (_curve is null || (_curve.Ends == CurveEnd.Clamp && _time >= _curve.EndTime))
            return;
        _time += Clock.UnscaledDelta;
        Transform.LocalScale = _initScale * _curve.At(Math.Max(0, _time));
    }
}
