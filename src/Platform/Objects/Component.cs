using System.Collections;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Platform.Objects;

/// <summary>
/// A part of a scene object. Its callbacks run in this order: created, enabled (both inside the call that activates
/// or copies the object), start (before the first update, never inside the creating call), physics step, update,
/// late update, before draw, disabled, destroyed. Only components that override a frame callback are called for it.
/// </summary>
public abstract class Component : PlatformObject
{
    private List<Routine>? _routines;
    private int _updateIndex;
    private int _physicsStepIndex;
    private int _lateUpdateIndex;
    private int _beforeDrawIndex;

    public SceneObject Object
    {
        get;
        internal set
        {
            field = value;
            Transform = value.Transform;
        }
    } = null!;

    public Transform Transform { get; private set; } = null!;

    public string Name => Object.Name;

    /// <summary>The component's own switch.</summary>
    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Object is { IsActiveInHierarchy: true })
            {
                if (value)
                    Enable();
                else
                    Disable();
            }
        }
    } = true;

    /// <summary>The component is switched on, and its object is active in the hierarchy.</summary>
    public bool IsActiveAndEnabled => IsEnabled && Object.IsActiveInHierarchy;

    internal bool IsCreated { get; private set; }
    internal bool IsRunning { get; private set; }
    internal bool HasStarted { get; private set; }

    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStart() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    /// <summary>Called after the cameras have moved: the moment to place marks on the screen for things in the world.</summary>
    protected virtual void OnBeforeDraw() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Called with true when the application was put away, and with false when it came back.</summary>
    protected virtual void OnApplicationPaused(bool isPaused) { }

    protected virtual void OnApplicationFocusChanged(bool hasFocus) { }

    /// <summary>Called when the application ends. All objects still exist.</summary>
    protected virtual void OnApplicationQuitting() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class => Object.GetInChildren<T>(includeInactive);

    public T? GetInParents<T>(bool includeInactive = false)
        where T : class => Object.GetInParents<T>(includeInactive);

    public T[] GetAllInChildren<T>(bool includeInactive = false)
        where T : class => Object.GetAllInChildren<T>(includeInactive);

    /// <summary>
    /// Runs the routine's first part now and each later part once per frame, after the updates.
    /// It ends when the object is switched off or destroyed. On an inactive object nothing starts and the handle is over.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (!Object.IsActiveInHierarchy)
        {
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        World.Routines.Start(routine);
        return routine;
    }

    public void StopAllRoutines()
    {
        if (_routines is null)
            return;
        for (int i = _routines.Count - 1; i >= 0; i--)
            // The end of one routine may stop others.
            if (i < _routines.Count)
                _routines[i].Stop();
        _routines.Clear();
    }

    /// <summary>Removes this component when this frame's callbacks are done; the object stays.</summary>
    public void Destroy() => World.DestroyLater(this);

    public override string ToString() => $"{(Object is null ? "?" : Object.Path)} ({GetType().Name})";

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    internal void Create()
    {
        if (IsCreated)
            return;
        IsCreated = true;
        Run(static component => component.OnCreated());
    }

    internal void Enable()
    {
        if (IsRunning || !IsEnabled || !IsAlive)
            return;
        IsRunning = true;
        World.Enter(this);
        Run(static component => component.OnEnabled());
    }

    internal void Disable()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        World.Leave(this);
        Run(static component => component.OnDisabled());
    }

    internal void RunStart()
    {
        if (HasStarted)
            return;
        HasStarted = true;
        Run(static component => component.OnStart());
    }

    internal void RunPaused(bool isPaused) => Run(component => component.OnApplicationPaused(isPaused));

    internal void RunFocusChanged(bool hasFocus) => Run(component => component.OnApplicationFocusChanged(hasFocus));

    internal void RunQuitting() => Run(static component => component.OnApplicationQuitting());

    internal void RunDestroyed()
    {
        if (IsCreated)
            Run(static component => component.OnDestroyed());
    }

    internal void MarkDestroyed() => IsAlive = false;

    /// <summary>Runs a callback. An exception is logged and stops no other component.</summary>
    private void Run(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal readonly struct UpdateCallback : IFrameCallback
    {
        public static void Run(Component component) => component.OnUpdate();

        public static ref int IndexOf(Component component) => ref component._updateIndex;
    }

    internal readonly struct PhysicsStepCallback : IFrameCallback
    {
        public static void Run(Component component) => component.OnPhysicsStep();

        public static ref int IndexOf(Component component) => ref component._physicsStepIndex;
    }

    internal readonly struct LateUpdateCallback : IFrameCallback
    {
        public static void Run(Component component) => component.OnLateUpdate();

        public static ref int IndexOf(Component component) => ref component._lateUpdateIndex;
    }

    internal readonly struct BeforeDrawCallback : IFrameCallback
    {
        public static void Run(Component component) => component.OnBeforeDraw();

        public static ref int IndexOf(Component component) => ref component._beforeDrawIndex;
    }
}
