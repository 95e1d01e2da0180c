using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>
/// Sets up the cameras of a track. The lap is divided into shots of a few seconds; each has cameras that fly with the ship
/// and one that runs along the road, some also one that stands beside it, so that no two laps are cut the same way. Nothing
/// may be in their way.
/// </summary>
public sealed class TrackCameras
{
    private const float ShotLength = 620;

    /// <summary>How far the end of a shot may be moved, as a share of its length.</summary>
    private const float LongestShift = 0.35f;

    /// <summary>Shortest way between two side roads on which the cameras of the lap are used.</summary>
    private const float ShortestStay = 150;

    /// <summary>Number of sections that are set up in one frame. That takes less time than drawing the loading screen once more.</summary>
    private const int SectionsInFrame = 4;

    /// <summary>How far before the ship a camera runs on its rail.</summary>
    private const float RailAhead = 34;

    /// <summary>Only each third shot gets a fixed camera: from there, ships are small most of the time.</summary>
    private const int ShotsForOnePost = 3;

    /// <summary>Places for a fixed camera beside the road's edge and above it, in the order in which they are tried.</summary>
    private static readonly (float Beside, float Above)[] PostPlaces = [(-5, 9), (-4, 14), (4, 20)];

    /// <summary>Places along the shot for a fixed camera, as shares of its length.</summary>
    private static readonly float[] PostShares = [0.5f, 0.62f, 0.38f, 0.75f];

    private readonly TrackLine _line;
    private readonly TrackPath _road;
    private readonly CameraSites _sites;
    private readonly GameCameraTrackSections _sections;
    private readonly NoiseProfile? _handheld = AssetLibrary.Find<NoiseProfile>("CameraNoise_Handheld");
    private readonly NoiseProfile? _flight = AssetLibrary.Find<NoiseProfile>("CameraNoise_Flight");

    /// <param name="tried">Remembers what was found out, for the next time on the same road.</param>
    public TrackCameras(TrackLine line, TrackPath road, Obstacles obstacles, TriedSites? tried = null)
    {
        _line = line;
        _road = road;
        _sites = new CameraSites(line, obstacles, tried ?? []);
        new SceneObject("Points of interest").Add<PointsOfInterest>();
        Cameras = new SceneObject("Cameras").Add<SceneCameras>();
        _sections = new SceneObject("Camera sections").Add<GameCameraTrackSections>();
    }

    public SceneCameras Cameras { get; }

    private IEnumerable<TrackPath> SideRoads =>
        _road.WayPoints.SelectMany(static wayPoint => wayPoint.Branches).Select(static first => first.PathOwner!);

    /// <summary>Sets up the cameras shot by shot, while other threads look for good places. Returns the progress, 0 to 1.</summary>
    public IEnumerable<float> Steps()
    {
        var launch = LaunchSite.Of(_line);
        float start = launch.TowerDistance - LaunchSite.TubeLength;
        float lap = start + _line.Length - launch.TargetDistance;
        (float From, float To)[] shots = [.. DivideIntoShots(launch.TargetDistance, launch.TargetDistance + lap)];
        int count = shots.Length;
        var rails = Array.ConvertAll(shots, shot => Task.Run(() => FindRail(shot.From, shot.To)));
        Task<Vector3?>?[] posts =
        [
            .. shots.Select((shot, index) => (index + 1) % ShotsForOnePost == 0 ? Task.Run(() => FindPost(shot.From, shot.To)) : null),
        ];
        AddSection(0, start);
        AddLaunchShots();
        for (int section = 1; section <= count; section++)
        {
            var (from, to) = shots[section - 1];
            AddSection(section, from);
            AddShots(section, from, to);
            if (rails[section - 1].Result is { } placeAt)
                AddRail(section, from, to, placeAt);
            if (posts[section - 1]?.Result is { } post)
                AddPost(section, post);
            if (section % SectionsInFrame == 0 || section == count)
                yield return (float)section / count;
        }
        _sections.PaintTrackPathSectionIds();
        JoinSideRoads();
        foreach (var sideRoad in SideRoads)
            AddShotsOn(sideRoad, ++count);
        Cameras.InitialCinematicModeCamera = AddFlight("Initial");
        Cameras.TestTrackPreviewCam = AddFlight("Track preview");
        Cameras.TestTrackPreviewCam.Object.Add<PreviewLight>();
    }

