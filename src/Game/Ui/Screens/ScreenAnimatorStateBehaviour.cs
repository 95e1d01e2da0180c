using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Beside a <see cref="ScreenAnimator"/>: when the machine has left a certain state, the screen has moved.</summary>
public sealed class ScreenAnimatorStateBehaviour : Component
{
    private const string LOG_TAG = "[ScreenAnimatorStateBehaviour] ";

    public string _state = "";
    public EAnimationType _animationType;

    public enum EAnimationType
    {
        NULL,
        TWEEN_IN,
        TWEEN_OUT,
    }

    protected override void OnCreated() => Get<StateAnimator>()!.StateLeft += OnStateLeft;

    private void OnStateLeft(string state)
    {
        if (state != _state)
            return;
        if (Get<ScreenAnimator>() is not { } screen)
            Log.Error(LOG_TAG + "Expected ScreenAnimator component", this);
        else if (_animationType == EAnimationType.TWEEN_IN)
            screen.ANIM_EVENT_EndTweenIn();
        else if (_animationType == EAnimationType.TWEEN_OUT)
            screen.ANIM_EVENT_EndTweenOut();
    }
}
