using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The last job of start-up: takes the player into the game.</summary>
public sealed class HideSplashScreenAndLoadMergeScene : InitialisationObject
{
    /// <summary>What the player sees while the track loads, if not a loading screen.</summary>
    public Func<IEnumerator>? Opening;

    protected override void StartInitialising()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Log.Info("HideSplashScreenAndLoadMergeScene Load Merge Grid...");
        SceneLoaderHelper.LoadTrackSceneMergeMode(
            showLoadingScreen: !SplashScreenSceneManager.Instance,
            onComplete: static () => SplashScreenSceneManager.Instance.OrNone()?.Unload(),
            // Behind the loading screen nothing sounds yet.
            audioFadeOutDuration: SplashScreenSceneManager.Instance ? 1 : 0
        );
        if (Opening is not null)
            CoroutineManager.Instance.StartRoutine(Opening());
        CurrentState = InitialisationState.Finished;
    }
}
