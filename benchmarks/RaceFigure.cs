using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.Races;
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
    private const int Frames = 25 * 60;

    /// <summary>Returns the lowest value of a few races.</summary>
    public sealed override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        Scenes.Load(RoundScene.NameFor(TrackId.VEXHOLT));
        host.Advance(0.2);
        var race = World.FindFirst<ChallengeBehaviour>()!;
        double best = double.MaxValue;
        for (int i = 0; i < Races; i++)
        {
            race.StartChallenge(new Racer(ItemId.SHIP_20, 1, WeaponType.CANNON, Pilot: new("Left")), new Racer(ItemId.SHIP_21, 1, WeaponType.MISSILE, Pilot: new("Right")));
            host.AdvanceUntil(() => race.State == ChallengeBehaviour.ChallengeState.Racing);
            double before = Read();
            for (int frame = 0; frame < Frames; frame++)
                host.Frame();
            best = Math.Min(best, (Read() - before) / Frames);
        }
        return FromFrame(best);
    }

    protected abstract double Read();

    protected abstract double FromFrame(double cost);
}

public sealed class RaceSpeed() : RaceFigure("race-2-ships", "simulated seconds a second")
{
    protected override double Read() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    protected override double FromFrame(double cost) => 1 / (60 * cost);
}

public sealed class RaceBytes() : RaceFigure("race-frame-bytes", "bytes")
{
    protected override double Read() => GC.GetAllocatedBytesForCurrentThread();

    protected override double FromFrame(double cost) => cost;
}
