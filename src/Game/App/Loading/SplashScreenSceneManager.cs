using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Keeps what lies below it on the screen until the game is ready.</summary>
public sealed class SplashScreenSceneManager : Component
{
    private static SplashScreenSceneManager? _instance;

    static SplashScreenSceneManager() => StaticState.OnReset(static () => _instance = null);

    public static SplashScreenSceneManager? _pInstance => _instance.OrNone();

    public void Unload() => Object.Destroy();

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
}
