using System.Numerics;
using GameDefines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>
/// Sets up the cameras of a track. The lap is divided into shots of a few seconds; each has cameras that fly with the ship
/// and others that wait for it, so that no two laps are cut the same way. They stand only where nothing is in their way.
/// </summary>
public sealed class TrackCameras
{
    private const float ShotLength = 620;

    /// <summary>Free space around a camera.</summary>
    private const float Clearance = 5;

    /// <summary>Share of a shot in which something may pass in front of the ship, such as a lamp.</summary>
    private const float MostHidden = 0.08f;

    private readonly TrackLine _line;
    private readonly Obstacles _obstacles;
    private readonly GameCameraManager _manager;
    private readonly GameCameraTrackSections _sections;
    private readonly NoiseProfile? _handheld = AssetLibrary.Find<NoiseProfile>("CameraNoise_Handheld");
    private readonly NoiseProfile? _flight = AssetLibrary.Find<NoiseProfile>("CameraNoise_Flight");

    private TrackCameras(TrackLine line, Obstacles obstacles)
    {
        _line = line;
        _obstacles = obstacles;
        _manager = new SceneObject("Cameras").Add<GameCameraManager>();
        _sections = new SceneObject("Camera sections").Add<GameCameraTrackSections>();
    }

    public static GameCameraManager Build(TrackLine line, TrackPath road, Obstacles obstacles)
    {
        new SceneObject("Points of interest").Add<ControllerPointOfInterest>();
        var cameras = new TrackCameras(line, obstacles);
        cameras.AddAll(road, LaunchSite.Of(line));
        return cameras._manager;
    }

    private void AddAll(TrackPath road, LaunchSite launch)
    {
        float start = launch.TowerDistance - LaunchSite.TubeLength;
        float lap = start + _line.Length - launch.TargetDistance;
        int count = (int)MathF.Round(lap / ShotLength);
        AddSection(road, 0, start);
        AddLaunchShots();
        for (int section = 1; section <= count; section++)
        {
            float from = launch.TargetDistance + (section - 1) * lap / count;
            AddSection(road, section, from);
            AddShots(section, from, from + lap / count);
        }
        _sections.PaintTrackPathSectionIDs();
        _manager._initialCinematicModeCamera = AddFlight("Initial", road);
        _manager._testTrackPreviewCam = AddFlight("Track preview", road);
    }

    private void AddSection(TrackPath road, int section, float from)
    {
        var marker = new SceneObject($"Section {section}", _sections.Transform).Add<GameCameraTrackSection>();
        marker._cameraTrackSectionId = section;
        marker.Object.PlaceOnTrack(road, _line, from);
    }

    /// <summary>From the front, where ships come out of their tubes and others fly past below.</summary>
    private void AddLaunchShots()
    {
        AddCompanion(0, "Launch", new Vector3(-7, 4, 42), 54);
        AddCompanion(0, "Launch", new Vector3(7, 4, 42), 54);
        _manager._shipSpawnCam = AddCompanion(0, "Ship spawn", new Vector3(3, 6, 36), 54);
    }

    private void AddShots(int section, float from, float to)
    {
        int side = section % 2 == 0 ? 1 : -1;
        AddChase(section, side);
        // Under a roof there is no room beside the ship.
        if (section % 3 == 1 || HasRoof(from, to))
            AddCompanion(section, "Lead", new Vector3(side * 6, 5, 44), 54);
        else
            AddCompanion(section, "Wing", new Vector3(side * 15, 5, -9), 72);
        if (section % 4 == 2)
            AddRoadside(section, from, to);
        else
            AddRail(section, from, to);
    }

    /// <summary>Behind the ship, with the road ahead and whoever flies there.</summary>
    private void AddChase(int section, int side)
    {
        var camera = AddCompanion(section, "Chase", new Vector3(side * 2.5f, 6.5f, -18), 82);
        camera._doLookAtTarget = false;
        camera._lookDown = 8;
        CameraTemplates.AddWind(camera.Object).Rate = 24;
    }

    /// <summary>Flies with the ship and looks at it.</summary>
    private GameCamera AddCompanion(int section, string name, Vector3 offset, float fieldOfView)
    {
        var camera = Add(section, name, Vector3.Zero);
        camera._followTarget = true;
        camera._pFollowTargetOffset = offset;
        camera._followTarget_Lambda = 0.06f;
        camera._keepAboveTrack = true;
        camera._pCamera.FieldOfView = fieldOfView;
        camera._pNoise = _flight;
        return camera;
    }

