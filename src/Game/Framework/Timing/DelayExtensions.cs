using System.Collections;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Framework.Timing;

/// <summary>
/// Postpones actions. An action is dropped when the component that has asked for it is destroyed, so whatever must survive a change of
/// scenes is asked for on <see cref="LastingRoutines"/>. All methods but those that count game time also need the component's object to
/// be active, from the call on.
/// </summary>
public static class DelayExtensions
{
    /// <summary>The calls of each component that wait in game time.</summary>
    private static readonly ConditionalWeakTable<Component, List<(Action Callback, Routine Wait)>> Invoked = [];

    /// <summary>Runs the action after so many seconds of unscaled time.</summary>
    public static Routine? DoWithDelay(this Component component, Action action, float delay) =>
        RunLater(component, Wait.UnscaledSeconds(delay), action);

    /// <summary>Runs the action when this frame has been drawn.</summary>
    public static Routine? DoAtEndOfFrame(this Component component, Action action) => RunLater(component, Wait.EndOfFrame, action);

    public static Routine? DoOnNextFrame(this Component component, Action action) => RunLater(component, null, action);

    /// <summary>Runs the callback after so many seconds of unscaled time. With 0 it runs at once.</summary>
    public static Routine InvokeTimeScaleIndependent(this Component component, Action callback, float time)
    {
        return component.StartRoutine(Steps());

        IEnumerator Steps()
        {
            if (time > 0)
                yield return Wait.UnscaledSeconds(time);
            callback();
        }
    }

    /// <summary>Runs the callback after so many frames. With 0 it runs at once.</summary>
    public static void InvokeAfterFrames(this Component component, Action callback, int frames)
    {
        component.StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (int i = 0; i < frames; i++)
                yield return null;
            callback();
        }
    }

    /// <summary>Runs the callback after so many seconds of game time, also if the component is switched off meanwhile.</summary>
    public static void Invoke(this Component component, Action callback, float time) => Invoke(component, callback, time, repeatRate: null);

    /// <summary>Runs the callback after so many seconds of game time, and then again and again until <see cref="CancelInvoke"/>.</summary>
    public static void InvokeRepeating(this Component component, Action callback, float time, float repeatRate) =>
        Invoke(component, callback, time, (float?)repeatRate);

    public static void InvokeRepeating(this Component component, Action callback, float interval) =>
        component.InvokeRepeating(callback, interval, interval);

    /// <summary>Cancels all calls of this callback that wait in game time.</summary>
    public static void CancelInvoke(this Component component, Action callback)
    {
        if (!Invoked.TryGetValue(component, out var calls))
            return;
        foreach (var (_, wait) in calls.FindAll(call => call.Callback == callback))
            wait.Stop();
        calls.RemoveAll(static call => call.Wait.IsOver);
    }

    /// <summary>Stops the routine and forgets it.</summary>
    public static void StopRoutine(this Component component, ref Routine? routine)
    {
        if (component)
            routine?.Stop();
        routine = null;
    }

    private static void Invoke(Component component, Action callback, float time, float? repeatRate)
    {
        var calls = Invoked.GetOrCreateValue(component);
        calls.RemoveAll(static call => call.Wait.IsOver);
        calls.Add((callback, LastingRoutines.Instance.StartRoutine(Steps())));

        IEnumerator Steps()
        {
            // Each call has its moment, so that the frames' lengths don't add up to a slower pace.
            for (double next = Clock.Time + time; ; next += repeatRate.Value)
            {
                yield return Wait.Seconds(next - Clock.Time);
                if (!component)
                    yield break;
                callback();
                if (repeatRate is null)
                    yield break;
            }
        }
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
