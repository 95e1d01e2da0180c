/*
 * Puts a clip between the press of a button and its action. A press raises Pressed and starts the
 * clip, then the update adds up time until the clip's length has passed and raises Played.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Lets a button play its animation before its action runs. Further presses meanwhile change nothing.</summary>
public sealed class ButtonPress : Component
{
    public ClipPlayer? Animation;

    /// <summary>Played with the animation.</summary>
    public string SoundGroup = "";

    private Button _button = null!;
    private float _timer;
    private bool _isPressed;

    /// <summary>Raised when the button is pressed, before the animation.</summary>
    [field: Designer]
    public event Action? Pressed;

    [field: Designer]
    public event Action? Played;

    public void OnPress()
    {
        if (!_button.IsInteractable || _isPressed)
            return;
        Pressed.Raise();
        // Without a clip there is nothing to wait for: Played follows Pressed at once, no sound is
        // played, and the next press is accepted immediately.
        if (Animation.OrNone() is not { } animation)
        {
            Played.Raise();
            return;
        }
        if (SoundGroup.Length > 0)
            Sounds.Play(SoundGroup);
        animation.Rewind();
        animation.Play();
        (_isPressed, _timer) = (true, 0);
    }

    protected override void OnCreated()
    {
        _button = Get<Button>()!;
        _button.Clicked += OnPress;
    }

    /// <summary>
    /// A press whose clip was cut short by disabling is dropped, so its Played isn't raised and the
    /// button can be pressed again.
    /// </summary>
    protected override void OnEnabled() => _isPressed = false;

    protected override void OnUpdate()
    {
        if (!_isPressed)
            return;
        _timer += Clock.Delta;
        if (_timer < Animation!.LengthOf())
            return;
        // Cleared before the event, so that a handler of Played may press the button again.
        _isPressed = false;
        Played.Raise();
    }
}
