using System.Collections;
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Covers the window with one colour while something changes behind it.</summary>
public sealed class ScreenLayerFadeTransition : ScreenBaseProject<ScreenLayerFadeTransition>
{
    public SceneObject? _white;
    public SceneObject? _black;

    public enum eType
    {
        WHITE,
        BLACK,
    }

    /// <summary>A second fade while one runs only does what was asked for.</summary>
    public void DoTransition(
        eType type,
        float fadeInDuration,
        float holdDuration,
        float fadeOutDuration,
        Action? onMidway,
        Action? onComplete = null
    )
    {
        if (_pIsShowing)
        {
            onMidway.Raise();
            onComplete.Raise();
            return;
        }
        ShowOverAll();
        _white.OrNone()?.SetActive(type == eType.WHITE);
        _black.OrNone()?.SetActive(type == eType.BLACK);
        StartRoutine(Fade(fadeInDuration, holdDuration, fadeOutDuration, onMidway, onComplete));
    }

    private IEnumerator Fade(float fadeIn, float hold, float fadeOut, Action? onMidway, Action? onComplete)
    {
        yield return AnimationHelper.Fade(Object, eInOrOut.IN, fadeIn);
        yield return Wait.Seconds(hold);
        onMidway.Raise();
        yield return AnimationHelper.Fade(Object, eInOrOut.OUT, fadeOut);
        Leave();
        onComplete.Raise();
    }
}
