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
/// Sets up the cameras of a track. The lap is divided into shots of a few seconds; each has a camera beside the road, one
/// that moves along with the ship and one that flies with it, so that no two laps are cut the same way.
/// </summary>
public sealed class TrackCameras
{
    private const float ShotLength = 620;

    /// <summary>Free space that a camera needs to the next road.</summary>
    private const float Clearance = 24;

    private readonly TrackLine _line;
    private readonly GameCameraManager _manager;
    private readonly NoiseProfile? _handheld = AssetLibrary.Find<NoiseProfile>("CameraNoise_Handheld");
    private readonly NoiseProfile? _flight = AssetLibrary.Find<NoiseProfile>("CameraNoise_Flight");

    private TrackCameras(TrackLine line)
    {
        _line = line;
        _manager = new SceneObject("Cameras").Add<GameCameraManager>();
    }

    public static GameCameraManager Build(TrackLine line, TrackPath road)
    {
        new SceneObject("Points of interest").Add<ControllerPointOfInterest>();
        var cameras = new TrackCameras(line);
        int count = (int)MathF.Round(line.Length / ShotLength);
        var sections = new SceneObject("Camera sections").Add<GameCameraTrackSections>();
        for (int section = 0; section < count; section++)
        {
            float from = section * line.Length / count;
            var marker = new SceneObject($"Section {section}", sections.Transform).Add<GameCameraTrackSection>();
            marker._cameraTrackSectionId = section;
            marker.Object.PlaceOnTrack(road, line, from);
            cameras.AddShots(section, from, from + line.Length / count);
        }
        sections.PaintTrackPathSectionIDs();
        cameras.AddSpecialCameras(road, count);
        return cameras._manager;
    }

    private void AddShots(int section, float from, float to)
    {
        if (!HasRoof(from, to))
        {
            if (section % 2 == 0)
                AddRoadside(section, from, to);
            else
                AddCrane(section, from, to);
            AddRail(section, from, to);
        }
        else
        {
            AddCompanion(section, "Wing", new Vector3(section % 2 == 0 ? 15 : -15, 5, -17), 68);
        }
        if (section % 3 == 1)
            AddCompanion(section, "Lead", new Vector3(section % 2 == 0 ? 7 : -7, 5, 38), 52);
        else
            AddCompanion(section, "Chase", new Vector3(section % 2 == 0 ? 5 : -5, 8, -26), 64);
    }

    /// <summary>Low beside the road: ships come straight at it and rush past.</summary>
    private void AddRoadside(int section, float from, float to)
    {
        float side = OutsideOfBend(from, to);
        if (FindView(from, to, [side, -side], [0.7f, 0.55f, 0.85f], [9, 14], beside: 9) is not { } place)
            return;
        var camera = Add(section, "Roadside", place);
        camera._lookAtTarget_Lambda = 0.06f;
        camera._shakeOnDriveBy = true;
        camera._autoZoom = true;
        camera._pNoise = _handheld;
    }

    /// <summary>High above the inside of the bend with the whole stretch in view.</summary>
    private void AddCrane(int section, float from, float to)
    {
        float side = -OutsideOfBend(from, to);
        if (FindView(from, to, [side, -side], [0.5f, 0.8f, 1], [58, 38, 22], beside: 46) is not { } place)
            return;
        var camera = Add(section, "Crane", place);
        camera._lookAtTarget_Lambda = 0.12f;
        camera._autoZoom = true;
        camera._randomZoomAdjustments = true;
        camera._pNoise = _handheld;
    }

    /// <summary>Runs along the road a little ahead of the ship.</summary>
    private void AddRail(int section, float from, float to)
    {
        const float overrun = 160;
        const float step = 25;
        float side = OutsideOfBend(from, to);
        var points = new List<Vector3>();
        for (float distance = from - overrun; distance <= to + overrun; distance += step)
            points.Add(Beside(distance, side, 16, 13));
        var rail = TrackSegmentPlotter.CreatePath(
            _manager.Transform,
            $"Rail {section}",
            ePathType.DOLLY,
            points.Select(point => new TrackSegmentPlotter.Plot(point, point, point)),
            shouldLoop: false
        );
        var camera = Add(section, "Rail", points[0]);
        camera._dolly = rail.Object.Add<Dolly>();
        camera._dolly._distanceOffset = 34;
        camera._dolly._easeAtEnds = true;
        camera._followTarget = true;
        camera._lookAtTarget_Lambda = 0.04f;
        camera._pCamera.FieldOfView = 58;
        camera._pNoise = _handheld;
    }

