using System.Diagnostics;
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Benchmarks;

/// <summary>The hub with a full grid and eight ships in play, on one core without a window.</summary>
public abstract class HubFigure(string name, string unit) : Figure(name, unit)
{
    private const int Rank = 12;
    private const int ShipsInPlay = 8;
    private const int Laps = 10;
    private const double LapSeconds = 45;

    /// <summary>A player's save data with all that the hub has to show.</summary>
    internal static void Fill()
    {
        DataConsent.GiveConsent();
        PilotProgress.SetPlayerLevel(Rank);
        // The celebration of the rank would lie over the hub.
        PilotProgress.MarkRewarded(Rank);
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        for (int i = 0; i < MergeGrid.NumSlots; i++)
            grid[i] = new(ItemId.SHIP_01 + i % 12, i < ShipsInPlay ? MergeSlotState.InPlay : MergeSlotState.Full);
    }

    /// <summary>
    /// Returns the speed of the fastest lap, since the first ones run while the code is still being compiled, and what a frame of all laps
    /// takes from the memory.
    /// </summary>
    protected static (double SecondsPerSecond, double BytesPerFrame) Run()
    {
        using var host = new HeadlessHost(GameContent.Register);
        Fill();
        host.StartOnHub();
        DailyGifts.Collect(DailyGifts.Offer(), Vector2.Zero);
        // After four laps, every pool has grown to what it needs, and the first golden ship has come.
        host.Advance(LapSeconds * 4);
        double speed = 0;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Laps; i++)
        {
            var watch = Stopwatch.StartNew();
            host.Advance(LapSeconds);
            speed = Math.Max(speed, LapSeconds / watch.Elapsed.TotalSeconds);
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        return (speed, bytes * HeadlessHost.FrameSeconds / (Laps * LapSeconds));
    }
}

public sealed class HubSpeed() : HubFigure("hub", "simulated seconds a second")
{
    public override double Measure() => Run().SecondsPerSecond;
}

public sealed class HubBytes() : HubFigure("hub-bytes", "bytes a frame")
{
    public override double Measure() => Run().BytesPerFrame;
}
