using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.DevTools.Shooting;

/// <summary>Tries weapons on a track of its own; the flask in the settings leads there, too.</summary>
internal static class ShootingScene
{
    private const float SlowStretchAfterStart = 400;

    /// <summary>Of the camera's fixed point above the middle of the track: buildings seldom come between it and the ship.</summary>
    private const float AnchorHeight = 600;

    public static void Register() => Scenes.Register(GlobalDefines.NameSceneWeaponRnd, Build);

    private static IEnumerable<float> Build()
    {
        var track = new TrackBuilding(TrackLayouts.Find($"{TrackId.VEXHOLT}"));
        foreach (float progress in track.Steps(hasCameras: false))
            yield return progress;
        if (!InitialisationFacade.Exists)
            new SceneObject("Start-up").Add<InitialisationFacade>();
        new SceneObject("Rules").Add<RaceRules>();
        var range = new SceneObject("Shooting range").Add<ShootingRange>();
        (range.Road, range.Start) = (track.Road, track.Line[Stretch.Straight].From);
        var slowStretch = BuildSlowStretch(track.Line.At(range.Start + SlowStretchAfterStart));
        var camera = new SceneObject("Range camera").Add<Camera>().Object.Add<RangeCamera>();
        camera.Range = range;
        var road = track.Road.WayPoints;
        camera.Anchor = road.Aggregate(Vector3.UnitY * AnchorHeight, (sum, place) => sum + place.Position / road.Count);
        var controls = Building.NewCanvas("Controls");
        controls.FillsWideWindow = true;
        var besideShip = ((InterfaceRect)controls.Transform).Element("Column", Place.Left(Canvas.DesignSize.X));
        ShootingControls.Build(besideShip, range, camera, slowStretch);
    }

    /// <summary>Shots can be watched there. It is switched off.</summary>
    private static SceneObject BuildSlowStretch(TrackSection road)
    {
        var stretch = new SceneObject("Slow stretch");
        stretch.Transform.SetPose(road.Position, road.Rotation);
        stretch.Add<Collider>().Size = new Vector3(2 * road.HalfWidth, 30, 200);
        stretch.Add<BulletTimeVolume>();
        stretch.SetActive(false);
        return stretch;
    }
}
