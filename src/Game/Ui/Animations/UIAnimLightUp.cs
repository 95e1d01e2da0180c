using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>A picture that has just appeared gets its light by and by.</summary>
public sealed class UIAnimLightUp : UIAnim
{
    public float Seconds = 0.8f;

    /// <summary>Until it starts.</summary>
    public float Delay;

    private Graphic? _picture;
    private Color _lit;

    protected override void OnStart()
    {
        _picture = Get<Graphic>()!;
        _lit = _picture.Color;
        _picture.Color = Color.Black.WithAlpha(_lit.A);
        AnimationHelper.TweenColor(_picture, _lit, Seconds, delay: Delay);
    }

    /// <summary>Whoever comes back to it has seen it already.</summary>
    protected override void OnDisabled()
    {
        if (_picture)
            _picture.Color = _lit;
    }
}
