/*
 * Colours the graphic by the time that UIAnimPlayable counts, from StartColor at 0 to EndColor at
 * AnimTime.
 */
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Takes the picture on its object from one colour to another.</summary>
public sealed class UIAnimImageColorLerp : UIAnimPlayable<UIAnimImageColorLerp>
{
    public Color StartColor = Color.Black;
    public Color EndColor = Color.White;
    public float AnimTime = 1;

    private Graphic _image = null!;

    protected override float Duration => AnimTime;

    protected override void OnCreated()
    {
        _image = Get<Graphic>()!;
        // Show divides by AnimTime, so it must not be 0.
        if (AnimTime <= 0)
            AnimTime = 1;
    }

    protected override void Show(float time)
    {
        // Time is negative during the delay, when the graphic keeps the colour it has.
        if (time >= 0)
            _image.Color = Color.Lerp(StartColor, EndColor, time / AnimTime);
    }
}
