using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>An endless pulse of scale and alpha, on the game's time.</summary>
public sealed class UIAnim_PulseFade : UIAnim
{
    public float _timeSpan = 1;
    public float _phase;
    public Vector3 _scaleStart = Vector3.One;
    public Vector3 _scaleEnd = Vector3.One;
    public Curve? _animCurveAlpha;

    private Graphic? _image;

    protected override void OnCreated() => _image = Get<Graphic>();

    protected override void OnUpdate()
    {
        if (_timeSpan <= 0)
            return;
        float progress = (float)((Clock.Time + _phase) % _timeSpan) / _timeSpan;
        Transform.LocalScale = Vector3.Lerp(_scaleStart, _scaleEnd, progress);
        if (_image != null && _animCurveAlpha is not null)
            _image.Alpha = _animCurveAlpha.At(progress);
    }
}
