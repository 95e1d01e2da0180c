using Quennarvolt.Content.App;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Ui.Screens;

/// <summary>Starts the game for a player who is made up and opens one screen after the other, for pictures and tests.</summary>
public static class ScreenTour
{
    private const double FrameSeconds = 1 / 60.0;

    /// <summary>Every screen has moved in by then.</summary>
    private const double SecondsOfAScreen = 1;

    private const string Hub = nameof(ScreenMainUI);

    /// <param name="visit">Gets the name of each screen while it shows.</param>
    public static void Run(GameHost host, Action<string> visit)
    {
        SamplePlayer.Create();
        Scenes.Load(StartUpScenes.First);
        while (ScreenMainUI._pInstance.OrNone() is not { _pIsShowing: true, _pIsTweening: false })
            host.Frame(FrameSeconds);
        Advance(host);
        visit(Hub);
        SamplePlayer.ComeBackAfterHours();
        foreach (string screen in ScreenTemplates.Names.ToArray())
        {
            if (screen == Hub)
                continue;
            ScreenStage.Show(screen);
            Advance(host);
            visit(screen);
        }
    }

    private static void Advance(GameHost host)
    {
        for (double time = 0; time < SecondsOfAScreen; time += FrameSeconds)
            host.Frame(FrameSeconds);
    }
}
