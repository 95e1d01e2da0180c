using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>
/// A large button for what matters most just now, such as a shot. It answers when it is pressed, not when it is let go. Its keys
/// press it wherever the focus is.
/// </summary>
public sealed class ThumbButton : InterfacePart, IPointerDown, IPointerUp, IPointerClick, IAlwaysReady, IKeyOwner
{
    public Key[] Triggers = [Key.Space, Key.Confirm];

    private bool _isTouched;
    private Key? _key;

    [field: Designer]
    public event Action? Pressed;

    /// <summary>The button was let go while the finger was still on it.</summary>
    [field: Designer]
    public event Action? Clicked;

    public bool IsHeld => _isTouched || _key is not null;

    /// <summary>Keys press the button only when a finger could.</summary>
    private bool CanBePressed => InterfaceEvents.IsEnabled && Elements.CanReach(Rect);

    public void OnPointerDown(PointerEvent pointer)
    {
        _isTouched = true;
        Pressed.Raise();
    }

    public void OnPointerUp(PointerEvent pointer) => _isTouched = false;

    public void OnPointerClick(PointerEvent pointer) => Clicked.Raise();

    public bool Claims(Key key) => Triggers.Contains(key) && CanBePressed;

    protected override void OnEnabled() => Focus.Add(this);

    protected override void OnDisabled()
    {
        Focus.Remove(this);
        (_isTouched, _key) = (false, null);
    }

    protected override void OnUpdate()
    {
        if (_key is { } held && !(InterfaceEvents.IsEnabled && Keys.IsHeld(held)))
        {
            _key = null;
            if (CanBePressed)
                Clicked.Raise();
        }
        foreach (var key in Triggers)
            if (_key is null && Keys.IsPressed(key) && CanBePressed)
            {
                _key = key;
                Pressed.Raise();
            }
    }
}