    /// <summary>Low beside the road: ships come straight at it and rush past.</summary>
    private void AddRoadside(int section, float from, float to)
    {
        float side = OutsideOfBend(from, to);
        foreach (var (beside, above) in ((float, float)[])[(9, 9), (-4, 10), (9, 15), (24, 24)])
        foreach (float towards in (float[])[side, -side])
        foreach (float share in (float[])[0.7f, 0.55f, 0.85f])
        {
            var place = Beside(from + (to - from) * share, towards, beside, above);
            if (!_obstacles.IsFree(place, Clearance) || HiddenShare(from, to, _ => place) > MostHidden)
                continue;
            var camera = Add(section, "Roadside", place);
            camera._lookAtTarget_Lambda = 0.06f;
            camera._shakeOnDriveBy = true;
            camera._autoZoom = true;
            camera._pNoise = _handheld;
            return;
        }
    }

    /// <summary>Runs along the road a little ahead of the ship: over its edge or, where something hangs there, outside of it.</summary>
    private void AddRail(int section, float from, float to)
    {
        const float ahead = 34;
        float side = OutsideOfBend(from, to);
        foreach (var (beside, above) in ((float, float)[])[(-4, 10), (16, 15)])
        foreach (float towards in (float[])[side, -side])
        {
            Vector3 At(float distance) => Beside(distance, towards, beside, above);
            if (!IsFree(from, to + ahead, At) || HiddenShare(from, to, distance => At(distance + ahead * 0.7f)) > MostHidden)
                continue;
            var camera = Add(section, "Rail", At(from));
            camera._dolly = LayRail(section, from, to, At);
            camera._dolly._distanceOffset = ahead;
            camera._dolly._easeAtEnds = true;
            camera._followTarget = true;
            camera._lookAtTarget_Lambda = 0.04f;
            camera._pCamera.FieldOfView = 62;
            camera._pNoise = _handheld;
            return;
        }
    }

    private Dolly LayRail(int section, float from, float to, Func<float, Vector3> placeAt)
    {
        const float overrun = 160;
        const float step = 25;
        var points = new List<Vector3>();
        for (float distance = from - overrun; distance <= to + overrun; distance += step)
            points.Add(placeAt(distance));
        return TrackSegmentPlotter
            .CreatePath(
                _manager.Transform,
                $"Rail {section}",
                ePathType.DOLLY,
                points.Select(point => new TrackSegmentPlotter.Plot(point, point, point)),
                shouldLoop: false
            )
            .Object.Add<Dolly>();
    }

    private GameCamera AddFlight(string name, TrackPath road)
    {
        var camera = Add(WayPoint.NoCameraSection, name, Vector3.Zero);
        camera._doLookAtTarget = false;
        camera._pCamera.FieldOfView = 72;
        camera.Object.Add<TrackFlight>()._path = road;
        return camera;
    }

    private GameCamera Add(int section, string name, Vector3 position)
    {
        var camera = new SceneObject($"{name} {section}", _manager.Transform).Add<GameCamera>();
        camera.Transform.Position = position;
        camera._trackSectionId = section;
        camera._doLookAtTarget = true;
        camera._pCamera.Near = 0.5f;
        return camera;
    }

    private bool HasRoof(float from, float to) =>
        _line.Features.Any(range => range.What == Feature.Roof && range.From < to && range.To > from);

    /// <summary>1 when the outside is to the right.</summary>
    private float OutsideOfBend(float from, float to) =>
        Vector3.Dot(_line.At(from).Right, _line.At((from + to) / 2).Forward) > 0 ? -1 : 1;

    /// <summary>Level with the horizon, whatever the bank of the road.</summary>
    private Vector3 Beside(float distance, float side, float beside, float above)
    {
        var section = _line.At(distance);
        var outwards = Vectors.Normalise(section.Right with { Y = 0 }) * side;
        float edge = section.Right.Y * side * section.HalfWidth;
        return section.Position + outwards * (section.HalfWidth + beside) + Vector3.UnitY * (MathF.Max(edge, 0) + above);
    }

    private bool IsFree(float from, float to, Func<float, Vector3> placeAt)
    {
        for (float distance = from; distance <= to; distance += Clearance)
            if (!_obstacles.IsFree(placeAt(distance), Clearance))
                return false;
        return true;
    }

    /// <summary>For how much of a stretch something covers the ship or its surroundings, from where the camera is by then.</summary>
    private float HiddenShare(float from, float to, Func<float, Vector3> placeAt)
    {
        const float step = 10;
        const float around = 14;
        const float shipHeight = 4;
        int hidden = 0;
        for (float distance = from; distance < to; distance += step)
        {
            var eye = placeAt(distance);
            var section = _line.At(distance);
            var ship = section.Position + section.Up * shipHeight;
            if (
                _obstacles.IsBetween(eye, ship)
                || _obstacles.IsBetween(eye, ship + section.Forward * around)
                || _obstacles.IsBetween(eye, ship - section.Forward * around)
                || _obstacles.IsBetween(eye, ship + section.Up * around / 2)
            )
                hidden++;
        }
        return hidden * step / (to - from);
    }
}
