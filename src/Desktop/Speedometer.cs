using System.Diagnostics;
using System.Globalization;
using Quennarvolt.Content.Races;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Loading;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Desktop;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Desktop;

/// <summary>
/// Says on the standard output when the window showed its first picture and the running game, and then how fast that runs
/// and how much memory it takes.
/// </summary>
internal sealed class Speedometer(GameWindow window)
{
    // The game counts as started with the splash screen, which a new player sees first, or with the hub.
    private static bool IsGameThere => ScreenSplash.Instance || ScreenMainUI.Instance is { IsShowing: true };

    /// <summary>Starts the game, or a scene, and measures it. False, with a line that says why, if there is no race to measure.</summary>
    public static bool TryMeasure(GameWindow window, Options options)
    {
        window.Frame();
        var load = Scenes.LoadAsync(options.FirstScene);
        var speedometer = new Speedometer(window);
        double seconds = options.Seconds ?? Options.UsualSeconds;
        speedometer.Run(() => options.Scene is null ? IsGameThere : load.IsOver, seconds);
        return options.Races == 0 || speedometer.TryRunRaces(options.Races, seconds);
    }

    /// <summary>Runs the program until the game is there, and then for some seconds.</summary>
    private void Run(Func<bool> isRunning, double seconds)
    {
        Console.WriteLine("picture");
        // Gifts and news would lie over the hub.
        HubMoments.RequestCalm(true, this);
        Show(isRunning);
        Console.WriteLine("scene");
        Measure(seconds);
    }

    /// <summary>
    /// Plays from the running hub to the first round of a race, on the way of the race menu but without a look at the racers, to the
    /// round's end, and back to the hub, which is shown for some seconds between two races. Each race is one of the next cup, so that all
    /// tracks have their turn. False, with a line that says why, if the game isn't on the hub.
    /// </summary>
    private bool TryRunRaces(int count, double secondsOnHub)
    {
        if (!IsOnHub())
        {
            Console.Error.WriteLine(
                "--races begin on the hub: play until you are there, or set QUENNARVOLT_DATA to the folder of a player who is"
            );
            return false;
        }
        for (int i = 0; i < count && !Application.IsQuitting; i++)
        {
            if (i > 0)
                Measure(secondsOnHub);
            RunRace(GameData.Instance.GetCup((CupId)(i % (int)CupId.NUM_CUPS))!);
            GoBack();
        }
        return true;
    }

    private static bool IsOnHub() => ScreenMainUI.Instance is { IsShowing: true };

    private void RunRace(Cup cup)
    {
        var watch = Stopwatch.StartNew();
        EvenRace.Begin(cup, cup.Races[0]);
        Show(static () =>
        {
            ScreenLoadingRace.Instance!.OnTouched();
            return ScreenRace.Instance is { IsShowing: true };
        });
        if (RaceSession.Round.OrNone() is not { } round)
            return;
        Tell("load", watch.Elapsed.TotalSeconds);

        round.SkipIntro();
        // Nobody is there to launch and to fire, so a computer pilot flies.
        round.PlayerShip!.IsPlayer = false;
        round.PlayerLaunched = true;
        Measure(() => round.State != Round.RoundState.Results);
    }

    private void GoBack()
    {
        RaceSession.Leave();
        Show(static () => ScreenChampionshipRaceSelect.Instance is { IsShowing: true });
        ScreenBase.GoToTopLevelMenu();
        Show(IsOnHub);
        TellMemory();
    }

    private void Show(Func<bool> isThere)
    {
        do window.Frame();
        while (!Application.IsQuitting && !(isThere() && Screen.IsComplete));
    }

    private void Measure(double seconds)
    {
        var watch = Stopwatch.StartNew();
        Measure(() => watch.Elapsed.TotalSeconds < seconds);
    }

    private void Measure(Func<bool> goesOn)
    {
        var watch = Stopwatch.StartNew();
        int frames = 0;
        for (; goesOn() && !Application.IsQuitting; frames++)
            window.Frame();
        Tell("fps", frames / watch.Elapsed.TotalSeconds);
        TellMemory();
    }

    private static void TellMemory()
    {
        using var program = Process.GetCurrentProcess();
        Tell("memory", program.WorkingSet64 / 1e6);
        Tell("most-memory", program.PeakWorkingSet64 / 1e6);
    }

    private static void Tell(string name, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.00}"));
}
