using OrvikEngine;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Loading;

/// <summary>Start-up happens behind the splash screen or, when that was skipped, behind a loading screen that stays readable.</summary>
public sealed class ShowLoadingScreenIfSplashScreenNotShowing : InitialisationObject
{
    private const float DELAY_BEFORE_FLAG_AS_INITIALIZED = 1;

    private float _initializeDelayCountdown;

    protected override void startInitialising()
    {
        _currentState = InitialisationState.INITIALISING;
        if (SplashScreenSceneManager._pInstance)
            return;
        Facades<ScreenFacade>.Instance.ShowScreen(ScreenHelper.LOADING_SCREEN);
        _initializeDelayCountdown = DELAY_BEFORE_FLAG_AS_INITIALIZED;
    }

    protected override InitialisationState updateInitialisation()
    {
        _initializeDelayCountdown -= Clock.UnscaledDelta;
        return _initializeDelayCountdown > 0 ? InitialisationState.INITIALISING : InitialisationState.FINISHED;
    }
}
