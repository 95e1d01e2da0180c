using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// Tells the <see cref="ScreenAnimator"/> on its object that the screen has moved when the machine leaves a certain state.
/// </summary>
public sealed class ScreenAnimatorStateEnd : Component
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
