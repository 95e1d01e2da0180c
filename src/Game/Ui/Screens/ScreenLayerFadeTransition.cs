using OrvikEngine;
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
        if (_pIsShowing || !Facades<ScreenFacade>.Instance.ShowPopupOverlay(this))
        {
            onMidway?.Invoke();
            onComplete?.Invoke();
            return;
        }
        _white.OrNone()?.SetActive(type == eType.WHITE);
        _black.OrNone()?.SetActive(type == eType.BLACK);
        StartRoutine(Fade(fadeInDuration, holdDuration, fadeOutDuration, onMidway, onComplete));
    }

    private IEnumerator<Wait?> Fade(float fadeIn, float hold, float fadeOut, Action? onMidway, Action? onComplete)
    {
        for (float time = 0; time < fadeIn; time += Clock.UnscaledDelta)
        {
            _pAlpha = Platform.Mathematics.Scalars.SmoothStep(time / fadeIn);
            yield return null;
        }
        _pAlpha = 1;
        yield return Wait.Seconds(hold);
        onMidway?.Invoke();
        for (float time = 0; time < fadeOut; time += Clock.UnscaledDelta)
        {
            _pAlpha = 1 - Platform.Mathematics.Scalars.SmoothStep(time / fadeOut);
            yield return null;
        }
        EndFlow();
        onComplete?.Invoke();
    }
}
