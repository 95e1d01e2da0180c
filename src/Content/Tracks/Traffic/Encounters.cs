using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>Whom the player's ships meet on a merge track.</summary>
internal static class Encounters
{
    private const string GoldenShip = "GOLDEN_SHIP";

    private static string[] FreightNames { get; } = [.. TeamShips.Freight.Select((_, number) => $"FREIGHT_{number + 1}")];

    public static void Register()
    {
        AssetLibrary.Register(GoldenShip, BuildGoldenShip);
        for (int i = 0; i < FreightNames.Length; i++)
        {
            var (name, design) = (FreightNames[i], TeamShips.Freight[i]);
            AssetLibrary.Register(name, () => ShipTemplates.Build(name, ShipModels.Of(design), "SHIP_FREIGHT"));
        }
    }

    public static void AddToScene()
    {
        var encounters = new SceneObject("Encounters");
        encounters.Add<NeutralTraffic>().Templates = [.. FreightNames.Select(name => AssetLibrary.Find<SceneObject>(name)!)];
        encounters.Add<ControllerQte>();
        var golden = encounters.Add<ControllerGoldenShip>();
        golden.Template = AssetLibrary.Find<SceneObject>(GoldenShip)!;
        golden.Laser = new SceneObject("Laser", encounters.Transform).Add<OrbitalLaser>();
        if (Screen.IsWatched)
            encounters.Add<LaserShow>().Laser = golden.Laser;
    }

    private static SceneObject BuildGoldenShip()
    {
        var ship = ShipTemplates.Build(GoldenShip, ShipModels.Of(TeamShips.Golden), "SHIP_GOLDEN");
        GoldenShipLook.AddTo(ship);
        return ship;
    }
}
