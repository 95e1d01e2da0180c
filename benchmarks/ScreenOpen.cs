using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>What it costs to show the settings again, in frames of a sixtieth of a second.</summary>
public sealed class ScreenOpen : Figure
{
    private const int Times = 50;

    public override string Name => "screen-open";

    public override string Unit => "frames";

    public override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load("ScreenSettings");
        host.Advance(1);
        var settings = ScreenSettings.Instance!;
        var showing = new Stopwatch();
        for (int i = 0; i < Times; i++)
        {
            Facades<ScreenFacade>.Instance.ShowNoScreen();
            host.Advance(0.5);
            showing.Start();
            Facades<ScreenFacade>.Instance.ShowScreen(settings);
            host.Frame();
            showing.Stop();
        }
        return showing.Elapsed.TotalSeconds / Times * 60;
    }
}
