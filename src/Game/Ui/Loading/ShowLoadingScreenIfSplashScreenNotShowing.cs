using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Start-up happens behind the splash screen or, when that was skipped, behind a loading screen that stays readable.</summary>
public sealed class ShowLoadingScreenIfSplashScreenNotShowing : InitialisationObject
{
    private const float DelayBeforeFlagAsInitialized = 1;

    private float _initializeDelayCountdown;

    protected override void StartInitialising()
    {
        CurrentState = InitialisationState.Initialising;
        if (SplashScreenSceneManager.Instance)
            return;
        Facades<ScreenFacade>.Instance.ShowScreen(ScreenHelper.LoadingScreen);
        _initializeDelayCountdown = DelayBeforeFlagAsInitialized;
    }

    protected override InitialisationState UpdateInitialisation()
    {
        _initializeDelayCountdown -= Clock.UnscaledDelta;
        return _initializeDelayCountdown > 0 ? InitialisationState.Initialising : InitialisationState.Finished;
    }
}
