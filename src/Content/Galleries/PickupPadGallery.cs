/*
 * Registers a scene in which a ship weaves along a straight and collects a row of pads. Build sets
 * up the place, the ship, the pads and the camera, and hands the track line, the camera's
 * transform and the pads to PadShow, which moves ship and camera in each update. Pads and flight
 * share Start, Gap and the sideways offset of 7, so a change to one side has to be made on the
 * other.
 */
using System.Numerics;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>A scene to look at: a ship takes one thing after the other from the road.</summary>
internal static class PickupPadGallery
{
    public static void Register() => Scenes.Register("PickupPads", Build);

    private static void Build()
    {
        var place = PlaceModel.Of(TrackId.VEXHOLT);
        place.AddToScene();
        var model = ShipModels.Of(ShipModels.DesignOf(ItemId.SHIP_25));
        var ship = new SceneObject("Ship");
        model.AddTo(ship);
        model.AddTrails(ship, 0.25f);
        model.AddGroundSpots(ship, ShipTemplates.HeightAboveTrack);
        var show = ship.Add<PadShow>();
        show.Line = place.Line;
        var weapons = WeaponKind.OnPads;
        // Runs one past the weapons, so that the last pad is the one for the boost.
        for (int i = 0; i <= weapons.Length; i++)
        {
            var at = place.Line.At(PadShow.Start(place.Line) + i * PadShow.Gap);
            var pad = PickupPadLook.AddTo(null);
            // Even pads lie at -7 and odd ones at +7 across the track.
            pad.Transform.SetPose(at.Position + at.Right * ((i % 2 * 2 - 1) * 7), at.Rotation);
            if (i < weapons.Length)
                pad.Show(weapons[i]);
            else
                pad.ShowBoost();
            show.Pads.Add(pad);
        }
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 60;
        show.View = camera.Transform;
    }

    private sealed class PadShow : Component
    {
        public const float Gap = 42;

        private const float Speed = 50;

        public TrackLine Line = null!;
        public Transform View = null!;
        public readonly List<PickupPadLook> Pads = [];

        /// <summary>
        /// Measured from the first pad; the ship starts 70 before it.
        /// </summary>
        private float _way = -70;
        private int _taken;

        public static float Start(TrackLine line) => line[Stretch.Straight].From + 480;

        protected override void OnUpdate()
        {
            _way += Clock.Delta * Speed;
            float share = _way / Gap;
            var at = Line.At(Start(Line) + _way);
            // At pad 0 this gives -7, halfway to the next 0 and at pad 1 +7, so the ship meets
            // each pad on its side. The roll below is strongest halfway, at 20 degrees, and level
            // at the pads.
            float aside = -MathF.Cos(share * MathF.PI) * 7;
            var flight = new SimpleTransform(
                new Vector3(aside, ShipTemplates.HeightAboveTrack, 0),
                Rotations.Euler(0, 0, -MathF.Sin(share * MathF.PI) * 20)
            );
            var place = new SimpleTransform(at.Position, at.Rotation) * flight;
            Transform.SetPose(place.Position, place.Rotation);
            // Pads are in the order of the line, so one counter is enough: pad 2 is given once the
            // way exceeds 84.
            if (_taken < Pads.Count && _way > _taken * Gap)
                Pads[_taken++].GiveTo(Transform);
            // The camera follows only 0.4 of the sideways movement, at most 2.8, so the weaving
            // stays visible.
            View.Position = at.Position - at.Forward * 36 + at.Up * 15 + at.Right * (aside * 0.4f);
            View.LookAt(at.Position + at.Forward * 24 + at.Up * 1);
        }
    }
}
