/*
 * Listens to the state machine on its object and, once the state named in State is left, tells the
 * ScreenAnimator there that its way in or out is over.
 */
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Beside a <see cref="ScreenAnimator"/>: when the machine has left a certain state, the screen has moved.</summary>
public sealed class ScreenAnimatorStateBehaviour : Component
{
    private const string LogTag = "[ScreenAnimatorStateBehaviour] ";

    public string State = "";
    public TweenKind AnimationType;

    public enum TweenKind
    {
        Null,
        TweenIn,
        TweenOut,
    }

    protected override void OnCreated() => Get<StateAnimator>()!.StateLeft += OnStateLeft;

    /// <summary>
    /// ScreenAnimator ignores an end that doesn't match its current direction: TweenIn reported
    /// while it moves out changes nothing. With Null, leaving the state has no effect.
    /// </summary>
    private void OnStateLeft(string state)
    {
        if (state != State)
            return;
        if (Get<ScreenAnimator>() is not { } screen)
            Log.Error(LogTag + "Expected ScreenAnimator component", this);
        else if (AnimationType == TweenKind.TweenIn)
            screen.AnimEventEndTweenIn();
        else if (AnimationType == TweenKind.TweenOut)
            screen.AnimEventEndTweenOut();
    }
}
