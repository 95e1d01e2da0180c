using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui;

/// <summary>Takes the picture on its object from one colour to another.</summary>
public sealed class UIAnim_ImageColorLerp : UIAnim_Playable<UIAnim_ImageColorLerp>
{
    public Color _startColor = Color.Black;
    public Color _endColor = Color.White;
    public float _animTime = 1;

    private Graphic _image = null!;

    protected override float Duration => _animTime;

    protected override void OnCreated()
    {
        _image = Get<Graphic>()!;
        if (_animTime <= 0)
            _animTime = 1;
    }

    protected override void Show(float time)
    {
        if (time >= 0)
            _image.Color = Color.Lerp(_startColor, _endColor, time / _animTime);
    }
}
