using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Ui.Screens;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Start-up happens behind the splash screen or, when that was skipped, behind a loading screen. The game comes as soon as it is ready.</summary>
public sealed class ShowLoadingScreenIfSplashScreenNotShowing : InitialisationObject
{
    protected override void StartInitialising()
    {
        if (!SplashScreenSceneManager.Instance)
            Facades<ScreenFacade>.Instance.ShowScreen(ScreenHelper.LoadingScreen);
        CurrentState = InitialisationState.Finished;
    }
}
