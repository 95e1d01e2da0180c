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

    private double _secondsLeft;
    private double _lastFrame;

    protected override void StartInitialising()
    {
        if (ScreenSplash.Instance is { IsShowing: true })
        {
            CurrentState = InitialisationState.Finished;
            return;
        }
        ScreenStack.Instance.ShowScreen<ScreenLoadingGeneric>();
        (_secondsLeft, _lastFrame) = (LeastSeconds, Clock.RealTime);
        CurrentState = InitialisationState.Initialising;
    }

    /// <summary>Long frames count in full, so that a slow machine doesn't wait for longer.</summary>
    protected override InitialisationState UpdateInitialisation()
    {
        _secondsLeft -= (Clock.RealTime - _lastFrame) * Clock.TimeScale;
        _lastFrame = Clock.RealTime;
        return _secondsLeft > 0 ? InitialisationState.Initialising : InitialisationState.Finished;
    }
}
