using System.Diagnostics;
using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>Plays the game for made-up players and opens one screen after the other, for pictures and tests.</summary>
public sealed class ScreenTour(GameHost host)
{
    /// <summary>Length of a frame: a long one, because nobody watches.</summary>
    private const double FrameSeconds = Clock.LongestFrame;

    /// <summary>Seconds of the game's time after which a wait has failed.</summary>
    private const double Patience = 120;

    /// <summary>The same in real time. In a window the game waits for other threads, while its own time flies.</summary>
    private static readonly TimeSpan PatienceWithThreads = TimeSpan.FromMinutes(3);

    private static readonly ScreenSample Splash = new(nameof(ScreenSplash), "", SamplePlayer.Racer, static _ => { });

    /// <summary>No screen comes, goes, or shows something before the player's turn.</summary>
    public static bool IsSettled
    {
        get
        {
            if (ScreenStack.IfThere.OrNone() is not { } screens)
                return true;
            return !screens.IsAnyScreenTweening && !screens.FindActiveScreen(static screen => screen.IsIntroSequenceRunning);
        }
    }

    /// <summary>Finds parts of the foremost screen and its bars. A player can't use what lies behind.</summary>
    public static List<T> FindInFront<T>()
        where T : class
    {
        if (ScreenStack.IfThere.OrNone() is not { } screens)
            return [.. World.FindAll<T>()];
        var found = new List<T>();
        screens.ForEachActiveScreen(screen =>
        {
            if (screens.IsUncovered(screen))
                found.AddRange(screen.Object.GetAllInChildren<T>());
        });
        return found;
    }

    /// <param name="startAnew">Starts the game without any data: each player is somebody else.</param>
    /// <param name="visit">Is called while a screen shows and everything on it has moved to its place.</param>
    /// <param name="players">Number of players; each costs a start of the game.</param>
    /// <exception cref="TimeoutException">The game doesn't start, or a screen doesn't go away.</exception>
    public void Run(Action startAnew, Action<ScreenSample> visit, int players = int.MaxValue)
    {
        WaitForSplash();
        visit(Splash);
        foreach (var samples in ScreenTemplates.Samples.GroupBy(static sample => sample.Player).Take(players).ToArray())
        {
            if (ScreenMainUI.Instance)
                startAnew();
            Start(samples.Key);
            foreach (var sample in samples.Where(static sample => !IsPartOfHub(sample)))
            {
                Open(sample);
                visit(sample);
            }
        }
    }

    /// <summary>Starts the game and waits until the player is on the hub.</summary>
    public void Start(SamplePlayer player)
    {
        TemplateCheck.IsOn = true;
        player.Create();
        Scenes.Load(StartUpScenes.First);
        WaitFor(static () => ScreenStack.IsHubUncovered);
    }

    /// <summary>Opens a screen from the hub, as a player would.</summary>
    public void Open(ScreenSample sample)
    {
        GoToHub();
        ScreenStage.Show(sample);
        WaitFor(static () => IsSettled);
        // The name of the music only shows after a second.
        Wait(seconds: 1.5);
    }

    public void Wait(double seconds)
    {
        for (double time = 0; time < seconds; time += FrameSeconds)
            host.Frame(FrameSeconds);
    }

    /// <summary>Whether the sample is a bar of the hub, where it is seen anyway.</summary>
    private static bool IsPartOfHub(ScreenSample sample) => ScreenMainUI.Instance!.Layers.Any(layer => layer.ScreenName == sample.Screen);

    private void GoToHub()
    {
        // Keeps the hub from celebrating the rank.
        PilotProgress.MarkRewarded(PilotProgress.PlayerLevel);
        if (Travel.BackToTrack(typeof(ScreenMainUI)))
            WaitFor(static () => ScreenMainUI.Instance is { IsShowing: true, IsTweening: false });
        var screens = ScreenStack.Instance;
        WaitFor(() =>
        {
            if (ScreenStack.IsHubUncovered || screens.IsAnyScreenTweening)
                return ScreenStack.IsHubUncovered;
            if (screens.MoreThanOneFlowActive)
                screens.ForEachActiveScreen(ClosePopup);
            else
                screens.ShowTopLevelMenu();
            return false;
        });

        void ClosePopup(ScreenBase screen)
        {
            if (screen.ScreenFlow != screens.MainScreenFlow)
                screen.ScreenFlow?.End();
        }
    }

    private void WaitForSplash()
    {
        Scenes.Load(StartUpScenes.First);
        WaitFor(static () => ScreenSplash.Instance is { State: ScreenSplash.SplashState.Gdpr });
        Wait(seconds: 1);
    }

    private void WaitFor(Func<bool> condition)
    {
        long start = Stopwatch.GetTimestamp();
        var realPatience = World.IsWatched ? PatienceWithThreads : TimeSpan.Zero;
        for (double time = 0; !condition(); time += FrameSeconds)
        {
            if (time > Patience && Stopwatch.GetElapsedTime(start) > realPatience)
                throw new TimeoutException($"Nothing goes on at {ScreenStack.IfThere.OrNone()?.CurrentLocation}");
            host.Frame(FrameSeconds);
        }
    }
}
