using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace OrvikEngine;

/// <summary>A component of which one instance lives at a time: found in the scene, copied from its template or created on first use.</summary>
public abstract class OrvikMonoSingleton<T> : Component
    where T : OrvikMonoSingleton<T>, new()
{
    private static T? _instance;
    private static bool _hasBeenInitialised;
    private static bool _hasBeenFinalDestroyed;

    public bool _dontDestroyOnLoad = true;
    public bool _isAutoInitialise = true;

    /// <summary>Without it the type yields no instance any more once its instance was destroyed, so that nothing comes back to life while the game ends.</summary>
    public bool _allowBeingDestroyed;

    static OrvikMonoSingleton() =>
        StaticState.OnReset(static () =>
        {
            _instance = null;
            _hasBeenInitialised = _hasBeenFinalDestroyed = false;
        });

    /// <summary>None only after the final destruction; code that runs while the game ends asks <see cref="_pExists"/> first.</summary>
    public static T _pInstance
    {
        get
        {
            if (!_instance && !_hasBeenFinalDestroyed)
                FindOrCreate();
            return _instance!;
        }
    }

    public static bool _pExists => _instance;

    public static bool _pIsInitialised => _pExists && _hasBeenInitialised;

    protected void Initialise()
    {
        OnInitialise();
        _hasBeenInitialised = true;
    }

    protected virtual void OnInitialise() { }

    /// <summary>Asked on the registered instance when a second one appears. True: the newcomer has been dealt with.</summary>
    protected virtual bool OnResolveSingletonConflict(T newInstance) => false;

    protected override void OnCreated()
    {
        if (_dontDestroyOnLoad)
            Object.KeepAcrossScenes();

        if (!_instance && !_hasBeenFinalDestroyed)
        {
            _instance = (T)this;
            if (_isAutoInitialise && !_hasBeenInitialised)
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
        _hasBeenFinalDestroyed = !_allowBeingDestroyed;
        _hasBeenInitialised = false;
    }

    private static void FindOrCreate()
    {
        _instance = World.FindFirst<T>() ?? CopyTemplate().OrNone() ?? new SceneObject(typeof(T).FullName!).Add<T>();
        if (_hasBeenInitialised)
            return;
        if (_instance._isAutoInitialise)
            _instance.Initialise();
        else
            Log.Error(typeof(T).FullName + " was not initialised before it's instance was accessed!");
    }

    private static T? CopyTemplate() => AssetLibrary.TryFind<SceneObject>(typeof(T).Name)?.Copy().Get<T>();
}