    /// <summary>
    /// Divides the lap into shots of similar length. A shot ends where a side road begins or comes back nearby: ships on that road would
    /// otherwise be in three shots within a moment.
    /// </summary>
    private IEnumerable<(float From, float To)> DivideIntoShots(float start, float end)
    {
        int count = (int)MathF.Round((end - start) / ShotLength);
        float length = (end - start) / count;
        float[] forks =
        [
            .. SideRoads
                .SelectMany(static road => (WayPoint[])[road.WayPoints[0], road.WayPoints[^1]])
                .Select(static place => place.IndexOnLap * TrackLine.Spacing),
        ];
        float from = start;
        for (int shot = 1; shot <= count; shot++)
        {
            float to = start + shot * length;
            if (shot < count && Array.Find(forks, fork => MathF.Abs(fork - to) < length * LongestShift) is > 0 and var near)
                to = near;
            yield return (from, to);
            from = to;
        }
    }

    /// <summary>
    /// Keeps the camera between the end of a side road and the start of the next one, if they are close. Otherwise it would change twice
    /// within a moment.
    /// </summary>
    private void JoinSideRoads()
    {
        foreach (var road in SideRoads)
        {
            int end = road.WayPoints[^1].IndexOnLap;
            int next = SideRoads
                .Select(static other => other.WayPoints[0].IndexOnLap)
                .Where(start => start > end)
                .DefaultIfEmpty(int.MaxValue)
                .Min();
            if ((next - end) * TrackLine.Spacing < ShortestStay)
                foreach (var wayPoint in _road.WayPoints[end..next])
                    wayPoint.CameraTrackSectionId = WayPoint.NoCameraSection;
        }
    }

    private void AddSection(int section, float from)
    {
        var marker = new SceneObject($"Section {section}", _sections.Transform).Add<GameCameraTrackSection>();
        marker.CameraTrackSectionId = section;
        marker.Object.PlaceOnTrack(_road, _line, from);
    }

    /// <summary>Looks at ships from the front as they come out of their tubes, while others fly past below.</summary>
    private void AddLaunchShots()
    {
        AddCompanion(0, "Launch", new Vector3(-8, 5, 40), 54);
        AddCompanion(0, "Launch", new Vector3(8, 5, 40), 54);
        Cameras.ShipSpawnCam = AddCompanion(0, "Ship spawn", new Vector3(4, 7, 33), 54);
    }

    /// <summary>Adds the cameras of a side road. It has no rails, which would run along the lap, far from the ship.</summary>
    private void AddShotsOn(TrackPath sideRoad, int section)
    {
        foreach (var wayPoint in sideRoad.WayPoints)
            wayPoint.CameraTrackSectionId = section;
        float from = sideRoad.WayPoints[0].IndexOnLap * TrackLine.Spacing;
        AddShots(section, from, from + sideRoad.PathLength);
    }

    private void AddShots(int section, float from, float to)
    {
        int side = section % 2 == 0 ? 1 : -1;
        AddChase(section, side);
        // Under a roof there is no room for a camera beside the ship.
        var camera =
            section % 3 == 1 || _sites.HasRoof(from, to)
                ? AddCompanion(section, "Lead", new Vector3(side * 6, 5, 34), 54)
                : AddCompanion(section, "Wing", new Vector3(side * 15, 5, -19), 72);
        camera.HasZoomDrift = true;
    }

    /// <summary>A camera behind the ship, with the road ahead and whoever flies there.</summary>
    private void AddChase(int section, int side)
    {
        var camera = AddCompanion(section, "Chase", new Vector3(side * 2.5f, 3.5f, -34), 70);
        camera.DoLookAtTarget = false;
        // The camera only turns to its target in a duel.
        camera.LookAtTargetLambda = 0.1f;
        CameraTemplates.AddWind(camera.Object).Rate = 24;
    }

