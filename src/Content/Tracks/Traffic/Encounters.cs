using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Pickups;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;

namespace Quennarvolt.Content.Tracks.Traffic;

/// <summary>Everybody and everything that the player's ships meet on a merge track.</summary>
internal static class Encounters
{
    private const string GoldenShip = "GOLDEN_SHIP";

    /// <summary>Number of weapon pads over the lap. Many of them keep a weapon that the player doesn't own yet.</summary>
    private const int PickupPadCount = 8;

    /// <summary>Distances of two more pads behind the launch, which soon give new ships a weapon.</summary>
    private static readonly float[] PickupsAfterLaunch = [120, 400];

    /// <summary>Least distance from a boost pad, so that a ship doesn't get both at once.</summary>
    private const float PickupToBoost = 150;

    /// <summary>Stretches with a boost pad: they begin with a long way on which speed counts.</summary>
    private static readonly Stretch[] BoostedStretches = [Stretch.Straight, Stretch.Jump, Stretch.Bottleneck];

    private static readonly Vector3 PadReach = new(12, 10, 10);

    private static string[] FreightNames { get; } = [.. TeamShips.Freight.Select((_, number) => $"FREIGHT_{number + 1}")];

    public static void Register()
    {
        AssetLibrary.Register(
            GoldenShip,
            BuildGoldenShip,
            prepare: static () => (ShipModels.Of(TeamShips.Golden), ShipModels.Of(EscortShip.Design))
        );
        for (int i = 0; i < FreightNames.Length; i++)
        {
            var (name, design) = (FreightNames[i], TeamShips.Freight[i]);
            AssetLibrary.Register(
                name,
                () => ShipTemplates.Build(name, ShipModels.Of(design), "SHIP_FREIGHT"),
                prepare: () => ShipModels.Of(design)
            );
        }
        for (int shipClass = 1; shipClass <= ShipDesign.ClassCount; shipClass++)
        for (int number = 1; number <= TeamShips.RivalCount; number++)
        {
            var (name, blueprint, design) = (RivalName(shipClass, number), $"RIVAL_{number}", TeamShips.Rival(shipClass, number));
            AssetLibrary.Register(
                name,
                () => ShipTemplates.Build(name, ShipModels.Of(design), blueprint),
                prepare: () => ShipModels.Of(design)
            );
        }
    }

    public static void AddToScene(TrackLine line)
    {
        if (GameModes.Current != GameModes.GameMode.MergeTrackPreview)
            AddPads(line);
        var encounters = new SceneObject("Encounters");
        encounters.Add<NeutralTraffic>().Kinds = [.. FreightNames, .. RivalNames(line.Track)];
        encounters.Add<Duel>();
        var golden = encounters.Add<GoldenShip>();
        golden.Kind = GoldenShip;
        golden.Laser = new SceneObject("Laser", encounters.Transform).Add<OrbitalLaser>();
        if (World.IsWatched)
            encounters.Add<LaserShow>().Golden = golden;
    }

    /// <summary>Names of the rivals' ships. They are of the next class, which the player doesn't have yet.</summary>
    private static string[] RivalNames(TrackId track)
    {
        int next = Math.Min((int)GameData.Instance.TrackData.GetTrack(track)!.MergeModeShipClass + 2, ShipDesign.ClassCount);
        return [.. Enumerable.Range(1, TeamShips.RivalCount).Select(number => RivalName(next, number))];
    }

    private static string RivalName(int shipClass, int number) => $"RIVAL_{shipClass}_{number}";

    private static void AddPads(TrackLine line)
    {
        float[] boosts = [.. BoostedStretches.Select(stretch => line[stretch].From)];
        foreach (float boost in boosts)
            AddBoost(line.At(boost));
        float launch = LaunchSite.Of(line).TargetDistance;
        float[] places =
        [
            .. PickupsAfterLaunch.Select(after => launch + after),
            .. Enumerable.Range(0, PickupPadCount).Select(i => line.Length * (i + 0.5f) / PickupPadCount),
        ];
        foreach (float wanted in places)
        {
            float place = wanted;
            foreach (float boost in boosts)
                if (Maths.ApproxEquals(place, boost, PickupToBoost))
                    place = boost + MathF.CopySign(PickupToBoost, place - boost);
            AddWeapon(line.At(place));
        }
    }

    private static void AddWeapon(TrackSection road)
    {
        var pad = PlacePad(road, "Weapon").Add<PickupPad>();
        if (!World.IsWatched)
            return;
        var look = PickupPadLook.AddTo(pad.Transform);
        pad.Renewed += () => look.Show(pad.Weapon);
        pad.Collected += ship => look.GiveTo(ship.TokenTarget);
    }

    private static void AddBoost(TrackSection road)
    {
        var place = PlacePad(road, "Boost");
        place.Add<ActorDataPickup>().BlueprintName = "PICKUP_BOOST";
        place.Add<ActorLogicPickup>();
        var pickup = place.Add<ActorVisualPickup>();
        var pad = place.Add<BoostPad>();
        if (!World.IsWatched)
            return;
        var look = PickupPadLook.AddTo(place.Transform);
        pickup.Activated += _ => look.ShowBoost();
        pickup.Collected += look.GoDark;
        pickup.Rejected += look.Refuse;
        pad.Collected += ship => look.GiveTo(ship.TokenTarget);
    }

    /// <summary>Puts a pad into the middle of the road, where ships fly alone. Those of a pack pass near enough to reach it, too.</summary>
    private static SceneObject PlacePad(TrackSection road, string name)
    {
        var place = new SceneObject(name) { Layer = GameLayers.Pickup };
        place.Transform.SetPose(road.Position, road.Rotation);
        place.Add<Collider>().Size = PadReach;
        return place;
    }

    private static SceneObject BuildGoldenShip()
    {
        var ship = ShipTemplates.Build(GoldenShip, ShipModels.Of(TeamShips.Golden), "SHIP_GOLDEN");
        GoldenShipLook.AddTo(ship);
        return ship;
    }
}
