using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The last job of start-up: into the game.</summary>
public sealed class HideSplashScreenAndLoadMergeScene : InitialisationObject
{
    /// <summary>What the player sees before the track, if anything.</summary>
    public Func<IEnumerator>? Opening;

    protected override void StartInitialising()
    {
        CoroutineManager.Instance.StartRoutine(Enter(Opening));
        CurrentState = InitialisationState.Finished;
    }

    private static IEnumerator Enter(Func<IEnumerator>? opening)
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        if (opening is not null)
            yield return opening();
        SceneLoaderHelper.LoadTrackSceneMergeMode(
            showLoadingScreen: !SplashScreenSceneManager.Instance,
            onComplete: static () => SplashScreenSceneManager.Instance.OrNone()?.Unload(),
            // Behind the loading screen nothing sounds yet.
            audioFadeOutDuration: SplashScreenSceneManager.Instance ? 1 : 0
        );
    }
}
