using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShipTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Ships_leave_their_tubes_and_fly_laps_on_the_merge_track()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
        var ships = new List<ActorLogicShip>();
        int laps = 0;
        foreach (var id in new[] { ItemId.SHIP_01, ItemId.SHIP_20, ItemId.SHIP_60 })
            ControllerSpawning.ScheduleShipSpawn(
                id,
                Allegiance.Player,
                ship =>
                {
                    ships.Add(ship);
                    ship.MergeModeLapCompleted += _ => laps++;
                }
            );
        _host.Advance(90);
        Assert.Equal(3, ships.Count);
        Assert.InRange(laps, 4, 7);
        Assert.Empty(_host.Errors);
    }

    [Fact]
    public void An_exploded_ship_leaves_no_shadow_on_the_road()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Enemy, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false }, 20));
        _host.Advance(0.1);
        var ground = ship!.ActorVisualShip!.GoGround!;
        Assert.True(ground.IsActive);
        ship.TumbleFromHit();
        Assert.True(_host.AdvanceUntil(() => !ship.Model!.Object.IsActive, 5));
        _host.Advance(0.1);
        Assert.True(ship);
        Assert.False(ground.IsActive);
    }
}
