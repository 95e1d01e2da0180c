using System.Collections;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>
/// Short postponements that end with the component that asked for them. They never run inside the call; on an inactive
/// object nothing starts. What must survive a change of scenes asks on <see cref="CoroutineManager"/>.
/// </summary>
public static class DelayExtensions
{
    /// <summary>After so many seconds of unscaled time.</summary>
    public static Routine? DoWithDelay(this Component component, Action action, float delay) =>
        RunLater(component, Wait.RealSeconds(delay), action);

    public static Routine? DoOnNextFrame(this Component component, Action action) => RunLater(component, null, action);

    /// <summary>Stops the routine and forgets it.</summary>
    public static void StopCoroutine(this Component component, ref Routine? routine)
    {
        if (component)
            routine?.Stop();
        routine = null;
    }

    private static Routine? RunLater(Component component, Wait? wait, Action action)
    {
        return component.Object.IsActiveInHierarchy ? component.StartRoutine(Steps()) : null;

        IEnumerator Steps()
        {
            yield return wait;
            action();
        }
    }
}
