using System.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Covers the window with one colour while something changes behind it.</summary>
public sealed class ScreenLayerFadeTransition : ScreenBase<ScreenLayerFadeTransition>
{
    public SceneObject? White;
    public SceneObject? Black;

    public enum Type
    {
        White,
        Black,
    }

    /// <summary>If a fade is running already, the action runs without a second one.</summary>
    public void DoTransition(
        Type type,
        float fadeInDuration,
        float holdDuration,
        float fadeOutDuration,
        Action? onMidway,
        Action? onComplete = null
    )
    {
        if (IsShowing)
        {
            onMidway.Raise();
            onComplete.Raise();
            return;
        }
        ScreenStack.Instance.ShowOverAll(this);
        White.OrNone()?.SetActive(type == Type.White);
        Black.OrNone()?.SetActive(type == Type.Black);
        StartRoutine(Fade(fadeInDuration, holdDuration, fadeOutDuration, onMidway, onComplete));
    }

    private IEnumerator Fade(float fadeIn, float hold, float fadeOut, Action? onMidway, Action? onComplete)
    {
        yield return Tweening.Fade(Object, InOrOut.In, fadeIn);
        yield return Wait.Seconds(hold);
        onMidway.Raise();
        // A scene that has just opened shows its first screen in this frame. The screen that leaves shall not be seen again.
        yield return null;
        yield return Wait.While(static () => ScreenStack.Instance.MainScreenFlow.IsTransitioningOut);
        yield return Tweening.Fade(Object, InOrOut.Out, fadeOut);
        EndFlow();
        onComplete.Raise();
    }
}
