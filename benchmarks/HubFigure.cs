using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>The hub with a full grid and eight ships in play, on one core without a window.</summary>
public abstract class HubFigure : Figure
{
    private const int Rank = 12;
    private const int ShipsInPlay = 8;

    /// <summary>A player's save data with all that the hub has to show.</summary>
    internal static void Fill()
    {
        ProjectGDPRFacade.GiveConsent();
        ControllerProgression.SetPlayerLevel(Rank);
        // Otherwise its celebration lies over the hub.
        ControllerProgression.MarkRewarded(Rank);
        var grid = MergeGrid.Of(TrackId.VEXHOLT);
        for (int i = 0; i < GlobalDefines.NumMergeSlots; i++)
            grid[i] = new(ItemId.SHIP_01 + i % 12, i < ShipsInPlay ? MergeSlotState.InPlay : MergeSlotState.Full);
    }

    /// <summary>The frames of the measured time have run, and so much memory was taken.</summary>
    protected static (double SecondsPerSecond, double BytesPerFrame) Run(double seconds)
    {
        using var host = new HeadlessHost(GameContent.Register);
        Fill();
        Scenes.Load(StartUpScenes.First);
        host.AdvanceUntil(() => ScreenMainUI.Instance is { IsShowing: true });
        // Every pool has grown to what two laps need.
        host.Advance(90);
        var watch = Stopwatch.StartNew();
        long before = GC.GetAllocatedBytesForCurrentThread();
        host.Advance(seconds);
        long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        return (seconds / watch.Elapsed.TotalSeconds, bytes / (seconds * 60));
    }
}

public sealed class HubSpeed : HubFigure
{
    public override string Name => "hub";

    public override string Unit => "simulated seconds a second";

    public override double Measure() => Run(120).SecondsPerSecond;
}

public sealed class HubBytes : HubFigure
{
    public override string Name => "hub-bytes";

    public override string Unit => "bytes a frame";

    public override double Measure() => Run(120).BytesPerFrame;
}
