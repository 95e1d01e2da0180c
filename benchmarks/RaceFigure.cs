using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>Measures two armed ships that race without a window.</summary>
public abstract class RaceFigure(string name, string unit) : Figure(name, unit)
{
    /// <summary>Number of races, enough for the code to be compiled: the first ones run meanwhile.</summary>
    private const int Races = 100;

    /// <summary>The first 25 seconds of each race.</summary>
    private const int Frames = 25 * 60;

    /// <summary>The figure of the race whose frames cost least.</summary>
    public sealed override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load(SceneNames.Round(TrackId.VEXHOLT));
        host.Advance(0.2);
        var round = World.FindFirst<Round>()!;
        double best = double.MaxValue;
        for (int i = 0; i < Races; i++)
        {
            round.StartRound(
                new Racer(ItemId.SHIP_20, 1, WeaponType.CANNON, Pilot: new("Left")),
                new Racer(ItemId.SHIP_21, 1, WeaponType.MISSILE, Pilot: new("Right"))
            );
            host.AdvanceUntil(() => round.State == Round.RoundState.Racing);
            double before = UsedSoFar();
            for (int frame = 0; frame < Frames; frame++)
                host.Frame();
            best = Math.Min(best, (UsedSoFar() - before) / Frames);
        }
        return FigureOf(best);
    }

    /// <summary>What the thread has used up to now, in seconds or bytes.</summary>
    protected abstract double UsedSoFar();

    /// <param name="costOfFrame">What an average frame uses.</param>
    protected abstract double FigureOf(double costOfFrame);
}

public sealed class RaceSpeed() : RaceFigure("race-2-ships", "simulated seconds a second")
{
    protected override double UsedSoFar() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    protected override double FigureOf(double costOfFrame) => HeadlessHost.FrameSeconds / costOfFrame;
}

public sealed class RaceBytes() : RaceFigure("race-frame-bytes", "bytes")
{
    protected override double UsedSoFar() => GC.GetAllocatedBytesForCurrentThread();

    protected override double FigureOf(double costOfFrame) => costOfFrame;
}
