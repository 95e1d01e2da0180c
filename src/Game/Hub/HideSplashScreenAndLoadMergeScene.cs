using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The last job of start-up: into the game.</summary>
public sealed class HideSplashScreenAndLoadMergeScene : InitialisationObject
{
    protected override void StartInitialising()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        SceneLoaderHelper.LoadTrackSceneMergeMode(
            showLoadingScreen: false,
            onComplete: static () => SplashScreenSceneManager.Instance.OrNone()?.Unload(),
            // Behind the loading screen nothing sounds yet.
            audioFadeOutDuration: SplashScreenSceneManager.Instance ? 1 : 0
        );
        CurrentState = InitialisationState.Finished;
    }
}
