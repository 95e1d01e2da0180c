/*
 * Keeps one static list that animators join in OnEnabled and leave in OnDisabled, and OnAnimate
 * walks it in order of joining to advance them.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Animation;

/// <summary>Has all animators that are switched on pose their objects.</summary>
internal sealed class AnimationSystem : WorldSystem
{
    private static readonly List<Animator> Running = [];

    internal static void Add(Animator animator) => Running.Add(animator);

    internal static void Remove(Animator animator) => Running.Remove(animator);

    protected internal override void OnAnimate()
    {
        // Count is read anew each round, so an animator enabled by a clip event here still gets
        // its first step in this pass.
        for (int i = 0; i < Running.Count; i++)
        {
            var animator = Running[i];
            // Caught per animator, so one that throws doesn't keep those after it from moving; it
            // stays listed and is tried again next time.
            try
            {
                animator.Advance(animator.Transform is InterfaceRect ? Clock.UnscaledDelta : Clock.Delta);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, animator);
            }
        }
    }
}
