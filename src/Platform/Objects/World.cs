/*
 * Advances the game one frame at a time. Step moves the clock, continues scene loads, then runs
 * input, physics, updates, animation, late updates, drawing and frame end in that order, and later
 * stages rely on what earlier ones did. Enter sorts a component into one list for each callback
 * that its type overrides, and Leave takes it out again. Destruction is only queued by
 * DestroyLater and carried out by DestroyDoomed, so running callbacks don't lose objects under
 * their feet. All of this state is static, and Reset empties it between games.
 */
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Objects;

/// <summary>Runs all scenes frame by frame.</summary>
public static class World
{
    private static readonly ComponentList<Component.UpdateCallback> Updates = new();
    private static readonly ComponentList<Component.PhysicsStepCallback> PhysicsSteps = new();
    private static readonly ComponentList<Component.LateUpdateCallback> LateUpdates = new();
    private static readonly ComponentList<Component.BeforeDrawCallback> BeforeDraws = new();

    /// <summary>
    /// Depends on nothing but the type, so its entries stay right across resets.
    /// </summary>
    [NeedsNoReset]
    private static readonly ConcurrentDictionary<Type, FrameCallbacks> CallbacksByType = new();
    private static readonly List<Component> NotStarted = [];
    private static readonly List<PlatformObject> Doomed = [];
    private static readonly List<WorldSystem> Systems = [];
    /// <summary>
    /// Game time left until the next physics step; negative when a step is due.
    /// </summary>
    private static double _untilPhysicsStep;

    /// <summary>
    /// Values are single bits so that they combine: a type with OnUpdate and OnLateUpdate gets 1 |
    /// 4 = 5.
    /// </summary>
    [Flags]
    private enum FrameCallbacks
    {
        None = 0,
        Update = 1,
        PhysicsStep = 2,
        LateUpdate = 4,
        BeforeDraw = 8,
    }

    /// <summary>Raised after objects or components were destroyed: the moment to drop references to them.</summary>
    public static event Action? ObjectsDestroyed;

    /// <summary>The scene that new root objects join; null while a template is being built. <see cref="Scenes"/> names the first one.</summary>
    [NeedsNoReset]
    internal static Scene? BuildTarget { get; set; }

    internal static RoutineList Routines { get; } = new();

    /// <summary>A frame is running, so callbacks may be on the stack and scenes can't be replaced.</summary>
    internal static bool IsInFrame { get; private set; }

