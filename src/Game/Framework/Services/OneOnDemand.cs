using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>
/// A component that exists once, and is there when somebody asks for it: it is found in the scene, copied from its template or created.
/// </summary>
public abstract class OneOnDemand<T> : Component
    where T : OneOnDemand<T>, new()
{
    private static bool _hasBeenInitialised;
    private static bool _hasBeenFinalDestroyed;

    public bool DontDestroyOnLoad = true;

    /// <summary>The instance initialises itself. If this is off, its owner has to do that before anybody else asks for the instance.</summary>
    public bool IsAutoInitialise = true;

    /// <summary>If this is off, nothing replaces an instance that was destroyed, so that none is created while the game ends.</summary>
    public bool AllowBeingDestroyed;

    static OneOnDemand() =>
        StaticState.OnReset(static () =>
        {
            _hasBeenInitialised = _hasBeenFinalDestroyed = false;
        });

    /// <summary>
    /// Null only after the last instance was destroyed. Code that runs while the game ends asks <see cref="Exists"/> first.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (!Exists && !_hasBeenFinalDestroyed)
                FindOrCreate();
            return Service<T>.Instance!;
        }
    }

    public static bool Exists => Service<T>.Instance;

    public static bool IsInitialised => Exists && _hasBeenInitialised;

    protected void Initialise()
    {
        OnInitialise();
        _hasBeenInitialised = true;
    }

    protected virtual void OnInitialise() { }

    /// <summary>Called on the registered instance when a second one appears. True: the second one needs no further treatment.</summary>
    protected virtual bool OnResolveSingletonConflict(T newInstance) => false;

    protected override void OnCreated()
    {
        if (DontDestroyOnLoad)
            Object.KeepAcrossScenes();

        if (!Exists && !_hasBeenFinalDestroyed)
        {
            Service<T>.Register((T)this);
            if (IsAutoInitialise && !_hasBeenInitialised)
                Initialise();
        }
        else if (Exists && Instance != this && !Instance.OnResolveSingletonConflict((T)this))
        {
            Object.Destroy();
        }
    }

    protected override void OnDestroyed()
    {
        if (!Service<T>.Unregister((T)this))
            return;
        _hasBeenFinalDestroyed = !AllowBeingDestroyed;
        _hasBeenInitialised = false;
    }

    private static void FindOrCreate()
    {
        var found = World.FindFirst<T>() ?? CopyTemplate().OrNone() ?? new SceneObject(typeof(T).FullName!).Add<T>();
        if (!Exists)
            Service<T>.Register(found);
        if (_hasBeenInitialised)
            return;
        if (found.IsAutoInitialise)
            found.Initialise();
        else
            Log.Error($"{typeof(T).FullName} was not initialised before it's instance was accessed!", found);
    }

    private static T? CopyTemplate() => AssetLibrary.TryFind<SceneObject>(typeof(T).Name)?.Copy().Get<T>();
}
