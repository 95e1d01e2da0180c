/*
 * Gives the actor tests a running game without a window. xUnit creates a new instance of the test
 * class for each test and disposes it afterwards, so no host is shared between tests. A test loads
 * the track first, and then either puts a ship straight onto a waypoint or sends one through its
 * launch.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>Ships on the first track, while their player merges others.</summary>
public abstract class MergeTrackTest : IDisposable
{
    protected HeadlessHost Host { get; } = new(GameContent.Register);

    public void Dispose() => Host.Dispose();

    protected void LoadMergeTrack()
    {
        // The mode is set before the scene loads, so that whatever starts with the track already
        // finds the merge mode.
        GameModes.Current = GameModes.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        Host.Advance(0.1);
    }

    /// <summary>
    /// Places the ship three units above the road along its normal and facing along it, with no
    /// launch to wait for. The allegiance is set through the brain right after creation.
    /// </summary>
    protected static ActorLogicShip AddShip(WayPoint place, Allegiance allegiance)
    {
        var template = GameData.Instance.GetShipData(ItemId.SHIP_20)!.Template;
        var ship = (ActorLogicShip)
            ActorRegister.Create(template, place.Position + place.UpNormal * 3, Rotations.Look(place.DirForward, place.UpNormal))!;
        ship.BrainShip!.Allegiance = allegiance;
        return ship;
    }

    /// <summary>Sends a ship out of its tube, and waits until its pilot flies it.</summary>
    protected ActorLogicShip LaunchShip(ItemId id, Allegiance side = Allegiance.Player)
    {
        ActorLogicShip? ship = null;
        ShipLaunches.ScheduleShipSpawn(id, side, spawned => ship = spawned);
        Assert.True(Host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false }, 20));
        return ship!;
    }

    /// <summary>Shows what is below a place from there.</summary>
    protected static Camera LookFrom(Vector3 place)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = place;
        // The view runs straight down, so Y cannot serve as the up direction; Z takes its place.
        camera.Transform.Rotation = Rotations.Look(-Vector3.UnitY, Vector3.UnitZ);
        return camera;
    }
}