    /// <summary>The first active component of that type in all loaded scenes.</summary>
    public static T? FindFirst<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var scene in Scenes.Loaded)
        foreach (var root in scene.Roots)
            if (root.Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static T[] FindAll<T>(bool includeInactive = false)
        where T : class =>
        Scenes.Loaded.SelectMany(scene => scene.Roots).SelectMany(root => root.Object.GetAllInChildren<T>(includeInactive)).ToArray();

    /// <summary>Runs when the program starts: the first game, too, begins with a world that was reset.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "A static constructor would come too late for the first reset")]
    internal static void HandInReset() => StaticState.OnReset(Reset, isFirst: true);

    internal static void AddSystem(WorldSystem system) => Systems.Add(system);

    /// <summary>Runs one frame that lasted the given real seconds.</summary>
    internal static void Step(double realDelta)
    {
        Profiler.NextFrame();
        Clock.Advance(realDelta);
        // Comes before IsInFrame is set, because finishing a load unloads the replaced scenes at
        // once. A load that a callback asked for in the last frame is carried out here.
        using (Profiler.Measure("Loading"))
            Scenes.ContinueLoads();
        IsInFrame = true;
        using (Profiler.Measure("Interface"))
            RunSystems(static system => system.OnInput());
        using (Profiler.Measure("Physics"))
            RunPhysics();
        using (Profiler.Measure("Objects"))
            RunUpdates();
        using (Profiler.Measure("Animation"))
            RunSystems(static system => system.OnAnimate());
        using (Profiler.Measure("Objects"))
            RunLateUpdates();
        using (Profiler.Measure("Interface"))
            RunSystems(static system => system.OnDraw());
        using (Profiler.Measure("Objects"))
            EndFrame();
        IsInFrame = false;
    }

    internal static void Enter(Component component)
    {
        // A component that comes back after its start isn't queued for a second one.
        if (!component.HasStarted)
            NotStarted.Add(component);
        var callbacks = CallbacksOf(component);
        if ((callbacks & FrameCallbacks.Update) != 0)
            Updates.Add(component);
        if ((callbacks & FrameCallbacks.PhysicsStep) != 0)
            PhysicsSteps.Add(component);
        if ((callbacks & FrameCallbacks.LateUpdate) != 0)
            LateUpdates.Add(component);
        if ((callbacks & FrameCallbacks.BeforeDraw) != 0)
            BeforeDraws.Add(component);
    }

    /// <summary>
    /// Leaves NotStarted alone, since RunStarts passes over components that aren't running. The
    /// lists are asked to remove the component even if it never joined them.
    /// </summary>
    internal static void Leave(Component component)
    {
        Updates.Remove(component);
        PhysicsSteps.Remove(component);
        LateUpdates.Remove(component);
        BeforeDraws.Remove(component);
    }

    internal static void DestroyLater(PlatformObject doomed)
    {
        // IsDoomed keeps an object from being queued twice.
        if (!doomed.IsAlive || doomed.IsDoomed)
            return;
        doomed.IsDoomed = true;
        Doomed.Add(doomed);
    }

    internal static void DestroyDoomed()
    {
        if (Doomed.Count == 0)
            return;
        // Goes by index because destroying may doom further objects: they land at the end of the
        // list and go in the same pass.
        for (int i = 0; i < Doomed.Count; i++)
            switch (Doomed[i])
            {
                case SceneObject sceneObject:
                    sceneObject.DestroyNow();
                    break;
                // A component that already died with its object, earlier in this pass, is skipped.
                // For the others the order matters: RunDestroyed still finds the component
                // attached to its object, and only then is it removed and marked.
                case Component { IsAlive: true } component:
                    component.StopAllRoutines();
                    component.IsEnabled = false;
                    component.RunDestroyed();
                    component.Object.Remove(component);
                    component.MarkDestroyed();
                    break;
            }
        Doomed.Clear();
        TellDestroyed();
    }

    internal static void TellDestroyed() => ObjectsDestroyed.Raise();

    internal static void TellPaused(bool isPaused) => TellAll(component => component.RunPaused(isPaused));

    internal static void TellFocusChanged(bool hasFocus) => TellAll(component => component.RunFocusChanged(hasFocus));

    internal static void TellQuitting() => TellAll(static component => component.RunQuitting());

    private static void Reset()
    {
        // Goes first, since unloading the old scenes can still reach the lists cleared below. It
        // also sets BuildTarget anew.
        Scenes.Reset();
        Systems.Clear();
        Updates.Clear();
        PhysicsSteps.Clear();
        LateUpdates.Clear();
        BeforeDraws.Clear();
        NotStarted.Clear();
        Doomed.Clear();
        Routines.Clear();
        _untilPhysicsStep = 0;
        IsInFrame = false;
        Clock.Reset();
    }

    private static void RunSystems(Action<WorldSystem> call)
    {
        // An exception costs one system its turn, not the others. Systems must not be added during
        // a call, as that would break the enumeration.
        foreach (var system in Systems)
            try
            {
                call(system);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, system);
            }
    }

    private static void RunUpdates()
    {
        RunStarts();
        Updates.Run();
        Routines.Continue(isFrameEnd: false);
    }

    private static void RunLateUpdates()
    {
        // Starts what entered since the updates, so that its start comes before its first late
        // update.
        RunStarts();
        LateUpdates.Run();
        BeforeDraws.Run();
        // Whatever was doomed up to here is gone before the systems draw.
        DestroyDoomed();
    }

    private static void EndFrame()
    {
        Routines.Continue(isFrameEnd: true);
        // Takes what was doomed while drawing or by the routines just continued.
        DestroyDoomed();
        Scenes.UnloadLeaving();
    }

    private static void RunPhysics()
    {
        _untilPhysicsStep -= Clock.Delta;
        // Steps once more than half a step is due, which keeps the remainder within half a step of
        // zero. With a step of 0.02 and a delta of 0.045 it goes from 0 to -0.045, then -0.025,
        // then -0.005: two steps, and the rest carries over.
        while (_untilPhysicsStep < -Clock.PhysicsStep / 2)
        {
            _untilPhysicsStep += Clock.PhysicsStep;
            RunStarts();
            PhysicsSteps.Run();
            RunSystems(static system => system.OnPhysicsStep());
        }
    }

    /// <summary>Starts new components. Those that were switched off before their turn wait until they are on again.</summary>
    private static void RunStarts()
    {
        // Goes by index because a start may bring in new components, which then start in the same
        // pass.
        for (int i = 0; i < NotStarted.Count; i++)
            if (NotStarted[i].IsRunning)
                NotStarted[i].RunStart();
        // Also drops those that were switched off; Enter queues them again, as they haven't
        // started.
        NotStarted.Clear();
    }

    private static void TellAll(Action<Component> tell)
    {
        // FindAll returns an array, so callbacks may create or destroy objects meanwhile. Inactive
        // components aren't told.
        foreach (var component in FindAll<Component>())
            tell(component);
    }

    private static FrameCallbacks CallbacksOf(Component component) =>
        CallbacksByType.GetOrAdd(
            component.GetType(),
            static type =>
                (Overrides(type, "OnUpdate") ? FrameCallbacks.Update : 0)
                | (Overrides(type, "OnPhysicsStep") ? FrameCallbacks.PhysicsStep : 0)
                | (Overrides(type, "OnLateUpdate") ? FrameCallbacks.LateUpdate : 0)
                | (Overrides(type, "OnBeforeDraw") ? FrameCallbacks.BeforeDraw : 0)
        );

    /// <summary>
    /// Reflection reports the class of the most derived override, so one inherited from a base
    /// class counts too; only an untouched callback is declared by Component itself. The name must
    /// match a non-public method of Component without parameters, or the lookup yields null.
    /// </summary>
    private static bool Overrides(Type type, string callback) =>
        type.GetMethod(callback, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
