using System.Collections;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Keeps what lies below it on the screen until the game is ready.</summary>
public sealed class SplashScreenSceneManager : Component
{
    private static SplashScreenSceneManager? _instance;

    private Routine? _unloading;

    /// <summary>Leads from the title to the game.</summary>
    public ClipPlayer? Exit;

    static SplashScreenSceneManager() => StaticState.OnReset(static () => _instance = null);

    public static SplashScreenSceneManager? Instance => _instance.OrNone();

    /// <summary>As soon as the game below is drawn with all its pictures.</summary>
    public void Unload() => _unloading ??= StartRoutine(UnloadRoutine());

    protected override void OnCreated()
    {
        _instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    private IEnumerator UnloadRoutine()
    {
        do
            yield return null;
        while (!Screen.IsComplete);
        Exit.OrNone()?.Play();
        while (Exit.OrNone() is { IsPlaying: true })
            yield return null;
        Object.Destroy();
    }
}
