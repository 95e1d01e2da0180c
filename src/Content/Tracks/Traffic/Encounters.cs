using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>Whom the player's ships meet on a merge track.</summary>
internal static class Encounters
{
    private const int PadCount = 6;
    private const float PadAside = 6;

    private static readonly Vector3 PadReach = new(12, 10, 10);

    private const string GoldenShip = "GOLDEN_SHIP";

    private static string[] FreightNames { get; } = [.. TeamShips.Freight.Select((_, number) => $"FREIGHT_{number + 1}")];

    public static void Register()
    {
        AssetLibrary.Register(GoldenShip, BuildGoldenShip, prepare: static () => (ShipModels.Of(TeamShips.Golden), ShipModels.Of(EscortShip.Design)));
        for (int i = 0; i < FreightNames.Length; i++)
        {
            var (name, design) = (FreightNames[i], TeamShips.Freight[i]);
            AssetLibrary.Register(name, () => ShipTemplates.Build(name, ShipModels.Of(design), "SHIP_FREIGHT"), prepare: () => ShipModels.Of(design));
        }
    }

    /// <summary>To be asked again until it is true.</summary>
    public static bool PrepareShips()
    {
        bool areReady = true;
        foreach (string name in (ReadOnlySpan<string>)[GoldenShip, .. FreightNames])
            areReady &= AssetLibrary.Prepare<SceneObject>(name);
        return areReady;
    }

    public static void AddToScene(TrackLine line)
    {
        bool isOnlyLookedAt = ControllerGameMode.Current == ControllerGameMode.GameMode.MergeTrackPreview;
        for (int i = 0; i < PadCount && !isOnlyLookedAt; i++)
            AddPad(line.At(line.Length * (i + 0.5f) / PadCount), side: i % 2 * 2 - 1);
        var encounters = new SceneObject("Encounters");
        encounters.Add<NeutralTraffic>().Templates = [.. FreightNames.Select(name => AssetLibrary.Find<SceneObject>(name)!)];
        encounters.Add<ControllerQte>();
        var golden = encounters.Add<ControllerGoldenShip>();
        golden.Template = AssetLibrary.Find<SceneObject>(GoldenShip)!;
        golden.Laser = new SceneObject("Laser", encounters.Transform).Add<OrbitalLaser>();
        if (Screen.IsWatched)
            encounters.Add<LaserShow>().Laser = golden.Laser;
    }

    /// <summary>Where ships of one half of the road fly over it.</summary>
    private static void AddPad(TrackSection road, int side)
    {
        var pad = new SceneObject("Pickup pad") { Layer = GlobalDefines.LayerPickup };
        pad.Transform.SetPose(road.Position + road.Right * (side * PadAside), road.Rotation);
        var trigger = pad.Add<Collider>();
        trigger.Size = PadReach;
        var pickup = pad.Add<PickupPad>();
        if (!Screen.IsWatched)
            return;
        var look = PickupPadLook.AddTo(pad.Transform);
        pickup.Renewed += weapon => look.Show(weapon);
        pickup.Collected += look.Take;
    }

    private static SceneObject BuildGoldenShip()
    {
        var ship = ShipTemplates.Build(GoldenShip, ShipModels.Of(TeamShips.Golden), "SHIP_GOLDEN");
        GoldenShipLook.AddTo(ship);
        return ship;
    }
}
