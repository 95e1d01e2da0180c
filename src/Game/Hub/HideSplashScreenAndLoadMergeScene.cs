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
    /// <summary>What a new player sees while the track loads. It returns null for everybody else.</summary>
    public Func<IEnumerator?>? Opening;

    protected override void StartInitialising()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        var opening = Opening?.Invoke();
        Log.Info($"{nameof(HideSplashScreenAndLoadMergeScene)} {(opening is null ? "Load Merge Grid..." : "Kickoff core FTUE...")}");
        Travel.ToTrack(
            showLoadingScreen: !SplashScreenSceneManager.Instance,
            onComplete: static () => SplashScreenSceneManager.Instance.OrNone()?.Unload()
        );
        if (opening is not null)
            CoroutineManager.Instance.StartRoutine(opening);
        CurrentState = InitialisationState.Finished;
    }
}