    /// <summary>Flies with the ship.</summary>
    private void AddCompanion(int section, string name, Vector3 offset, float fieldOfView)
    {
        var camera = Add(section, name, Vector3.Zero);
        camera._followTarget = true;
        camera._pFollowTargetOffset = offset;
        camera._followTarget_Lambda = 0.08f;
        camera._keepAboveTrack = true;
        camera._pCamera.FieldOfView = fieldOfView;
        camera._pNoise = _flight;
    }

    private void AddSpecialCameras(TrackPath road, int sectionCount)
    {
        var launch = LaunchSite.Of(_line);
        int section = (int)(launch.TargetDistance / _line.Length * sectionCount);
        var spawn = Add(section, "Ship spawn", Beside(launch.TargetDistance + 60, 1, 12, 12));
        spawn._lookAtTarget_Lambda = 0.08f;
        spawn._autoZoom = true;
        spawn._pNoise = _handheld;
        _manager._shipSpawnCam = spawn;

        _manager._initialCinematicModeCamera = Add(WayPoint.NoCameraSection, "Initial", Beside(launch.TargetDistance + 210, -1, -18, 26));
        _manager._initialCinematicModeCamera.Transform.LookAt(_line.At(launch.TargetDistance).Position);

        var preview = Add(WayPoint.NoCameraSection, "Track preview", Vector3.Zero);
        preview._doLookAtTarget = false;
        preview._pCamera.FieldOfView = 62;
        preview.Object.Add<TrackFlight>()._path = road;
        _manager._testTrackPreviewCam = preview;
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

    private bool HasRoof(float from, float to)
    {
        for (float distance = from; distance < to; distance += TrackLine.Spacing * 4)
            if (_line.Has(Feature.Roof, distance))
                return true;
        return false;
    }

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

    /// <summary>The first place from which the whole stretch can be seen; none when there is always some road in between.</summary>
    private Vector3? FindView(float from, float to, float[] sides, float[] shares, float[] heights, float beside)
    {
        foreach (float above in heights)
        foreach (float side in sides)
        foreach (float share in shares)
        {
            var place = Beside(from + (to - from) * share, side, beside, above);
            if (IsFree(place, MathF.Min(beside, Clearance) - 1) && Sees(place, from, to))
                return place;
        }
        return null;
    }

    private bool IsFree(Vector3 place, float room) =>
        _line.Sections.All(section => Vector3.Distance(section.Position, place) > section.HalfWidth + room);

    private bool Sees(Vector3 place, float from, float to)
    {
        const float step = 30;
        const float shipHeight = 1;
        for (float distance = from; distance <= to; distance += step)
        {
            var section = _line.At(distance);
            var ship = section.Position + section.Up * shipHeight;
            if (_line.Sections.Any(other => IsBetween(other, place, ship)))
                return false;
        }
        return true;
    }

    /// <summary>The line between two points goes through the road at this section.</summary>
    private static bool IsBetween(TrackSection road, Vector3 a, Vector3 b)
    {
        float heightA = Vector3.Dot(a - road.Position, road.Up);
        float heightB = Vector3.Dot(b - road.Position, road.Up);
        if (heightA > 0 == heightB > 0)
            return false;
        var crossing = Vector3.Lerp(a, b, heightA / (heightA - heightB)) - road.Position;
        return MathF.Abs(Vector3.Dot(crossing, road.Forward)) <= TrackLine.Spacing
            && MathF.Abs(Vector3.Dot(crossing, road.Right)) <= road.HalfWidth + 2;
    }
}
