using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>Plays a button's animation before the button acts.</summary>
public sealed class ButtonPress : Component
{
    public ClipPlayer? _animation;
    public Button? _button;
    public string _soundGroup = "";
    public Action? _action;

    /// <summary>Doesn't wait for the animation.</summary>
    public Action? _instantEffectAction;

    private float _timer;
    private float _actionDelayTime;
    private bool _isPressed;

    public void OnPress()
    {
        if (!_button || !_button.IsInteractable || _isPressed)
            return;
        _instantEffectAction?.Invoke();
        if (!_animation)
        {
            _action?.Invoke();
            return;
        }
        if (_soundGroup.Length > 0)
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(_soundGroup);
        _animation.Rewind();
        _animation.Play();
        _isPressed = true;
        _timer = 0;
    }

    protected override void OnCreated()
    {
        if (_button)
            _button.Clicked += OnPress;
        if (_animation)
            _actionDelayTime = _animation.LengthOf();
    }

    protected override void OnEnabled() => _isPressed = false;

    protected override void OnUpdate()
    {
        if (!_isPressed)
            return;
        _timer += Clock.Delta;
        if (_timer < _actionDelayTime)
            return;
        _isPressed = false;
        _action?.Invoke();
    }
}
