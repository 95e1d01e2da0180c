using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Lets a button play its animation before it does what it is for. Further presses meanwhile change nothing.</summary>
public sealed class ButtonPress : Component
{
    public ClipPlayer Animation = null!;

    private bool _isPressed;

    [field: Designer]
    public event Action? Played;

    protected override void OnCreated() => Get<Button>()!.Clicked += Press;

    protected override void OnEnabled() => _isPressed = false;

    protected override void OnUpdate()
    {
        if (!_isPressed || Animation.IsPlaying)
            return;
        _isPressed = false;
        Played.Raise();
    }

    private void Press()
    {
        if (_isPressed)
            return;
        _isPressed = true;
        Animation.Rewind();
        Animation.Play();
    }
}
