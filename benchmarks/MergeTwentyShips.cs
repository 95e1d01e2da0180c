using System.Diagnostics;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Benchmarks;

/// <summary>Twenty of the player's ships on a merge track with its traffic and cameras, on one core without a window.</summary>
public sealed class MergeTwentyShips() : Figure("merge-20-ships", "simulated seconds a second")
{
    private const int Ships = 20;
    private const int Turns = 10;
    private const int Seconds = 60;

    /// <summary>Returns the best turn: the first ones run while the code is still being compiled.</summary>
    public override double Measure()
    {
        using var host = new HeadlessHost(GameContent.Register);
        GameModes.Current = GameModes.GameMode.Merge;
        Scenes.Load(Track.SceneOf("VEXHOLT"));
        host.Frame();
        for (int i = 0; i < Ships; i++)
            ShipLaunches.ScheduleShipSpawn(ItemId.SHIP_01 + i * 3, Allegiance.Player);
        host.Advance(90);
        int flying = ActorRegister.Ships.Count(ship => ship.Allegiance == Allegiance.Player);
        if (flying != Ships)
            throw new InvalidOperationException($"{flying} ships fly, not {Ships}");
        double best = 0;
        for (int i = 0; i < Turns; i++)
        {
            var watch = Stopwatch.StartNew();
            host.Advance(Seconds);
            best = Math.Max(best, Seconds / watch.Elapsed.TotalSeconds);
        }
        return best;
    }
}
