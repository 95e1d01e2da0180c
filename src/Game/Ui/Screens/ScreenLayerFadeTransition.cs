using System.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Covers the window with one colour while something changes behind it. White is only a flash: it darkens while it holds.</summary>
public sealed class ScreenLayerFadeTransition : ScreenBaseProject<ScreenLayerFadeTransition>
{
    public SceneObject? White;
    public SceneObject? Black;

    /// <summary>Comes over the white one. It looks like a loading screen.</summary>
    public SceneObject? Dusk;

    public enum Type
    {
        White,
        Black,
    }

    /// <summary>A second fade while one runs only does what was asked for.</summary>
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
        Facades<ScreenFacade>.Instance.ShowOverAll(this);
        White.OrNone()?.SetActive(type == Type.White);
        Black.OrNone()?.SetActive(type == Type.Black);
        Dusk.OrNone()?.SetActive(false);
        StartRoutine(Fade(type, fadeInDuration, holdDuration, fadeOutDuration, onMidway, onComplete));
    }

    private IEnumerator Fade(Type type, float fadeIn, float hold, float fadeOut, Action? onMidway, Action? onComplete)
    {
        yield return AnimationHelper.Fade(Object, InOrOut.In, fadeIn);
        // What comes next may take a while, which nobody should spend before a white window.
        if (type == Type.White && Dusk.OrNone() is { } dusk)
            yield return AnimationHelper.Fade(dusk, InOrOut.In, hold);
        else
            yield return Wait.Seconds(hold);
        onMidway.Raise();
        // The screen that leaves now isn't seen again.
        yield return Wait.While(static () => Facades<ScreenFacade>.Instance.MainScreenFlow.IsTransitioningOut);
        yield return AnimationHelper.Fade(Object, InOrOut.Out, fadeOut);
        EndFlow();
        onComplete.Raise();
    }
}
