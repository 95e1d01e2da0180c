using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.App.Loading;

/// <summary>The last job of start-up: into the game.</summary>
public sealed class HideSplashScreenAndLoadMergeScene : InitialisationObject
{
    protected override void startInitialising()
    {
        ControllerGameMode._pGameMode = ControllerGameMode.eGameMode.MERGE;
        SceneLoaderHelper.LoadTrackScene_MergeMode(
            showLoadingScreen: false,
            onComplete: static () => SplashScreenSceneManager._pInstance.OrNone()?.Unload()
        );
        _currentState = InitialisationState.FINISHED;
    }
}
