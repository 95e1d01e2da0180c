using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>
/// Tweens: they hand a value on its way from a start to an end to a setter, once in each frame. The last value is exactly the
/// end, then the tween completes. If a tween is cancelled, or its object is switched off or destroyed, neither happens. Tweens
/// run on <see cref="CoroutineManager"/>, and a routine can wait for one with <c>yield return</c>.
/// </summary>
public static partial class AnimationHelper
{
    public delegate void ValueSetter<in T>(T value);

    public static Routine Tween(
        float from,
        float to,
        float duration,
        ValueSetter<float> valueSetter,
        Easing.EaseType easeType = Easing.EaseType.Linear,
        float delay = 0,
        Action? onComplete = null,
        SceneObject? associatedObject = null,
        bool ignoreTimescale = true,
        bool setValueImmediatelyIfDelayed = false,
        CancellationToken? cancellationToken = null
    )
    {
        cancellationToken?.Reset();
        int cancellations = cancellationToken?.Cancellations ?? 0;
        return CoroutineManager.Instance.StartRoutine(Steps());

        IEnumerator Steps()
        {
            if (associatedObject is { IsActiveInHierarchy: false })
                yield break;

            if (delay > 0)
            {
                if (setValueImmediatelyIfDelayed)
                    valueSetter(from);
                for (float waited = 0; waited < delay; waited += FrameTime())
                    yield return null;
            }

            for (float time = 0; time < duration; time += FrameTime())
            {
                if (IsCancelled())
                    yield break;
                valueSetter(Easing.Ease(easeType, time, duration, from, to));
                yield return null;
            }

            if (IsCancelled())
                yield break;
            valueSetter(to);
            onComplete?.Invoke();
        }

        float FrameTime() => ignoreTimescale ? Clock.UnscaledDelta : Clock.Delta;

        bool IsCancelled() =>
            associatedObject is { IsActiveInHierarchy: false }
            || (cancellationToken is not null && cancellationToken.Cancellations != cancellations);
    }

    /// <summary>The value overshoots the end if the curve does.</summary>
    public static Routine Tween(
        Vector3 from,
        Vector3 to,
        float duration,
        ValueSetter<Vector3> valueSetter,
        Easing.EaseType easeType = Easing.EaseType.Linear,
        float delay = 0,
        Action? onComplete = null,
        SceneObject? associatedObject = null,
        bool ignoreTimescale = true,
        bool setValueImmediatelyIfDelayed = false,
        CancellationToken? cancellationToken = null
    ) =>
        Tween(
            0,
            1,
            duration,
            fraction => valueSetter(fraction == 1 ? to : from + (to - from) * fraction),
            easeType,
            delay,
            onComplete,
            associatedObject,
            ignoreTimescale,
            setValueImmediatelyIfDelayed,
            cancellationToken
        );

    /// <summary>The value always stays between start and end.</summary>
    public static Routine Tween(
        Vector2 from,
        Vector2 to,
        float duration,
        ValueSetter<Vector2> valueSetter,
        Easing.EaseType easeType = Easing.EaseType.Linear,
        float delay = 0,
        Action? onComplete = null,
        SceneObject? associatedObject = null,
        bool ignoreTimescale = true,
        bool setValueImmediatelyIfDelayed = false,
        CancellationToken? cancellationToken = null
    ) =>
        Tween(
            0,
            1,
            duration,
            fraction => valueSetter(fraction >= 1 ? to : from + (to - from) * Math.Max(0, fraction)),
            easeType,
            delay,
            onComplete,
            associatedObject,
            ignoreTimescale,
            setValueImmediatelyIfDelayed,
            cancellationToken
        );

    /// <summary>Stops all tweens that were started with it. It can be used again at once.</summary>
    public sealed class CancellationToken
    {
        /// <summary>True until the next tween starts with it.</summary>
        public bool IsCancelled { get; private set; }

        internal int Cancellations { get; private set; }

        public void Cancel()
        {
            IsCancelled = true;
            Cancellations++;
        }

        /// <summary>Makes it as new. Tweens that it has stopped don't go on.</summary>
        public void Reset() => IsCancelled = false;
    }
}
