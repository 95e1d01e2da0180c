using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>
/// Tweens: they hand a value on its way from a start to an end to a setter, once in each frame. The last value is exactly the
/// end, then the tween completes. If a tween is cancelled, or its object is switched off or destroyed, neither happens. Tweens
/// run on <see cref="LastingRoutines"/>, and a routine can wait for one with <c>yield return</c>.
/// </summary>
public static partial class Tweening
{
    public delegate void ValueSetter<in T>(T value);

    public static Routine Tween(float from, float to, float duration, ValueSetter<float> valueSetter, TweenOptions how = default)
    {
        how.Cancellation?.Reset();
        int cancellations = how.Cancellation?.Cancellations ?? 0;
        return LastingRoutines.Instance.StartRoutine(Steps());

        IEnumerator Steps()
        {
            if (how.Owner is { IsActiveInHierarchy: false })
                yield break;

            if (how.Delay > 0)
            {
                if (how.ShowsStart == true)
                    valueSetter(from);
                for (float waited = 0; waited < how.Delay; waited += FrameTime())
                    yield return null;
            }

            for (float time = 0; time < duration; time += FrameTime())
            {
                if (IsCancelled())
                    yield break;
                valueSetter(Easing.Ease(how.Ease ?? Easing.EaseType.Linear, time, duration, from, to));
                yield return null;
            }

            if (IsCancelled())
                yield break;
            valueSetter(to);
            how.OnComplete?.Invoke();
        }

        float FrameTime() => how.InGameTime ? Clock.Delta : Clock.UnscaledDelta;

        bool IsCancelled() =>
            how.Owner is { IsActiveInHierarchy: false } || (how.Cancellation is { } token && token.Cancellations != cancellations);
    }

    /// <summary>The value overshoots the end if the curve does.</summary>
    public static Routine Tween(Vector3 from, Vector3 to, float duration, ValueSetter<Vector3> valueSetter, TweenOptions how = default) =>
        Tween(0, 1, duration, fraction => valueSetter(fraction == 1 ? to : from + (to - from) * fraction), how);

    /// <summary>The value always stays between start and end.</summary>
    public static Routine Tween(Vector2 from, Vector2 to, float duration, ValueSetter<Vector2> valueSetter, TweenOptions how = default) =>
        Tween(0, 1, duration, fraction => valueSetter(fraction >= 1 ? to : from + (to - from) * Math.Max(0, fraction)), how);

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
