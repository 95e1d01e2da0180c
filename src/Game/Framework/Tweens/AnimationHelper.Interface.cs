/*
 * Fades objects and graphics by tweening their alpha between 0 and 1 on CoroutineManager. A whole
 * object fades through a FadeGroup, which is added if missing, while a Label changes its own
 * alpha. During an object's fade, the RunningFades count of an IYieldsToFades on it is raised, and
 * GiveBack lowers it afterwards.
 */
using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Tweens;

public static partial class AnimationHelper
{
    /// <summary>Fades an object with everything below it. IN activates it first; OUT leaves it active.</summary>
    public static Routine Fade(
        SceneObject target,
        InOrOut inOrOut,
        float duration,
        float delay = 0,
        Action? onComplete = null,
        CancellationToken? cancellationToken = null
    )
    {
        // Has to come before the tween, whose routine ends at once, without onComplete, if the
        // object is inactive.
        if (inOrOut == InOrOut.In)
            target.SetActive(true);
        var group = target.GetOrAdd<FadeGroup>();
        var driver = target.Get<IYieldsToFades>();
        if (driver is not null)
            driver.RunningFades++;
        // The start value is set before a delay, so that an object fading in doesn't show its old
        // alpha meanwhile.
        var fade = Tween(
            inOrOut == InOrOut.In ? 0 : 1,
            inOrOut == InOrOut.In ? 1 : 0,
            duration,
            alpha => group.Alpha = alpha,
            Easing.EaseType.EaseInOut,
            delay,
            onComplete,
            target,
            setValueImmediatelyIfDelayed: true,
            cancellationToken: cancellationToken
        );
        // This can't be left to onComplete, which isn't called if the fade is cancelled or its
        // object is switched off: the count would stay raised.
        if (driver is not null)
            CoroutineManager.Instance.StartRoutine(GiveBack(driver, fade));
        return fade;
    }

    /// <summary>A text fades by itself, anything else with its whole object.</summary>
    public static Routine Fade(Component target, InOrOut inOrOut, float duration, float delay = 0, Action? onComplete = null)
    {
        if (target is not Label text)
            return Fade(target.Object, inOrOut, duration, delay, onComplete);
        if (inOrOut == InOrOut.In)
            text.Object.SetActive(true);
        return TweenAlpha(text, inOrOut == InOrOut.In ? 0 : 1, inOrOut == InOrOut.In ? 1 : 0, duration, delay, onComplete);
    }

    /// <summary>Opaque again, at once. A running fade goes on.</summary>
    public static void ResetFade(Component target)
    {
        if (target is Label text)
            text.Alpha = 1;
        else
            ResetFade(target.Object);
    }

    public static void ResetFade(SceneObject target)
    {
        if (target.TryGet(out FadeGroup? group))
            group.Alpha = 1;
    }

    /// <summary>
    /// If the object is switched off midway, the alpha stays at its last value and onComplete isn't
    /// called.
    /// </summary>
    public static Routine TweenAlpha(Graphic target, float from, float to, float duration, float delay = 0, Action? onComplete = null) =>
        Tween(
            from,
            to,
            duration,
            alpha => target.Alpha = alpha,
            Easing.EaseType.EaseInOut,
            delay,
            onComplete,
            target.Object,
            setValueImmediatelyIfDelayed: true
        );

    /// <summary>However the fade ended.</summary>
    private static IEnumerator GiveBack(IYieldsToFades driver, Routine fade)
    {
        yield return fade;
        driver.RunningFades--;
    }
}
