/*
 * Measures what each track camera sees while a ship flies two laps, the second one over the side
 * roads. BuildCameras makes the cameras of a track and detaches them from the director; the test
 * then switches them on by section itself. After each frame a Tally per camera counts bad views,
 * and at the end every tally must stay within its limits. The Flyer has to be placed before the
 * first frame, because its walker starts from that position.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tracks;

/// <summary>Flies a lap of every track, and another one over its side roads, and looks through each camera that may show it.</summary>
public sealed class CameraViewTests : IDisposable
{
    /// <summary>
    /// Units per second, shared by the ship's walker and the loop that estimates the distance
    /// flown.
    /// </summary>
    private const float Speed = 140;

    private readonly HeadlessHost _host = new(CameraTemplates.Register);

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(TrackTests.Tracks), MemberType = typeof(TrackTests))]
    public void Every_camera_has_the_ship_in_view_and_touches_nothing(TrackId track)
    {
        var place = PlaceModel.Of(track);
        var obstacles = place.FindObstacles();
        var cameras = BuildCameras(track, place.Line, obstacles);
        var ship = new SceneObject("Ship").Add<Flyer>();
        var tube = LaunchSite.Of(place.Line).Tubes[0];
        // Starts the ship 5 units out of the first launch tube, along the tube's own axis.
        ship.Transform.Position = tube.Position + Vector3.Transform(Vector3.UnitZ * 5, tube.Rotation);
        // Starts the Flyer, so that its walker and track data exist before the cameras and the
        // loop use them.
        _host.Frame();
        foreach (var camera in cameras)
            camera.Target = ship.Transform;

        var views = cameras.ToDictionary(camera => camera, _ => new Tally());
        // Each frame counts as a sixtieth of a second, about 2.3 units, so the distance is
        // reckoned and not measured.
        for (float flown = 0; flown < 2 * place.Line.Length; flown += Speed / 60)
        {
            ship.TurnsOff = flown > place.Line.Length;
            _host.Frame();
            int section = ship.TrackData!.WayPointCurrent!.CameraTrackSectionId;
            foreach (var (camera, tally) in views)
            {
                // A camera is on only in its own section, and close-ups, which have none, are on
                // everywhere. One that comes on is judged in this same pass, before another frame
                // runs.
                camera.Object.SetActive(camera.TrackSectionId == section || camera.TrackSectionId == WayPoint.NoCameraSection);
                // Close-ups count only after the ship has come down from its tube, because nobody fights before.
                if (camera.Object.IsActive && (flown > 500 || camera.TrackSectionId == section))
                    tally.Look(camera.Camera, ship.Transform.Position, obstacles);
            }
        }
        // Each camera must have been looked through at least once, or its views would go untested.
        Assert.Equal(cameras.Length, views.Values.Count(tally => tally.Frames > 0));
        Assert.Empty(views.Where(view => !view.Value.IsGood).Select(view => $"{view.Key.Name}: {view.Value}"));
    }

    /// <summary>The cameras of all stretches, without the <see cref="SceneCameras"/> that would choose one of them.</summary>
    private static GameCamera[] BuildCameras(TrackId id, TrackLine line, Obstacles obstacles)
    {
        GameModes.Current = GameModes.GameMode.Merge;
        GameCamera[] cameras = [];
        Scenes.Register(
            "Track",
            () =>
            {
                var track = new TrackCameras(line, TrackPaths.Build(line), obstacles);
                // Last runs through all the steps, which builds the cameras; they can be collected
                // only afterwards.
                Assert.Equal(1, track.Steps().Last());
                var sceneCameras = track.Cameras;
                // Copied into an array first, so that detaching the cameras below does not disturb
                // the walk through the children.
                cameras =
                [
                    .. sceneCameras.GetAllInChildren<GameCamera>().Where(camera => camera.TrackSectionId != WayPoint.NoCameraSection),
                    .. CloseUps(),
                ];
                foreach (var camera in cameras)
                {
                    camera.VanishingPointViewportY = 0.66f;
                    // Without a parent the cameras stay on when the director's object is switched
                    // off below.
                    camera.Transform.SetParent(null);
                }
                sceneCameras.Object.SetActive(false);
            }
        );
        Scenes.Load("Track");
        return cameras;
    }

    /// <summary>Close-ups of a duel's victim, from both sides.</summary>
    private static IEnumerable<GameCamera> CloseUps()
    {
        foreach (var offset in (Vector3[])[new(0, 10, 40), new(0, 10, -40)])
        {
            // Works on a copy, so the offset and name do not change the template in the library.
            var camera = AssetLibrary.Find<SceneObject>("QTECam")!.Copy(null).Get<GameCamera>()!;
            camera.Object.Name = $"Close-up {offset}";
            camera.FollowTargetOffset = offset;
            yield return camera;
        }
    }

    private sealed class Tally
    {
        private int _hidden;
        private int _touching;
        private int _outside;
        private int _covered;

        public int Frames { get; private set; }

        /// <summary>
        /// A single touching frame fails the camera. Of 200 frames, at most 19 may be hidden, 19
        /// outside and 3 covered. The strict comparisons also fail a tally without frames.
        /// </summary>
        public bool IsGood => _touching == 0 && _hidden < Frames * 0.1 && _outside < Frames * 0.1 && _covered < Frames * 0.02;

        public void Look(Camera camera, Vector3 ship, Obstacles obstacles)
        {
            Frames++;
            var eye = camera.Transform.Position;
            // Aims one unit above the ship's position.
            _hidden += obstacles.IsBetween(eye, ship + Vector3.UnitY) ? 1 : 0;
            // The camera needs 1.5 units of free space around it.
            _touching += obstacles.IsFree(eye, 1.5f) ? 0 : 1;
            _covered += IsCovered(camera, obstacles) ? 1 : 0;
            // The ship must stand above the lowest 42 percent of the picture, the same part that
            // IsCovered leaves out.
            _outside += camera.WorldToViewport(ship) is { X: > 0 and < 1, Y: > 0.42f and < 1, Z: > 0 } ? 0 : 1;
        }

        /// <summary>True if something close to the camera covers a good part of the picture.</summary>
        private static bool IsCovered(Camera camera, Obstacles obstacles)
        {
            const float near = 9;
            const int rays = 5;
            var eye = camera.Transform.Position;
            // Tangent of half the field of view: dividing by 360 halves the angle and turns
            // degrees into radians. 60 degrees give about 0.58.
            float up = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
            int hits = 0;
            for (int x = 0; x < rays; x++)
            for (int y = 0; y < rays; y++)
            {
                // The merge grid covers the lower part of the picture.
                var place = new Vector2((x + 0.5f) / rays * 2 - 1, 1 - (y + 0.5f) / rays * 1.16f);
                // Takes the picture as 9:16 upright whatever the camera's aspect is, and makes
                // each ray 9 units long.
                var way = Vectors.Normalise(new Vector3(place.X * up * 9 / 16, place.Y * up, 1)) * near;
                hits += obstacles.IsBetween(eye, eye + camera.Transform.ToWorldDirection(way)) ? 1 : 0;
            }
            // Integer division gives 3, so four blocked rays out of 25 count as covered.
            return hits > rays * rays / 8;
        }

        public override string ToString() =>
            $"of {Frames} frames {_hidden} hidden, {_touching} touching, {_outside} outside, {_covered} covered";
    }

    /// <summary>A ship that weaves over all the lines that ships fly on.</summary>
    private sealed class Flyer : Component, IWatchable
    {
        private const float WidestLine = 10;

        private Walker? _walker;

        /// <summary>The ship takes the side road wherever there is one.</summary>
        public bool TurnsOff { get; set; }

        public Transform TargetTrans => Transform;
        public TrackDataCollector? TrackData => _walker?.Track;
        public Vector3 Velocity => Transform.Forward * Speed;
        public bool IsPlayers => true;
        public bool IsDead => false;
        public IWatchable? FiredBy => null;
        public IWatchable? AboutToBeHitBy => null;

        protected override void OnStart() => _walker = new Walker(Transform.Position) { Speed = Speed };

        protected override void OnUpdate()
        {
            int here = _walker!.Track.WayPointCurrent?.IndexOnLap ?? 0;
            // Picks the first listed road that begins further along the lap, so the order of Roads
            // matters. With none left, the heading is null.
            _walker.Heading = TurnsOff ? TrackRoads.Roads.FirstOrDefault(road => road.WayPoints[0].IndexOnLap > here) : TrackRoads.Road;
            _walker.Update();
            var along = Rotations.Look(_walker.Track.DirTrackSpline, _walker.Track.DirTrackNormal);
            // Swings to 10 units on either side in a two-second cycle: at 0.5 seconds 10, at 1.5
            // seconds -10.
            float aside = WidestLine * MathF.Sin((float)Clock.Time * MathF.PI);
            // Only the transform is moved aside; the walker stays on its line, so the sway never
            // adds up.
            Transform.SetPose(_walker.Position + Vector3.Transform(Vector3.UnitX * aside, along), along);
        }
    }
}
