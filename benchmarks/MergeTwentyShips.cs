using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>Twenty ships on a merge track with its cameras, on one core without a window.</summary>
public sealed class MergeTwentyShips : Figure
{
    private const int Ships = 20;
    private const int Seconds = 60;

    public override string Name => "merge-20-ships";

    public override string Unit => "simulated seconds a second";

    public override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Scenes.Load(TrackScene.NameFor("VEXHOLT"));
        host.Frame();
        for (int i = 0; i < Ships; i++)
            ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01 + i * 3, Allegiance.Player);
        host.Advance(90);
        if (ActorDataShip.ListShips.Count != Ships)
            throw new InvalidOperationException($"Only {ActorDataShip.ListShips.Count} ships fly");
        var watch = Stopwatch.StartNew();
        host.Advance(Seconds);
        return Seconds / watch.Elapsed.TotalSeconds;
    }
}
