using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Plays a button's animation before the button acts.</summary>
public sealed class ButtonPress : Component
{
    public ClipPlayer? Animation;
    public Button? Button;
    public string SoundGroup = "";
    public Action? Action;

    /// <summary>Doesn't wait for the animation.</summary>
    public Action? InstantEffectAction;

    private float _timer;
    private float _actionDelayTime;
    private bool _isPressed;

    public void OnPress()
    {
        if (!Button || !Button.IsInteractable || _isPressed)
            return;
        InstantEffectAction?.Invoke();
        if (!Animation)
        {
            Action?.Invoke();
            return;
        }
        if (SoundGroup.Length > 0)
            SoundFacade.Instance.OrNone()?.PlayOneShotSFX(SoundGroup);
        Animation.Rewind();
        Animation.Play();
        _isPressed = true;
        _timer = 0;
    }

    protected override void OnCreated()
    {
        if (Button)
            Button.Clicked += OnPress;
        if (Animation)
            _actionDelayTime = Animation.LengthOf();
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
        Action?.Invoke();
    }
}