    /// <summary>A camera that flies with the ship and looks at it.</summary>
    private GameCamera AddCompanion(int section, string name, Vector3 offset, float fieldOfView)
    {
        var camera = Add(section, name, Vector3.Zero);
        camera.FollowTarget = true;
        camera.FollowTargetOffset = offset;
        // If the camera followed much more slowly, it would begin each shot too close and then fall behind.
        camera.FollowTargetLambda = 0.015f;
        camera.KeepAboveTrack = true;
        camera.IsCloserInWideWindows = true;
        camera.Camera.FieldOfView = fieldOfView;
        camera.Noise = _flight;
        return camera;
    }

    /// <summary>
    /// A rail over the road's edge, as places by the distance along the road; null if something hangs there on both sides.
    /// </summary>
    private Func<float, Vector3>? FindRail(float from, float to)
    {
        const float beside = -4;
        const float above = 10;
        float side = _sites.OutsideOfBend(from, to);
        foreach (float towards in (float[])[side, -side])
        {
            Vector3 At(float distance) => _sites.Beside(distance, towards, beside, above);
            if (_sites.IsGood(from, to, distance => At(distance + RailAhead * 0.7f)))
                return At;
        }
        return null;
    }

    /// <summary>A place for a fixed camera; null if something hides the ships from everywhere.</summary>
    private Vector3? FindPost(float from, float to)
    {
        float outside = _sites.OutsideOfBend(from, to);
        foreach (var (beside, above) in PostPlaces)
        foreach (float share in PostShares)
        foreach (float side in (float[])[outside, -outside])
        {
            var place = _sites.Beside(Scalars.Lerp(from, to, share), side, beside, above);
            if (_sites.IsGood(from, to, _ => place))
                return place;
        }
        return null;
    }

    /// <summary>Adds a camera that stands and turns after the ships that pass.</summary>
    private void AddPost(int section, Vector3 place)
    {
        var camera = Add(section, "Post", place);
        camera.AutoZoom = true;
        camera.ShakeOnDriveBy = true;
        camera.Noise = _handheld;
    }

    private void AddRail(int section, float from, float to, Func<float, Vector3> placeAt)
    {
        var camera = Add(section, "Rail", placeAt(from));
        camera.Dolly = LayRail(section, from, to, placeAt);
        camera.Dolly.DistanceOffset = RailAhead;
        camera.Dolly.EaseAtEnds = true;
        camera.FollowTarget = true;
        camera.LookAtTargetLambda = 0.04f;
        camera.Camera.FieldOfView = 62;
        camera.Noise = _handheld;
        camera.HasZoomDrift = true;
    }

    private Dolly LayRail(int section, float from, float to, Func<float, Vector3> placeAt)
    {
        const float overrun = 160;
        const float step = 25;
        var points = new List<Vector3>();
        for (float distance = from - overrun; distance <= to + overrun; distance += step)
            points.Add(placeAt(distance));
        return TrackPathBuilder
            .CreatePath(
                Cameras.Transform,
                $"Rail {section}",
                PathType.Dolly,
                points.Select(point => new TrackPathBuilder.Plot(point, point, point)),
                shouldLoop: false
            )
            .Object.Add<Dolly>();
    }

    private GameCamera AddFlight(string name)
    {
        var camera = Add(WayPoint.NoCameraSection, name, Vector3.Zero);
        camera.DoLookAtTarget = false;
        camera.Camera.FieldOfView = 72;
        camera.Object.Add<TrackFlight>().Path = _road;
        return camera;
    }

    private GameCamera Add(int section, string name, Vector3 position)
    {
        var camera = new SceneObject($"{name} {section}", Cameras.Transform).Add<GameCamera>();
        camera.Transform.Position = position;
        camera.TrackSectionId = section;
        camera.DoLookAtTarget = true;
        camera.Camera.Near = 0.5f;
        camera.Object.Add<CameraShake>();
        return camera;
    }
}
