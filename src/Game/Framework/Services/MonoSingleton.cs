using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Services;

/// <summary>A component that exists once. It is found in the scene, copied from its template or created on first use.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    private static T? _instance;
    private static bool _hasBeenInitialised;
    private static bool _hasBeenFinalDestroyed;

    public bool DontDestroyOnLoad = true;

    /// <summary>The instance initialises itself. If this is off, its owner has to do that before anybody else asks for the instance.</summary>
    public bool IsAutoInitialise = true;

    /// <summary>If this is off, nothing replaces an instance that was destroyed, so that none is created while the game ends.</summary>
    public bool AllowBeingDestroyed;

    static MonoSingleton() =>
        StaticState.OnReset(static () =>
        {
            _instance = null;
            _hasBeenInitialised = _hasBeenFinalDestroyed = false;
        });

    /// <summary>
    /// Null only after the last instance was destroyed. Code that runs while the game ends asks <see cref="Exists"/> first.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (!_instance && !_hasBeenFinalDestroyed)
                FindOrCreate();
            return _instance!;
        }
    }

    public static bool Exists => _instance;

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

        if (!_instance && !_hasBeenFinalDestroyed)
        {
            _instance = (T)this;
            if (IsAutoInitialise && !_hasBeenInitialised)
                Initialise();
        }
        else if (_instance && _instance != this && !_instance.OnResolveSingletonConflict((T)this))
        {
            Object.Destroy();
        }
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(_instance, this))
            return;
        _instance = null;
        _hasBeenFinalDestroyed = !AllowBeingDestroyed;
        _hasBeenInitialised = false;
    }

    private static void FindOrCreate()
    {
        _instance = World.FindFirst<T>() ?? CopyTemplate().OrNone() ?? new SceneObject(typeof(T).FullName!).Add<T>();
        if (_hasBeenInitialised)
            return;
        if (_instance.IsAutoInitialise)
            _instance.Initialise();
        else
            Log.Error($"{typeof(T).FullName} was not initialised before it's instance was accessed!", _instance);
    }

    private static T? CopyTemplate() => AssetLibrary.TryFind<SceneObject>(typeof(T).Name)?.Copy().Get<T>();
}
