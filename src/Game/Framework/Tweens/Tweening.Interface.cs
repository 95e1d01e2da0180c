using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Tweens;

public static partial class Tweening
{
    /// <summary>Fades an object with everything below it. IN switches it on first; OUT leaves it switched on.</summary>
    public static Routine Fade(SceneObject target, InOrOut inOrOut, float duration, TweenOptions how = default)
    {
        if (inOrOut == InOrOut.In)
            target.SetActive(true);
        var group = target.GetOrAdd<FadeGroup>();
        var driver = target.Get<IYieldsToFades>();
        if (driver is not null)
            driver.RunningFades++;
        var (from, to) = EndsOf(inOrOut);
        var fade = Tween(
            from,
            to,
            duration,
            alpha => group.Alpha = alpha,
            how.Or(owner: target, Easing.EaseType.EaseInOut, showsStart: true)
        );
        if (driver is not null)
            LastingRoutines.Instance.StartRoutine(GiveBack(driver, fade));
        return fade;
    }

    /// <summary>Fades a text alone, and any other component with its whole object.</summary>
    public static Routine Fade(Component target, InOrOut inOrOut, float duration, TweenOptions how = default)
    {
        if (target is not Label text)
            return Fade(target.Object, inOrOut, duration, how);
        if (inOrOut == InOrOut.In)
            text.Object.SetActive(true);
        var (from, to) = EndsOf(inOrOut);
        return TweenAlpha(text, from, to, duration, how);
    }

    /// <summary>Makes the target opaque at once. A running fade isn't stopped.</summary>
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

    public static Routine TweenAlpha(Graphic target, float from, float to, float duration, TweenOptions how = default) =>
        Tween(from, to, duration, alpha => target.Alpha = alpha, how.Or(owner: target.Object, Easing.EaseType.EaseInOut, showsStart: true));

    /// <summary>Begins with the current colour if no other one is given. The colour never overshoots the end.</summary>
    public static Routine TweenColor(Graphic target, Color to, float duration, Color? from = null, TweenOptions how = default)
    {
        var start = from ?? target.Color;
        return Tween(
            0,
            1,
            duration,
            fraction => target.Color = Color.Lerp(start, to, fraction),
            how.Or(owner: target.Object, Easing.EaseType.EaseInOut)
        );
    }

    /// <summary>
    /// Changes an element's width or height. Without an end it grows to the current size. The first size is shown at once.
    /// </summary>
    public static Routine Expand(InterfaceRect target, Axis axis, float from, float duration, float? to = null, TweenOptions how = default)
    {
        bool isWidth = axis == Axis.Horizontal;
        return Tween(
            from,
            to ?? (isWidth ? target.SizeDelta.X : target.SizeDelta.Y),
            duration,
            size => target.SizeDelta = isWidth ? target.SizeDelta with { X = size } : target.SizeDelta with { Y = size },
            how with
            {
                ShowsStart = true,
            }
        );
    }

    private static (float From, float To) EndsOf(InOrOut inOrOut) => inOrOut == InOrOut.In ? (0, 1) : (1, 0);

    /// <summary>Lets the component that has yielded go on, however the fade has ended.</summary>
    private static IEnumerator GiveBack(IYieldsToFades driver, Routine fade)
    {
        yield return fade;
        driver.RunningFades--;
    }
}
