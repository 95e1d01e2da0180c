using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>A picture that has just appeared gets its light by and by.</summary>
public sealed class UIAnimLightUp : UIAnim
{
    public float Seconds = 0.8f;

    /// <summary>Until it starts.</summary>
    public float Delay;

    private Graphic _picture = null!;
    private Color _lit;
    private float _time;

    protected override void OnStart()
    {
        _picture = Get<Graphic>()!;
        _lit = _picture.Color;
        _time = -Delay;
        Show();
    }

    protected override void OnUpdate()
    {
        if (_time >= Seconds)
            return;
        _time += Clock.UnscaledDelta;
        Show();
    }

    private void Show() => _picture.Color = Color.Lerp(Color.Black.WithAlpha(_lit.A), _lit, Scalars.SmoothStep(Scalars.Clamp01(_time / Seconds)));
}
