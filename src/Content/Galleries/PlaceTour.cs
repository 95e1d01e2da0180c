/*
 * Registers two scenes for each track, one in the direction of its line and one against it. Build
 * adds the place and the race structures, then a group of ships with a Flyer each and a camera
 * with a Follower. These two aren't linked: both work out their distance from the clock with the
 * same Speed and the same start of 60, which keeps the camera behind the ships.
 */
using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>
/// A flight behind a few ships around a track, to look at its place with a race in its first bend. The flight back shows what cameras see
/// that fly ahead of a ship.
/// </summary>
internal static class PlaceTour
{
    private const float Speed = 250;

    public static void RegisterAll()
    {
        for (var track = TrackId.VEXHOLT; track < TrackId.NUM_TRACKS; track++)
        {
            // A copy for each round. The lambdas run later, and would otherwise share the loop
            // variable and find it at NUM_TRACKS.
            var place = track;
            Scenes.Register($"PlaceTour {place}", () => Build(place, static line => line));
            Scenes.Register($"PlaceTour {place} back", () => Build(place, static line => line.TurnedRound()));
        }
    }

    private static void Build(TrackId track, Func<TrackLine, TrackLine> toWay)
    {
        var place = PlaceModel.Of(track);
        var way = toWay(place.Line);
        place.AddToScene();
        // Built on the line as it is, not on the turned one, so both directions show the same
        // race.
        RaceStructures.AddToScene(place.Design, place.Line, RaceRoute.Over(place.Line, Stretch.Bend), place.FindObstacles());
        // A new track can be seen before it has its ships.
        var first = (ItemId)(Math.Min((int)track, ShipDesign.ClassCount - 1) * TeamShips.All.Count);
        ShipDesign[] ships = [ShipModels.DesignOf(first), TeamShips.Golden, .. TeamShips.Freight, ShipModels.DesignOf(first + 4)];
        for (int i = 0; i < ships.Length; i++)
        {
            var model = ShipModels.Of(ships[i]);
            var ship = new SceneObject(model.Mesh.Name);
            // The model hangs on a child of its own, so that it can bank while the ground spots on
            // the ship stay level with the track. It has to be the first child, since Flyer
            // reaches it by index 0.
            var body = new SceneObject("Model", ship.Transform);
            model.AddTo(body);
            model.AddTrails(body, 0.2f);
            model.AddGroundSpots(ship, ShipTemplates.HeightAboveTrack);
            var flyer = ship.Add<Flyer>();
            flyer.Line = way;
            flyer.Lead = i * 34;
            // The first ship flies in the middle, where the factor MathF.Min(i, 1) is 0. After it
            // the offsets run 0, -7, 7 and then repeat.
            flyer.Aside = (i % 3 - 1) * -7 * MathF.Min(i, 1);
        }
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 62;
        camera.Object.Add<Follower>().Line = way;
    }

    private sealed class Flyer : Component
    {
        public TrackLine? Line;
        public float Lead;
        public float Aside;

        protected override void OnUpdate()
        {
            if (Line is null)
                return;
            float distance = (float)Clock.Time * Speed + 60 + Lead;
            var at = Line.At(distance);
            // For directions of length 1, the Y of the cross product is about the sine of the turn
            // between 15 before and 15 after. A turn of 0.1 radians gives a bank of about 8
            // degrees.
            float bank = Vector3.Cross(Line.At(distance - 15).Forward, Line.At(distance + 15).Forward).Y * -80;
            Transform.Position = at.Position + at.Right * Aside + at.Up * ShipTemplates.HeightAboveTrack;
            Transform.Rotation = Rotations.Look(at.Forward, at.Up);
            Transform[0].LocalRotation = Rotations.Euler(0, 0, bank);
        }
    }

    private sealed class Follower : Component
    {
        public TrackLine? Line;

        protected override void OnLateUpdate()
        {
            if (Line is null)
                return;
            float distance = (float)Clock.Time * Speed + 60;
            // The camera rides 26 behind the first ship and looks at a point 28 in front of it.
            var at = Line.At(distance - 26);
            var ahead = Line.At(distance + 28);
            Transform.Position = at.Position + at.Right * 3 + at.Up * 10.5f;
            // The up direction is drawn 65 percent towards the world's, so the view tilts less
            // than the track does.
            Transform.LookAt(ahead.Position + ahead.Up * 5, Vector3.Lerp(at.Up, Vector3.UnitY, 0.65f));
        }
    }
}
