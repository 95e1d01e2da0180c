using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>Starts the game for a player who is made up and opens one screen after the other, for pictures and tests.</summary>
public static class ScreenTour
{
    private const double FrameSeconds = 1 / 60.0;
    private const double LongestStart = 120;
    private const string Hub = nameof(ScreenMainUI);

    /// <param name="visit">Gets the name of each screen while it shows.</param>
    /// <exception cref="TimeoutException">The game doesn't start.</exception>
    public static void Run(GameHost host, Action<string> visit)
    {
        Scenes.Load(StartUpScenes.First);
        WaitFor(host, static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr });
        Visit(nameof(ScreenSplash));
        SamplePlayer.Create();
        ScreenSplash.Instance!.OnGDPRTapped();
        WaitFor(host, static () => !ScreenSplash.Instance && ScreenMainUI.Instance is { IsShowing: true, IsTweening: false });
        Visit(Hub);
        SamplePlayer.ComeBackAfterHours();
        foreach (string screen in ScreenTemplates.Names.Where(name => name != Hub).ToArray())
        {
            ScreenStage.Show(screen);
            Visit(screen);
        }

        void Visit(string screen)
        {
            // Until everything has moved to its place.
            for (double time = 0; time < 1 || ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: true }; time += FrameSeconds)
                host.Frame(FrameSeconds);
            visit(screen);
        }
    }

    private static void WaitFor(GameHost host, Func<bool> condition)
    {
        for (double time = 0; !condition(); time += FrameSeconds)
        {
            if (time > LongestStart)
                throw new TimeoutException("The game doesn't start");
            host.Frame(FrameSeconds);
        }
    }
}
