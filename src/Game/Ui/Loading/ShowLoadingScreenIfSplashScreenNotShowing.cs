using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>
/// Covers the start of the game with a loading screen if the splash screen was skipped. The track is built meanwhile, but the
/// game waits until the player can have read the screen.
/// </summary>
public sealed class ShowLoadingScreenIfSplashScreenNotShowing : InitialisationObject
{
    private const double LeastSeconds = 1;

    private double _end;

    protected override void StartInitialising()
    {
        if (!SplashScreenSceneManager.Instance)
            Facades<ScreenFacade>.Instance.ShowScreen(GlobalDefines.NameScreenLoadGeneric);
        _end = Clock.RealTime + LeastSeconds;
        CurrentState = InitialisationState.Initialising;
    }

    /// <summary>A comic may take the place of the loading screen.</summary>
    protected override InitialisationState UpdateInitialisation() =>
        Clock.RealTime < _end && Facades<ScreenFacade>.Instance.IsShowing(GlobalDefines.NameScreenLoadGeneric)
            ? InitialisationState.Initialising
            : InitialisationState.Finished;
}
