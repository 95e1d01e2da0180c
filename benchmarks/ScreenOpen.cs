using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>The longest frame while the slowest of all screens opens over the hub for a player who has seen it before.</summary>
public sealed class ScreenOpen() : Figure("screen-open", "milliseconds")
{
    /// <summary>How often a screen is opened. The quickest time counts, which other work on the machine disturbed least.</summary>
    private const int Times = 8;

    public override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        var tour = new ScreenTour(host);
        double slowest = 0;
        tour.Run(static () => { }, sample => slowest = Math.Max(slowest, Measure(tour, sample)), players: 1);
        return slowest;
    }

    private static double Measure(ScreenTour tour, ScreenSample sample)
    {
        // The splash screen comes before there is a hub.
        if (!ScreenMainUI.Instance)
            return 0;
        var watch = World.FindFirst<FrameWatch>() ?? new SceneObject("Frame watch").Add<FrameWatch>();
        double best = double.MaxValue;
        for (int i = 0; i < Times; i++)
        {
            watch.Longest = default;
            tour.Open(sample);
            best = Math.Min(best, watch.Longest.TotalMilliseconds);
        }
        return best;
    }

    private sealed class FrameWatch : Component
    {
        private long _lastFrame = Stopwatch.GetTimestamp();

        public TimeSpan Longest { get; set; }

        protected override void OnUpdate()
        {
            var frame = Stopwatch.GetElapsedTime(_lastFrame);
            _lastFrame = Stopwatch.GetTimestamp();
            if (frame > Longest)
                Longest = frame;
        }
    }
}
