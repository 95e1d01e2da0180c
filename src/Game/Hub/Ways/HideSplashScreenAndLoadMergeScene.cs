using System.Collections;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Hub.Ways;

/// <summary>The last job of start-up: takes the player into the game.</summary>
public sealed class HideSplashScreenAndLoadMergeScene : InitialisationObject
{
    /// <summary>What a new player sees while the track loads. It returns null for everybody else.</summary>
    public Func<IEnumerator?>? Opening;

    protected override void StartInitialising()
    {
        GameModes.Current = GameModes.GameMode.Merge;
        var opening = Opening?.Invoke();
        Log.Info($"{nameof(HideSplashScreenAndLoadMergeScene)} {(opening is null ? "Load Merge Grid..." : "Kickoff core FTUE...")}");
        Travel.ToTrack(
            trip: new() { HasLoadingScreen = !SplashScreenScene.Instance, Arrived = static () => SplashScreenScene.Instance?.Unload() }
        );
        if (opening is not null)
            LastingRoutines.Instance.StartRoutine(opening);
        CurrentState = InitialisationState.Finished;
    }
}
