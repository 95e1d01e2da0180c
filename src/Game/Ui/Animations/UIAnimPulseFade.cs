/*
 * Turns the game clock into a progress from 0 towards 1 each frame, and sets the scale and, given
 * a graphic and a curve, the alpha from it.
 */
using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>An endless pulse of scale and alpha, on the game's time.</summary>
public sealed class UIAnimPulseFade : UIAnim
{
    public float TimeSpan = 1;
    public float Phase;
    public Vector3 ScaleStart = Vector3.One;
    public Vector3 ScaleEnd = Vector3.One;
    public Curve? AnimCurveAlpha;

    private Graphic? _image;

    protected override void OnCreated() => _image = Get<Graphic>();

    protected override void OnUpdate()
    {
        if (TimeSpan <= 0)
            return;
        // With a TimeSpan of 2 and a Phase of 0.5, clock 4 gives 4.5 % 2 = 0.5, a progress of
        // 0.25.
        float progress = (float)((Clock.Time + Phase) % TimeSpan) / TimeSpan;
        Transform.LocalScale = Vector3.Lerp(ScaleStart, ScaleEnd, progress);
        if (_image != null && AnimCurveAlpha is not null)
            _image.Alpha = AnimCurveAlpha.At(progress);
    }
}
