using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Game.Tracks.Cameras.PointOfInterestType;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class CameraTests : IDisposable
{
    private readonly HeadlessHost _host = new(CameraTemplates.Register);
    private readonly TrackLine _line = TrackPlotter.Plot(TrackLayouts.Find("VEXHOLT"));
    private GameCameraManager _cameras = null!;

    private static ControllerPointOfInterest Points => ControllerPointOfInterest.Instance!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void On_the_merge_track_the_cameras_take_turns_and_keep_the_ship_in_view()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var ship = AddShip(500);
        var used = new HashSet<string>();
        int framesOutOfView = 0;
        const int frames = 60 * 100;
        for (int frame = 0; frame < frames; frame++)
        {
            _host.Frame();
            var camera = GameCameraManager.ActiveCamera!;
            Assert.True(camera);
            Assert.Single(RenderList.Cameras);
            used.Add(camera.Name);
            var place = camera.WorldToViewport(ship.Transform.Position);
            if (place is not { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 })
                framesOutOfView++;
        }
        Assert.True(used.Count > 10, string.Join(", ", used));
        Assert.True(framesOutOfView < frames / 100, $"out of view in {framesOutOfView} frames");
        Assert.Empty(_host.Problems);
    }

    [Fact]
    public void The_director_follows_a_shot_and_returns_to_the_ships()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var first = AddShip(700);
        var second = AddShip(900);
        _host.Advance(1.5);
        Assert.Same(first, _cameras.Target);

        Points.RegisterPointOfInterest(second, ShipPreparingToFire);
        Assert.Same(second, _cameras.Target);
        var missile = new SceneObject("Missile").Add<FakeShip>();
        var victim = AddShip(3000, isPlayers: false);
        (missile.FiredBy, missile.HeadsFor) = (second, victim);
        Points.RegisterPointOfInterest(missile, Missile);
        Points.UnregisterPointOfInterest(second, ShipPreparingToFire);
        _host.Frame();
        Assert.Same(missile, _cameras.Target);
        Points.RegisterPointOfInterest(victim, ShipAboutToBeHit);
        Assert.Same(victim, _cameras.Target);

        Points.UnregisterPointOfInterest(missile, Missile);
        Assert.Same(first, _cameras.Target);
    }

    [Fact]
    public void Ships_take_turns_those_in_company_first_and_then_the_better_ones()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var poor = AddShip(500);
        var good = AddShip(1200, level: 7);
        FakeShip[] pair = [AddShip(2000, level: 2), AddShip(2020, level: 3)];
        _host.Advance(0.5);
        FakeShip[] order = [good, pair[1], pair[0], poor, pair[1]];
        foreach (var ship in order)
        {
            Assert.Same(ship, _cameras.Target);
            _host.Advance(8.05);
        }
    }

    [Fact]
    public void A_better_ship_that_comes_is_shown_at_once()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var old = AddShip(500, level: 3);
        _host.Advance(4);
        AddShip(900, level: 2);
        _host.Advance(0.1);
        Assert.Same(old, _cameras.Target);
        var better = AddShip(900, level: 4);
        _host.Advance(0.1);
        Assert.Same(better, _cameras.Target);
    }

    [Fact]
    public void A_golden_ship_takes_over_until_it_is_gone()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var ship = AddShip(500);
        var golden = AddShip(2000, isPlayers: false);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(golden, GoldenShip);
        Assert.Same(golden, _cameras.Target);
        Points.RegisterPointOfInterest(ship, ShipPreparingToFire);
        Assert.Same(golden, _cameras.Target);

        golden.Object.Destroy();
        _host.Advance(1.2);
        Assert.Same(ship, _cameras.Target);
        Assert.Null(Points.GetPointOfInterest(GoldenShip));
    }

    [Fact]
    public void A_duel_shows_the_attacker_and_then_the_victim_from_its_far_side()
    {
        LoadTrack(ControllerGameMode.GameMode.Merge);
        var duel = new FakeDuel { Attacker = AddShip(500), Victim = AddShip(600, isPlayers: false) };
        Facades<IDuel>.Register(duel);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(duel.Attacker, Qte);
        _host.Advance(1);
        Assert.Same(duel.Attacker, _cameras.Target);

        duel.HasFired = true;
        _host.Advance(0.4);
        Assert.Same(duel.Victim, _cameras.Target);
        var camera = GameCameraManager.ActiveCamera!;
        Assert.Same(_cameras.CloseUpCam!.Object, camera.Object);
        Assert.True(camera.WorldToViewport(duel.Attacker.TargetTrans.Position).Z > camera.WorldToViewport(duel.Victim.TargetTrans.Position).Z);

        Points.UnregisterPointOfInterest(duel.Attacker, Qte);
        _host.Advance(0.1);
        Assert.Same(duel.Attacker, _cameras.Target);
        Assert.NotSame(_cameras.CloseUpCam.Object, GameCameraManager.ActiveCamera!.Object);
    }

    [Fact]
    public void Noise_and_shakes_leave_the_calm_pose_of_a_camera_alone()
    {
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.Transform.SetPose(new Vector3(1, 2, 3), Quaternion.Identity);
        camera.Noise = Platform.Assets.AssetLibrary.Find<Platform.Animation.NoiseProfile>("CameraNoise_Flight");
        for (int i = 0; i < 20; i++)
        {
            camera.Shake(0.1f, 1, 6);
            _host.Advance(0.5);
        }
        Assert.NotEqual(new Vector3(1, 2, 3), camera.Transform.Position);
        camera.Noise = null;
        _host.Advance(2);
        Assert.Equal(new Vector3(1, 2, 3), camera.Transform.Position);
        Assert.Equal(Quaternion.Identity, camera.Transform.Rotation);
    }

    [Theory]
    [InlineData(0, 36.34f)]
    [InlineData(50, 54.98f)]
    [InlineData(500, 500)]
    [InlineData(1000, 963.66f)]
    public void A_dolly_comes_to_rest_before_the_ends_of_its_rail(float target, float expected)
    {
        var plots = Enumerable.Range(0, 101).Select(i => new Vector3(0, 0, i * 10)).Select(p => new TrackPathBuilder.Plot(p, p, p));
        var rail = TrackPathBuilder.CreatePath(new SceneObject("Rails").Transform, "Rail", PathType.Dolly, plots, shouldLoop: false);
        var dolly = rail.Object.Add<Dolly>();
        dolly.EaseAtEnds = true;
        Assert.Equal(expected, dolly.GetDollyPosition(new Vector3(30, 5, target)).Z, 0.3f);
    }

    private void LoadTrack(ControllerGameMode.GameMode mode)
    {
        ControllerGameMode.Current = mode;
        Scenes.Register(
            "Track",
            () =>
            {
                // No ships part by chance.
                var cameras = new TrackCameras(_line, TestRoad.Lap(_line, takesSideRoads: false), new Obstacles([]));
                _cameras = cameras.Manager;
                return cameras.Steps();
            }
        );
        Scenes.Load("Track");
    }

    private FakeShip AddShip(float distance, bool isPlayers = true, int level = 0)
    {
        var section = _line.At(distance);
        var ship = new SceneObject("Ship").Add<FakeShip>();
        ship.IsPlayers = isPlayers;
        ship.Level = level;
        ship.Transform.SetPose(section.Position + section.Up * 3, Platform.Mathematics.Rotations.Look(section.Forward, section.Up));
        return ship;
    }

    private sealed class FakeDuel : IDuel
    {
        public bool IsStaged => true;
        public bool IsActive => true;
        public bool HasFired { get; set; }
        public required IWatchable Attacker { get; init; }
        public required IWatchable Victim { get; init; }
    }

    private sealed class FakeShip : Component, IWatchable
    {
        private Walker? _walker;

        public float Speed { get; set; } = 120;
        public Transform TargetTrans => Transform;
        public TrackDataCollector? TrackData => _walker?.Track;
        public Vector3 Velocity => Transform.Forward * Speed;
        public bool IsPlayers { get; set; }
        public int Level { get; set; }
        public IWatchable? FiredBy { get; set; }
        public IWatchable? HeadsFor { get; set; }
        public bool IsDropped => false;
        public bool HasHit => false;

        protected override void OnStart()
        {
            _walker = new Walker(Transform.Position) { Speed = Speed };
            WatchedShips.Add(this);
        }

        protected override void OnUpdate()
        {
            _walker!.Update();
            Transform.SetPose(
                _walker.Position,
                Platform.Mathematics.Rotations.Look(_walker.Track.DirTrackSpline, _walker.Track.DirTrackNormal)
            );
        }

        protected override void OnDestroyed() => WatchedShips.Remove(this);
    }
}
