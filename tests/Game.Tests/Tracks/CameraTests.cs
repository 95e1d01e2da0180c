/*
 * Plays small scenes on a headless host and checks which ship the track cameras follow, which
 * camera is active and how single cameras move. Track tests call LoadTrack, place ships with
 * AddShip, then let the host run frames or seconds before they look at the result. FakeShip moves
 * itself along the track and enters WatchedShips when it starts, while FakeDuel stands in for the
 * duel service. The later tests put a lone GameCamera, blend or dolly on the host and mostly need
 * no track.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Physics;
using Quennarvolt.Platform.Rendering;
using static Quennarvolt.Game.Tracks.Cameras.PointOfInterestType;

namespace Quennarvolt.Game.Tests.Tracks;

public sealed class CameraTests : IDisposable
{
    private readonly HeadlessHost _host = new(CameraTemplates.Register);
    private readonly TrackLine _line = TrackPlotter.Plot(TrackDesigns.Find(TrackId.VEXHOLT));
    /// <summary>
    /// Filled by the scene factory in LoadTrack, so a test that does not load the track must not
    /// read it.
    /// </summary>
    private SceneCameras _cameras = null!;

    /// <summary>
    /// Looked up anew at each use; the tests that use it have loaded the track before.
    /// </summary>
    private static PointsOfInterest Points => PointsOfInterest.Instance!;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void On_the_merge_track_the_cameras_take_turns_and_keep_the_ship_in_view()
    {
        LoadTrack();
        var ship = AddShip(500);
        var used = new HashSet<string>();
        int framesOutOfView = 0;
        // 6000 frames, so the ship may be out of view in at most 59 of them.
        const int frames = 60 * 100;
        for (int frame = 0; frame < frames; frame++)
        {
            _host.Frame();
            var camera = SceneCameras.ActiveCamera!;
            Assert.True(camera);
            Assert.Single(RenderList.Cameras);
            used.Add(camera.Name);
            var place = camera.WorldToViewport(ship.Transform.Position);
            // Inside the picture, X and Y lie between 0 and 1, and Z is positive in front of the
            // camera. A pattern is negated here, so a point behind the camera counts as a miss
            // even if its X and Y fit.
            if (place is not { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 })
                framesOutOfView++;
        }
        Assert.True(used.Count > 10, string.Join(", ", used));
        Assert.True(framesOutOfView < frames / 100, $"out of view in {framesOutOfView} frames");
        Assert.Empty(_host.Problems);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_director_leaves_a_shot_with_its_victim_or_when_it_is_over(bool isDeadly)
    {
        LoadTrack();
        var first = AddShip(700);
        var second = AddShip(900);
        _host.Advance(1.5);
        Assert.Same(first, _cameras.Target);

        // The target is checked with no frame in between: registering a point has to switch the
        // cameras at once.
        Points.RegisterPointOfInterest(second, ShipPreparingToFire);
        Assert.Same(second, _cameras.Target);
        // The missile is a FakeShip made without AddShip, so IsPlayers stays false and it has no
        // place on the road.
        var missile = new SceneObject("Missile").Add<FakeShip>();
        var victim = AddShip(3000, isPlayers: false);
        (missile.FiredBy, victim.AboutToBeHitBy) = (second, missile);
        // The missile is registered before its shooter's point goes, so there is a point of
        // interest at every moment of the handover.
        Points.RegisterPointOfInterest(missile, Missile);
        Points.UnregisterPointOfInterest(second, ShipPreparingToFire);
        _host.Frame();
        Assert.Same(missile, _cameras.Target);
        Points.RegisterPointOfInterest(victim, ShipAboutToBeHit);
        Assert.Same(victim, _cameras.Target);

        // Must be set before the point is withdrawn, because the director decides during that
        // call. A dead victim sends the cameras back to the first ship, while a survivor keeps
        // them although its point is gone.
        victim.IsDead = isDeadly;
        Points.UnregisterPointOfInterest(victim, ShipAboutToBeHit);
        Assert.Same(isDeadly ? first : victim, _cameras.Target);
        // The end of the missile's point also ends the shot of a surviving victim; in the deadly
        // case the target is the first ship already and stays so.
        Points.UnregisterPointOfInterest(missile, Missile);
        Assert.Same(first, _cameras.Target);
    }

    [Fact]
    public void The_cameras_stay_with_a_ship_and_then_show_the_thickest_pack()
    {
        LoadTrack();
        var first = AddShip(500);
        // Half a second alone on the track lets the cameras settle on this ship before the others
        // appear.
        _host.Advance(0.5);
        AddShip(1200);
        // Three ships within four units form the pack, against a single ship at 1200.
        FakeShip[] pack = [AddShip(2000), AddShip(2001, isPlayers: false), AddShip(2004)];
        _host.Advance(20);
        Assert.Same(first, _cameras.Target);
        first.Object.Destroy();
        // After the loss there is no target for a while: none after 0.9 seconds, and the pack's
        // ship after 1.1.
        _host.Advance(0.9);
        Assert.Null(_cameras.Target);
        _host.Advance(0.2);
        Assert.Same(pack[0], _cameras.Target);
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(720, 1280)]
    public void Beside_the_road_stand_cameras_that_show_ships_from_near_and_far(int width, int height)
    {
        // The size is set before the track loads, so its cameras come up with this aspect.
        _host.Resize(width, height);
        LoadTrack();
        var ship = AddShip(500);
        var widths = new List<float>();
        bool hasShaken = false;
        for (int frame = 0; frame < 60 * 200; frame++)
        {
            _host.Frame();
            // Only cameras with AutoZoom are measured; frames of other cameras are skipped.
            if (SceneCameras.ActiveCamera!.Get<GameCamera>() is not { AutoZoom: true } post)
                continue;
            var camera = post.Camera;
            float distance = Vector3.Distance(camera.Transform.Position, ship.Transform.Position);
            // Width of the world that the picture spans at the ship's distance. With distance 30,
            // slope 0.5 and aspect 16:9 it is 2 * 30 * 0.5 * 1.78, about 53 units.
            widths.Add(2 * distance * Camera.SlopeOf(camera.FieldOfView) * camera.Aspect);
            // Records only that the ship came within 40 units of such a camera in some frame.
            hasShaken |= distance < 40;
        }
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(widths);
        Assert.All(widths, static across => Assert.InRange(across, 10, 82));
        Assert.True(hasShaken);
    }

    [Fact]
    public void A_golden_ship_takes_over_until_it_is_gone()
    {
        LoadTrack();
        var ship = AddShip(500);
        var golden = AddShip(2000, isPlayers: false);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(golden, GoldenShip);
        Assert.Same(golden, _cameras.Target);
        // A later point of another kind must not take the cameras from the golden ship, but it is
        // kept and decides the target once that ship is gone.
        Points.RegisterPointOfInterest(ship, ShipPreparingToFire);
        Assert.Same(golden, _cameras.Target);

        // The golden point is never unregistered by the test; destroying the ship has to clear it.
        golden.Object.Destroy();
        _host.Advance(1.2);
        Assert.Same(ship, _cameras.Target);
        Assert.Null(Points.GetPointOfInterest(GoldenShip));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_duel_shows_the_attacker_and_then_the_victim_from_its_far_side(bool endsInSection)
    {
        LoadTrack();
        // FakeDuel reports itself staged and active from the start, so only the Qte point and
        // HasFired steer what follows.
        var duel = new FakeDuel { Attacker = AddShip(500), Victim = AddShip(600, isPlayers: false) };
        Service<IDuel>.Register(duel);
        _host.Advance(0.1);
        Points.RegisterPointOfInterest(duel.Attacker, Qte);
        _host.Advance(1);
        Assert.Same(duel.Attacker, _cameras.Target);

        duel.HasFired = true;
        _host.Advance(0.4);
        Assert.Same(duel.Victim, _cameras.Target);
        var camera = SceneCameras.ActiveCamera!;
        Assert.Same(_cameras.QteVictimCam!.Object, camera.Object);
        var fromVictim = _cameras.QteVictimCam.FollowTargetOffset;
        Assert.Equal(10, fromVictim.Y);
        // The height is taken out first, so this is the distance over the ground: 40, give or take
        // 1.
        Assert.Equal(40, (fromVictim with { Y = 0 }).Length(), 1f);
        // The attacker lies deeper in the picture than the victim, which puts the camera on the
        // victim's far side.
        Assert.True(
            camera.WorldToViewport(duel.Attacker.TargetTrans.Position).Z > camera.WorldToViewport(duel.Victim.TargetTrans.Position).Z
        );

        // Takes the attacker's present way point out of its camera section. It has to happen
        // before the point is withdrawn, since the next camera is chosen in that call.
        if (!endsInSection)
            duel.Attacker.TrackData!.WayPointCurrent!.CameraTrackSectionId = WayPoint.NoCameraSection;
        Points.UnregisterPointOfInterest(duel.Attacker, Qte);
        Assert.Same(duel.Attacker, _cameras.Target);
        Assert.NotSame(_cameras.QteVictimCam.Object, SceneCameras.ActiveCamera!.Object);
    }

    [Fact]
    public void A_camera_counts_the_players_ships_that_nothing_hides()
    {
        LoadTrack();
        // Seen from 470, the ships at 500 and 520 are ahead, 440 lies behind the camera and 530 is
        // not a player's, which gives the count of 2.
        FakeShip[] ships = [AddShip(500), AddShip(520), AddShip(440), AddShip(530, isPlayers: false)];
        // FakeShip hands its speed to the walker once, when it starts, so this must come before
        // the first frame.
        foreach (var ship in ships)
            ship.Speed = 0;
        var camera = new SceneObject("Seer").Add<GameCamera>();
        var place = _line.At(470);
        camera.Transform.SetPose(place.Position + place.Up * 6, Rotations.Look(place.Forward, place.Up));
        _host.Frame();
        Assert.Equal(2, camera.NumPlayerShipsInView);
        // The count drops with no frame in between, so it is worked out when it is read.
        ships[0].IsDead = true;
        Assert.Equal(1, camera.NumPlayerShipsInView);

        var wall = new SceneObject("Wall") { Layer = GameLayers.Collision };
        // Halfway to the ship at 520, the only one still counted, an 8-unit box on the collision
        // layer blocks the view.
        wall.Transform.Position = (camera.Transform.Position + ships[1].Transform.Position) / 2;
        wall.Add<Collider>().Size = new Vector3(8);
        Assert.Equal(0, camera.NumPlayerShipsInView);
    }

    [Fact]
    public void Noise_and_shakes_leave_the_calm_pose_of_a_camera_alone()
    {
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.Transform.SetPose(new Vector3(1, 2, 3), Quaternion.Identity);
        camera.Noise = AssetLibrary.Find<NoiseProfile>("CameraNoise_Flight");
        // Twenty shakes on top of the noise: if any offset leaked into the calm pose, the exact
        // comparison at the end would fail.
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

    [Fact]
    public void A_camera_that_had_to_look_at_a_duel_shows_its_own_view_the_next_time()
    {
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.Target = new SceneObject("Ship").Transform;
        camera.Target.Position = new Vector3(50, 0, 0);
        // The duel has no ships; that it is staged and active is enough to turn the camera towards
        // its target.
        Service<IDuel>.Register(new FakeDuel { Attacker = null!, Victim = null! });
        _host.Advance(0.5);
        Assert.NotEqual(Quaternion.Identity, camera.Transform.Rotation);
        Service<IDuel>.Register(null);
        // Switching off and on must itself restore the view, as the rotation is checked before
        // another frame runs.
        camera.Object.SetActive(false);
        camera.Object.SetActive(true);
        Assert.Equal(Quaternion.Identity, camera.Transform.Rotation);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_camera_shakes_when_a_ship_has_passed_in_front_of_it_while_it_was_off(bool isInFront)
    {
        LoadTrack();
        var ship = AddShip(500);
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.ShakeOnDriveBy = true;
        ship.Speed = 60;
        var road = _line.At(500);
        var pose = Rotations.Look(isInFront ? -road.Up : road.Up, road.Forward);
        // The camera hangs 15 units ahead of the ship and 15 above it, looking down at the road or
        // up, away from it.
        camera.Transform.SetPose(ship.Transform.Position + road.Forward * 15 + road.Up * 15, pose);
        _host.Frame();
        camera.Object.SetActive(false);
        // At speed 60 the ship covers 30 units while the camera is off, from 15 before it to 15
        // past it.
        _host.Advance(0.5);
        camera.Object.SetActive(true);
        _host.Frame();
        Assert.Equal(isInFront, camera.Transform.Rotation != pose);
    }

    [Fact]
    public void A_camera_that_is_shaken_about_its_place_comes_back_to_it()
    {
        var camera = new SceneObject("Fixed").Add<GameCamera>();
        camera.Object.Add<CameraShake>();
        camera.Transform.SetPose(new Vector3(1, 2, 3), Quaternion.Identity);
        _host.Advance(1);
        // The caller sits on an object of its own, so the shake has to find the camera's
        // CameraShake by itself.
        new SceneObject("Shot").Add<CameraShakeCaller>();
        _host.Frame();
        // One frame later the camera is off its place, but by no more than a tenth of a unit.
        Assert.InRange(Vector3.Distance(camera.Transform.Position, new(1, 2, 3)), 0.001f, 0.1f);
        _host.Advance(0.2);
        Assert.Equal(new Vector3(1, 2, 3), camera.Transform.Position);
    }

    [Fact]
    public void A_blend_ends_on_a_view_that_has_moved_meanwhile_and_tells_so()
    {
        var (camera, target) = (new SceneObject("Blended").Add<Camera>(), new SceneObject("Target").Add<Camera>());
        int arrivals = 0;
        var start = CameraState.Of(camera) with { FieldOfView = 40 };
        // The constructor already applies the start view, so the field of view is 40 before any
        // update. With linear easing, 1 of 2 seconds gives 60.
        var blend = new CameraBlend(camera, start, start with { FieldOfView = 80 }, 2, Easing.EaseType.Linear, () => arrivals++);
        Assert.Equal(40, camera.FieldOfView);
        blend.Update(1);
        Assert.Equal(60, camera.FieldOfView);
        target.Transform.Position = new Vector3(10, 0, 0);
        // This overload aims at the target's present view. The blend stands at 1.5 of 2 seconds,
        // so it has not arrived.
        blend.Update(target, 0.5f);
        Assert.Equal(0, arrivals);
        target.Transform.Position = new Vector3(20, 0, 0);
        // The last half second ends the blend exactly where the target is now, at 20 and not at
        // 10, and reports the arrival once.
        blend.Update(target, 0.5f);
        Assert.Equal(new Vector3(20, 0, 0), camera.Transform.Position);
        Assert.Equal(1, arrivals);
    }

    [Theory]
    [InlineData(0, 36.34f)]
    [InlineData(50, 54.98f)]
    [InlineData(500, 500)]
    [InlineData(1000, 963.66f)]
    public void A_dolly_comes_to_rest_before_the_ends_of_its_rail(float target, float expected)
    {
        // 101 plots 10 units apart make a straight rail along Z.
        var plots = Enumerable.Range(0, 101).Select(i => new Vector3(0, 0, i * 10)).Select(p => new TrackPathBuilder.Plot(p, p, p));
        var rail = TrackPathBuilder.CreatePath(new SceneObject("Rails").Transform, "Rail", PathType.Dolly, plots, shouldLoop: false);
        var dolly = rail.Object.Add<Dolly>();
        dolly.EaseAtEnds = true;
        Assert.Equal(expected, dolly.GetDollyPosition(new Vector3(30, 5, target)).Z, 0.3f);
        // Turned by 90 degrees and lifted by 200, the rail runs along world X. The same results
        // show that the dolly takes and returns world positions and follows a rail moved after it
        // was built.
        rail.Transform.SetPose(new Vector3(0, 200, 0), Rotations.AroundAxis(Vector3.UnitY, 90));
        Assert.Equal(
            new Vector3(expected, 200, 0),
            dolly.GetDollyPosition(new Vector3(target, 205, 30)),
            static (a, b) => Vector3.Distance(a, b) < 0.3f
        );
    }

    /// <summary>
    /// Sets the game mode before the scene is built, then registers and loads a track without
    /// obstacles. The factory stores the cameras in the field and returns the remaining build steps
    /// to the scene loader.
    /// </summary>
    private void LoadTrack()
    {
        GameModes.Current = GameModes.GameMode.Merge;
        Scenes.Register(
            "Track",
            () =>
            {
                // On this lap no ship takes a side road by chance.
                var cameras = new TrackCameras(_line, TestRoad.Lap(_line, takesSideRoads: false), new Obstacles([]));
                _cameras = cameras.Cameras;
                return cameras.Steps();
            }
        );
        Scenes.Load("Track");
    }

    /// <summary>
    /// Puts a ship 3 units above the road, facing along it. The pose is set here because the walker
    /// takes its starting point from the transform when the ship starts.
    /// </summary>
    private FakeShip AddShip(float distance, bool isPlayers = true)
    {
        var section = _line.At(distance);
        var ship = new SceneObject("Ship").Add<FakeShip>();
        ship.IsPlayers = isPlayers;
        ship.Transform.SetPose(section.Position + section.Up * 3, Rotations.Look(section.Forward, section.Up));
        return ship;
    }

    private sealed class FakeDuel : IDuel
    {
        public bool IsStaged => true;
        public bool IsActive => true;
        public bool HasFired { get; set; }
        public required IWatchable Attacker { get; init; }
        public required IWatchable Victim { get; init; }

        public bool IsAttacker(int actorId) => false;

        public bool IsShipInvolvedWithQte(int actorId) => false;

        public void Explosion(IWatchable ship) { }
    }

    /// <summary>
    /// A ship driven by a Walker. Cameras can know it only after OnStart, which also creates the
    /// track data; until then TrackData is null.
    /// </summary>
    private sealed class FakeShip : Component, IWatchable
    {
        private Walker? _walker;

        public float Speed { get; set; } = 120;
        public Transform TargetTrans => Transform;
        public TrackDataCollector? TrackData => _walker?.Track;
        public Vector3 Velocity => Transform.Forward * Speed;
        public bool IsPlayers { get; set; }
        public bool IsDead { get; set; }
        public IWatchable? FiredBy { get; set; }
        public IWatchable? AboutToBeHitBy { get; set; }

        protected override void OnStart()
        {
            // Speed is copied here once; a later change alters Velocity but not the walker's pace.
            _walker = new Walker(Transform.Position) { Speed = Speed };
            WatchedShips.Add(this);
        }

        protected override void OnUpdate()
        {
            _walker!.Update();
            // The walker's pose replaces the transform in each update, so a started ship cannot be
            // moved through its transform.
            Transform.SetPose(_walker.Position, Rotations.Look(_walker.Track.DirTrackSpline, _walker.Track.DirTrackNormal));
        }

        /// <summary>
        /// Undoes the entry made in OnStart, so that a destroyed ship is no longer offered to the
        /// cameras.
        /// </summary>
        protected override void OnDestroyed() => WatchedShips.Remove(this);
    }
}
