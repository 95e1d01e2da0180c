using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Tracks;

/// <summary>Flies a lap of every track and looks through each camera that may show it.</summary>
public sealed class CameraViewTests : IDisposable
{
    private const float Speed = 140;

    private readonly HeadlessHost _host = new(CameraTemplates.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(TrackId.VEXHOLT)]
    [InlineData(TrackId.QUORMANT)]
    [InlineData(TrackId.DRELSPIRE)]
    [InlineData(TrackId.TORVENNA)]
    [InlineData(TrackId.JANDREL)]
    public void Every_camera_has_the_ship_in_view_and_touches_nothing(TrackId track)
    {
        var place = PlaceModel.Of(track);
        var obstacles = place.FindObstacles();
        var cameras = BuildCameras(track, place.Line, obstacles);
        var ship = new SceneObject("Ship").Add<Flyer>();
        var tube = LaunchSite.Of(place.Line).Tubes[0];
        ship.Transform.Position = tube.Position + Vector3.Transform(Vector3.UnitZ * 5, tube.Rotation);
        _host.Frame();
        foreach (var camera in cameras)
            camera.Target = ship.Transform;

        var views = cameras.ToDictionary(camera => camera, _ => new Tally());
        for (float flown = 0; flown < place.Line.Length; flown += Speed / 60)
        {
            _host.Frame();
            int section = ship.TrackData!.WayPointCurrent!.CameraTrackSectionId;
            foreach (var (camera, tally) in views)
            {
                camera.Object.SetActive(camera.TrackSectionId == section);
                if (camera.Object.IsActive)
                    tally.Look(camera.Camera, ship.Transform.Position, obstacles);
            }
        }
        Assert.Equal(cameras.Length, views.Values.Count(tally => tally.Frames > 0));
        Assert.Empty(views.Where(view => !view.Value.IsGood).Select(view => $"{view.Key.Name}: {view.Value}"));
    }

    /// <summary>Those of the stretches, without the manager that would choose one of them.</summary>
    private static GameCamera[] BuildCameras(TrackId id, TrackLine line, Obstacles obstacles)
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        GameCamera[] cameras = [];
        Scenes.Register(
            "Track",
            () =>
            {
                var track = new TrackCameras(line, TrackPaths.Build(id.ToString(), line), obstacles);
                Assert.Equal(1, track.Steps().Last());
                var manager = track.Manager;
                cameras = [.. manager.GetAllInChildren<GameCamera>().Where(camera => camera.TrackSectionId != WayPoint.NoCameraSection)];
                foreach (var camera in cameras)
                {
                    camera.VanishingPointViewportY = 0.66f;
                    camera.Transform.SetParent(null);
                }
                manager.Object.SetActive(false);
            }
        );
        Scenes.Load("Track");
        return cameras;
    }

    private sealed class Tally
    {
        private int _hidden;
        private int _touching;
        private int _outside;

        public int Frames { get; private set; }

        public bool IsGood => _touching == 0 && _hidden < Frames * 0.1 && _outside < Frames * 0.1;

        public void Look(Camera camera, Vector3 ship, Obstacles obstacles)
        {
            Frames++;
            var eye = camera.Transform.Position;
            _hidden += obstacles.IsBetween(eye, ship + Vector3.UnitY) ? 1 : 0;
            _touching += obstacles.IsFree(eye, 1.5f) ? 0 : 1;
            // The merge grid covers the lower part.
            _outside += camera.WorldToViewport(ship) is { X: > 0 and < 1, Y: > 0.42f and < 1, Z: > 0 } ? 0 : 1;
        }

        public override string ToString() => $"of {Frames} frames {_hidden} hidden, {_touching} touching, {_outside} outside";
    }

    private sealed class Flyer : Component, IWatchable
    {
        private Walker? _walker;

        public Transform TargetTrans => Transform;
        public TrackDataCollector? TrackData => _walker?.Track;
        public Vector3 Velocity => Transform.Forward * Speed;
        public bool IsPlayers => true;
        public int Level => 0;
        public IWatchable? FiredBy => null;
        public bool HasHit => false;

        protected override void OnStart() => _walker = new Walker(Transform.Position) { Speed = Speed };

        protected override void OnUpdate()
        {
            _walker!.Update();
            Transform.SetPose(_walker.Position, Rotations.Look(_walker.Track.DirTrackSpline, _walker.Track.DirTrackNormal));
        }
    }
}
