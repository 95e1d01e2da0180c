using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>
/// Start-up happens behind the splash screen or, when that was skipped, behind a loading screen. Meanwhile the track is built, but the
/// game waits until the screen can have been read.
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

    /// <summary>A story may take its place.</summary>
    protected override InitialisationState UpdateInitialisation() =>
        Clock.RealTime < _end && Facades<ScreenFacade>.Instance.IsShowing(GlobalDefines.NameScreenLoadGeneric)
            ? InitialisationState.Initialising
            : InitialisationState.Finished;
}
