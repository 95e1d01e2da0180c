using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Game.Tracks.Cameras.ePointOfInterestType;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class CameraTests : IDisposable
{
    private readonly HeadlessHost _host = new(CameraTemplates.Register);
    private readonly TrackLine _line = TrackPlotter.Plot(TrackLayouts.Find("VEXHOLT"));
    private GameCameraManager _cameras = null!;

    private static ControllerPointOfInterest Points => ControllerPointOfInterest._pInstance!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void On_the_merge_track_the_cameras_take_turns_and_keep_the_ship_in_view()
    {
        LoadTrack(ControllerGameMode.eGameMode.MERGE);
        var ship = AddShip(500);
        var used = new HashSet<string>();
        int framesOutOfView = 0;
        const int frames = 60 * 100;
        for (int frame = 0; frame < frames; frame++)
        {
            _host.Frame();
            var camera = GameCameraManager._pActiveCamera!;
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
        LoadTrack(ControllerGameMode.eGameMode.MERGE);
        var first = AddShip(700);
        var second = AddShip(900);
        _host.Advance(1.5);
        Assert.Same(first, _cameras._pTarget);

        Points.RegisterPointOfInterest(second, SHIP_PREPARING_TO_FIRE);
        Assert.Same(second, _cameras._pTarget);
        var missile = new SceneObject("Missile").Add<FakeShip>();
        missile.FiredBy = second;
        Points.RegisterPointOfInterest(missile, MISSILE);
        Points.UnregisterPointOfInterest(second, SHIP_PREPARING_TO_FIRE);
        _host.Frame();
        Assert.Same(missile, _cameras._pTarget);

        Points.UnregisterPointOfInterest(missile, MISSILE);
        Assert.Same(first, _cameras._pTarget);
    }

    [Fact]
    public void A_golden_ship_takes_over_until_it_is_gone()
    {
        LoadTrack(ControllerGameMode.eGameMode.MERGE);
        var ship = AddShip(500);
        var golden = AddShip(2000, isPlayers: false);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(golden, GOLDEN_SHIP);
        Assert.Same(golden, _cameras._pTarget);
        Points.RegisterPointOfInterest(ship, SHIP_PREPARING_TO_FIRE);
        Assert.Same(golden, _cameras._pTarget);

        golden.Object.Destroy();
        _host.Advance(1.2);
        Assert.Same(ship, _cameras._pTarget);
        Assert.Null(Points.GetPointOfInterest(GOLDEN_SHIP));
    }

    [Fact]
    public void A_duel_shows_the_attacker_and_then_the_victim_from_its_far_side()
    {
        LoadTrack(ControllerGameMode.eGameMode.MERGE);
        var duel = new FakeDuel { _pAttacker = AddShip(500), _pVictim = AddShip(600, isPlayers: false) };
        Facades<IDuel>.Register(duel);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(duel._pAttacker, QTE);
        _host.Advance(1);
        Assert.Same(duel._pAttacker, _cameras._pTarget);

        duel._pHasFired = true;
        _host.Advance(0.4);
        Assert.Same(duel._pVictim, _cameras._pTarget);
        var camera = GameCameraManager._pActiveCamera!;
        Assert.Same(_cameras._pQteVictimCam!.Object, camera.Object);
        Assert.True(camera.WorldToViewport(duel._pAttacker._pTargetTrans.Position).Z > camera.WorldToViewport(duel._pVictim._pTargetTrans.Position).Z);

        Points.UnregisterPointOfInterest(duel._pAttacker, QTE);
        _host.Advance(0.1);
        Assert.Same(duel._pAttacker, _cameras._pTarget);
        Assert.NotSame(_cameras._pQteVictimCam.Object, GameCameraManager._pActiveCamera!.Object);
    }

    [Fact]
    public void The_race_camera_has_both_racers_in_view_wherever_the_opponent_is()
    {
        LoadTrack(ControllerGameMode.eGameMode.CHAMPIONSHIP);
        var player = AddShip(500);
        var opponent = AddShip(545);
        opponent.Speed = 140;
        player.Speed = 170;
        _host.Frame();
        _cameras._pRaceModeCam!._pLookAtTargetOverride = opponent.Transform;
        _cameras._pTarget = player;
        for (int frame = 0; frame < 60 * 4; frame++)
        {
            _host.Frame();
            foreach (var ship in new[] { player, opponent })
            {
                var place = GameCameraManager._pActiveCamera!.WorldToViewport(ship.Transform.Position);
                Assert.InRange(place.X, 0, 1);
                Assert.InRange(place.Y, 0.1f, 0.9f);
                Assert.True(place.Z > 5);
            }
        }
        Assert.True(player._pTrackData!._pDistTrackSpline > opponent._pTrackData!._pDistTrackSpline);
    }

    [Fact]
    public void Noise_and_shakes_leave_the_calm_pose_of_a_camera_alone()
    {
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.Transform.SetPose(new Vector3(1, 2, 3), Quaternion.Identity);
        camera._pNoise = Platform.Assets.AssetLibrary.Find<Platform.Animation.NoiseProfile>("CameraNoise_Flight");
        for (int i = 0; i < 20; i++)
        {
            camera.Shake(0.1f, 1, 6);
            _host.Advance(0.5);
        }
        Assert.NotEqual(new Vector3(1, 2, 3), camera.Transform.Position);
        camera._pNoise = null;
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
        var plots = Enumerable.Range(0, 101).Select(i => new Vector3(0, 0, i * 10)).Select(p => new TrackSegmentPlotter.Plot(p, p, p));
        var rail = TrackSegmentPlotter.CreatePath(new SceneObject("Rails").Transform, "Rail", ePathType.DOLLY, plots, shouldLoop: false);
        var dolly = rail.Object.Add<Dolly>();
        dolly._easeAtEnds = true;
        Assert.Equal(expected, dolly.GetDollyPosition(new Vector3(30, 5, target)).Z, 0.3f);
    }

    private void LoadTrack(ControllerGameMode.eGameMode mode)
    {
        ControllerGameMode._pGameMode = mode;
        Scenes.Register(
            "Track",
            () =>
            {
                var cameras = new TrackCameras(_line, TrackPaths.Build("VEXHOLT", _line), new Obstacles([]));
                _cameras = cameras.Manager;
                return cameras.Steps();
            }
        );
        Scenes.Load("Track");
    }

    private FakeShip AddShip(float distance, bool isPlayers = true)
    {
        var section = _line.At(distance);
        var ship = new SceneObject("Ship").Add<FakeShip>();
        ship.IsPlayers = isPlayers;
        ship.Transform.SetPose(section.Position + section.Up * 3, Platform.Mathematics.Rotations.Look(section.Forward, section.Up));
        return ship;
    }

    private sealed class FakeDuel : IDuel
    {
        public bool IsStaged => true;
        public bool _pIsActive => true;
        public bool _pHasFired { get; set; }
        public required IWatchable _pAttacker { get; init; }
        public required IWatchable _pVictim { get; init; }
    }

    private sealed class FakeShip : Component, IWatchable
    {
        private Walker? _walker;

        public float Speed { get; set; } = 120;
        public Transform _pTargetTrans => Transform;
        public TrackDataCollector? _pTrackData => _walker?.Track;
        public Vector3 _pVelocity => Transform.Forward * Speed;
        public bool IsPlayers { get; set; }
        public IWatchable? FiredBy { get; set; }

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
                Platform.Mathematics.Rotations.Look(_walker.Track._pDirTrackSpline, _walker.Track._pDirTrackNormal)
            );
        }

        protected override void OnDestroyed() => WatchedShips.Remove(this);
    }
}
