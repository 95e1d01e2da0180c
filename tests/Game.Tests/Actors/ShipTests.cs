using System.Numerics;
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Content.Sound;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Projectiles;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Actors.Squads;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Blueprints;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShipTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Ships_leave_their_tubes_and_fly_laps_on_the_merge_track()
    {
        LoadMergeTrack();
        var ships = new List<ActorLogicShip>();
        int laps = 0;
        foreach (var id in new[] { ItemId.SHIP_01, ItemId.SHIP_20, ItemId.SHIP_60 })
            ControllerSpawning.ScheduleShipSpawn(
                id,
                Allegiance.Player,
                ship =>
                {
                    ships.Add(ship);
                    ship.MergeModeLapCompleted += _ => laps++;
                }
            );
        _host.Advance(90);
        Assert.Equal(3, ships.Count);
        Assert.InRange(laps, 4, 7);
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_new_ship_stays_in_its_tube_for_a_moment_and_flies_off()
    {
        LoadMergeTrack();
        var ship = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player);
        ship.Play<MoveShipReveal>(interrupts: true, waits: false);
        ControllerSpawning.ForceExistingShipOutOfTube(ship, delayBeforeExitTube: 0.4f);
        var tube = ship.Position;
        _host.Advance(0.3);
        Assert.Equal(tube, ship.Position);
        _host.Advance(0.2);
        Assert.True(ship.MovementSystem!.CurrentMove is MoveShipSpawn);
        Assert.True(_host.AdvanceUntil(() => !ship.MovementSystem.IsPlayingAnyMove, 10));
        Assert.True(Vector3.Distance(tube, ship.Position) > 100);
    }

    [Fact]
    public void Beams_and_shots_follow_their_target_onto_its_road()
    {
        LoadMergeTrack();
        var (lap, sideRoad) = (TrackManager.Road!, TrackManager.Roads[1]);
        foreach (var road in (TrackPath[])[lap, sideRoad])
        {
            int junction = sideRoad.WayPoints[0].IndexOnLap - 1;
            var walker = road == sideRoad ? WalkOnto(sideRoad) : null;
            var ship = AddShip(lap.WayPoints[junction - 45], Allegiance.Player);
            var target = AddShip(road.WayPoints[road == lap ? junction + 30 : 30], Allegiance.Enemy);
            if (walker is not null)
                target.TrackData!.Initialise(walker.Track);
            ship.AttachWeapon(WeaponType.MISSILE, 1);
            _host.Frame();

            var beam = new KillChain(ship, static (_, _) => 0, range: 100);
            beam.Update(ship.Position, target);
            Assert.All(beam.Links, link => Assert.True(IsAbove(lap, link.Position) || IsAbove(sideRoad, link.Position)));
            Assert.Equal(road == sideRoad, beam.Links.Any(link => !IsAbove(lap, link.Position)));

            var roads = new HashSet<TrackPath>();
            ActorLogicProjectile? shot = null;
            ActorLogicProjectile.ProjectileFired += fired => shot ??= fired;
            Assert.True(_host.AdvanceUntil(() => ship.Weapon!.IsLockedOn, 3));
            ship.Weapon!.FireTap(target);
            Assert.True(
                _host.AdvanceUntil(
                    () =>
                    {
                        if (shot is { HasHit: false, TrackPathCurrent: { } path })
                            roads.Add(path);
                        return shot is { HasHit: true };
                    },
                    10
                )
            );
            Assert.Equal(road == sideRoad, roads.Contains(sideRoad));
            ship.ReturnActor();
            target.ReturnActor();
        }

        static bool IsAbove(TrackPath road, Vector3 point)
        {
            float pos = road.FindClosestPoint(point);
            return Vector3.Distance(road.EvaluatePosition(pos), point) < road.GetWidth(pos) / 2 + 6;
        }
    }

    /// <summary>
    /// Walks onto the side road, to its waypoint 30. It begins on the lap, where everybody begins who appears beside a side road.
    /// </summary>
    private Walker WalkOnto(TrackPath sideRoad)
    {
        var lap = TrackManager.Road!;
        var onSideRoad = new Walker(sideRoad.WayPoints[30].Position);
        onSideRoad.Update();
        Assert.Equal(lap, onSideRoad.Track.TrackPathCurrent);
        var walker = new Walker(lap.WayPoints[sideRoad.WayPoints[0].IndexOnLap - 6].Position) { Heading = sideRoad };
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    walker.Update();
                    return walker.Track is { WayPointCurrent.Index: >= 30, TrackPathCurrent: var path } && path == sideRoad;
                },
                10
            )
        );
        return walker;
    }

    [Theory]
    [InlineData(1f, true)]
    [InlineData(0.1f, true)]
    [InlineData(0f, false)]
    public void A_spin_takes_its_time_whatever_slows_the_world_but_waits_in_a_pause(float timeScale, bool ends)
    {
        LoadMergeTrack();
        var ship = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player);
        _host.Advance(1);
        ship.Play<MoveShipSpinOut>(interrupts: true, waits: false);
        Clock.RequestTimeScale(this, timeScale);
        var (start, facing) = (ship.Position, ship.Rotation);
        _host.Advance(0.2);
        Assert.Equal(ends, Vector3.Distance(start, ship.Position) > 5);
        Assert.Equal(facing, ship.Rotation); // only its model spins
        Assert.InRange(ship.Speed, 1, ship.ActorDataShip.SpeedMax * 1.05f);
        _host.Advance(3);
        Assert.Equal(ends, !ship.MovementSystem!.IsPlayingAnyMove);
    }

    [Fact]
    public void A_ship_refuses_a_move_that_it_does_not_have_and_goes_on()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        moves.Play<MoveShipReveal>(interrupts: true, waits: false);
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        Assert.False(moves.PlayMove(7, interrupts: false, waits: false));
        Assert.True(moves.CurrentMove is MoveShipReveal);
        Assert.Equal(["MovementSystemProject - GetMovePriority - move not found, HashId: 7"], written);
    }

    [Fact]
    public void A_move_that_gives_up_by_itself_lets_its_ship_go()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        moves.Play<MoveShipReveal>(interrupts: true, waits: false);
        moves.CurrentMove!.Abort();
        _host.Advance(0.1);
        Assert.False(moves.IsPlayingAnyMove);
    }

    [Fact]
    public void Of_the_moves_that_wait_the_most_urgent_comes_first_and_each_only_once()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        var (crash, reveal) = (moves.Find<MoveShipCrashAnim>()!.HashId, moves.Find<MoveShipReveal>()!.HashId);
        moves.PlayMove(crash, interrupts: true, waits: false);
        foreach (uint move in (uint[])[reveal, crash, crash])
            Assert.True(moves.PlayMove(move, interrupts: false, waits: true));

        var played = new List<uint>();
        Assert.True(_host.AdvanceUntil(HasRevealBegun, 20));
        Assert.Equal([crash, GlobalDefines.InvalidUid, crash, GlobalDefines.InvalidUid, reveal], played);

        bool HasRevealBegun()
        {
            if (played.Count == 0 || played[^1] != moves.CurrentMoveHash)
                played.Add(moves.CurrentMoveHash);
            return moves.CurrentMove is MoveShipReveal;
        }
    }

    [Fact]
    public void A_shot_that_dives_into_the_road_goes_off_but_not_a_mine()
    {
        LoadMergeTrack();
        var shots = new List<WeaponType>();
        ActorLogicProjectile.Spent += shot => shots.Add(shot.WeaponType);
        foreach (var (weapon, place) in ((WeaponType, int)[])[(WeaponType.ROCKET, 60), (WeaponType.MINES, 120)])
        {
            var ship = AddShip(TrackManager.Road!.WayPoints[place], Allegiance.Player);
            _host.Frame();
            ship.AttachWeapon(weapon, 1, isPilotToFire: false);
            Assert.True(ship.Weapon!.FireTap(null));
            Assert.True(_host.AdvanceUntil(() => Find(weapon) is not null, 1));
            var fired = Find(weapon)!;
            fired.Brain!.PushBehaviour(BehaviourProject.NONE, BehaviourKind.Move, replace: false); // it would rise again
            _host.Frame();
            Assert.True(fired.IsActorAlive);
            fired.Position -= Vector3.UnitY * 6;
            _host.Frame();
        }
        Assert.Equal([WeaponType.ROCKET], shots);

        static ActorLogicProjectile? Find(WeaponType weapon) =>
            World.FindAll<ActorLogicProjectile>().FirstOrDefault(shot => shot.IsActorAlive && shot.WeaponType == weapon);
    }

    [Fact]
    public void A_mine_slides_onto_whoever_comes_from_behind_even_if_it_cannot_hurt_that_ship()
    {
        LoadMergeTrack();
        var layer = AddShip(TrackManager.Road!.WayPoints[120], Allegiance.Player);
        _host.Frame();
        layer.AttachWeapon(WeaponType.MINES, 1, isPilotToFire: false);
        Assert.True(layer.Weapon!.FireTap(null));
        _host.Advance(1);
        var mine = World.FindAll<ActorLogicProjectile>().First(static shot => shot is { IsActorAlive: true, WeaponType: WeaponType.MINES });
        var place = mine.Position;
        _host.Advance(0.5);
        Assert.Equal(place, mine.Position);
        var pursuer = AddShip(TrackManager.Road.WayPoints[112], Allegiance.Neutral);
        Assert.True(_host.AdvanceUntil(() => mine.Position != place, 1));
        place = mine.Position;
        pursuer.OnDeath(quiet: true);
        _host.Advance(0.5);
        Assert.Equal(place, mine.Position);
    }

    [Fact]
    public void A_second_traffic_controller_is_taken_away()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        var first = NeutralTraffic.Instance;
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        var second = new SceneObject("Second").Add<NeutralTraffic>();
        _host.Frame();
        Assert.False(second);
        Assert.Same(first, NeutralTraffic.Instance);
        Assert.Contains("ControllerNeutralShips - Controller already exists, deleting this duplicate: Second", written);
    }

    [Fact]
    public void Others_hear_of_each_hit_once_whether_it_stops_at_the_shield_the_hull_or_not_at_all()
    {
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
        var ship = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Enemy);
        ship.ShipId = ItemId.SHIP_01;
        ship.Health = ship.ActorData.HealthMaxBase = 100;
        float shield = ship.GetStat(ShipStat.SHIELDS);
        var heard = new List<float>();
        ship.Damaged += hit => heard.Add(hit.Amount);
        foreach (float amount in (float[])[shield / 2, shield / 2 + 10, 90])
            ship.TakeDamage(new Impact(amount, ship.Position));
        Assert.Equal([0, 10, 90], heard);
        Assert.True(ship.IsDead);
    }

    [Fact]
    public void Hits_that_spare_the_hulls_are_heard_but_do_no_harm()
    {
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
        var ship = AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Enemy);
        ship.Health = ship.ActorData.HealthMaxBase = 100;
        int heard = 0;
        ship.Damaged += _ => heard++;
        SquadShip.Instance!.IsUnbreakable = true;
        ship.TakeDamage(new Impact(500, ship.Position));
        Assert.Equal((1, 100, false), (heard, ship.Health, ship.IsDead));
        SquadShip.Instance.IsUnbreakable = false;
        ship.TakeDamage(new Impact(500, ship.Position));
        Assert.Equal((2, true), (heard, ship.IsDead));
    }

    [Fact]
    public void A_plain_pilot_waits_for_a_weapon_and_fires_it()
    {
        LoadMergeTrack();
        var ship = AddShip(TrackManager.Road!.WayPoints[60], Allegiance.Player);
        AddShip(TrackManager.Road.WayPoints[70], Allegiance.Enemy);
        ship.Brain!.PushBehaviour(BehaviourProject.ATTACK_SHIP_BASIC, BehaviourKind.Attack, replace: false);
        _host.Advance(0.5);
        ship.AttachWeapon(WeaponType.MISSILE, 1, isPilotToFire: false);
        bool hasFired = false;
        ActorLogicProjectile.ProjectileFired += shot => hasFired |= shot.OwnerActorId == ship.IdActor;
        Assert.True(_host.AdvanceUntil(() => hasFired, 10));
    }

    /// <summary>A ship that kept its rockets would never take another weapon from a pad.</summary>
    [Fact]
    public void On_the_merge_track_a_pilot_fires_all_its_rockets()
    {
        LoadMergeTrack();
        var road = TrackManager.Road!.WayPoints;
        var ship = AddShip(road[60], Allegiance.Player);
        var target = AddShip(road[80], Allegiance.Enemy);
        ship.AttachWeapon(WeaponType.ROCKET, 1);
        int volleys = ((WeaponBase)ship.Weapon!).ShotsLeft;
        var fired = new List<double>();
        WeaponBase.Fired += _ => fired.Add(Clock.Time);
        Assert.True(_host.AdvanceUntil(FollowTarget, 120));
        Assert.Equal(volleys, fired.Count);
        Assert.All(fired.Zip(fired.Skip(1)), static next => Assert.InRange(next.Second - next.First, 6, 20));

        bool FollowTarget()
        {
            var ahead = road[(ship.TrackData!.WayPointCurrent!.IndexOnLap + 20) % road.Count];
            if (target.IsActorAlive)
                target.Position = ahead.Position + ahead.UpNormal * 3;
            else
                target = AddShip(ahead, Allegiance.Enemy);
            return !ship.HasWeaponValid;
        }
    }

    [Fact]
    public void A_pilot_refuses_what_only_shots_do_and_has_the_rest()
    {
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        var wanted = JsonNode.Parse("""{"Behave_Move": "MOVE_PROJECTILE", "Behave_Attack": "", "Behave_Misc": "MISC_SHIP_LINEOFFSET"}""")!;
        var pilot = new BrainShip(AddShip(TrackManager.Road!.WayPoints[0], Allegiance.Player), new DataBlueprint("Confused pilot", wanted));
        pilot.RevertToDefaultBehaviours(BehaviourKind.All);
        Assert.Equal([0, 0, 1, 0], Enumerable.Range(0, 4).Select(type => pilot.GetBehaviourStackSize((BehaviourKind)type)));
        Assert.Equal(["BrainActorBase - GetBehaviourEnumFromNameString - enum entry not found: MOVE_PROJECTILE"], written);
    }

    private void LoadMergeTrack()
    {
        ControllerGameMode.Current = ControllerGameMode.GameMode.Merge;
        Scenes.Load("TrackVexholt");
        _host.Advance(0.1);
    }

    private static ActorLogicShip AddShip(WayPoint place, Allegiance allegiance)
    {
        var template = GameData.Instance.GetShipData(ItemId.SHIP_20)!.Prefab;
        var ship = (ActorLogicShip)ActorDataBase.CreateActor(template, place.Position + place.UpNormal * 3, Rotations.Look(place.DirForward, place.UpNormal))!;
        ship.BrainShip!.Allegiance = allegiance;
        return ship;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void Ships_have_their_comic_words_in_bends_and_when_they_overtake_but_not_all_the_time(int count)
    {
        LoadMergeTrack();
        var ships = new List<ActorLogicShip>();
        for (int i = 0; i < count; i++)
            ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, ships.Add);
        var words = World.FindAll<ComicWord>(includeInactive: true);
        var shown = new HashSet<ComicWord>();
        int spoken = 0;
        const int seconds = 90;
        double end = Clock.Time + seconds;
        while (Clock.Time < end)
        {
            _host.Frame();
            shown.RemoveWhere(word => !word.Object.IsActive);
            spoken += words.Count(word => word.Object.IsActive && shown.Add(word));
        }
        Assert.InRange(spoken, 1, count * seconds / 5);
    }

    /// <summary>The worth of a target counts, so a shot that comes from behind threatens more than a nearer one that has flown past.</summary>
    [Fact]
    public void The_shot_about_to_hit_a_ship_is_the_one_that_threatens_it_most()
    {
        LoadMergeTrack();
        var road = TrackManager.Road!.WayPoints;
        var victim = AddShip(road[60], Allegiance.Enemy);
        var shots = new List<ActorLogicProjectile>();
        ActorLogicProjectile.ProjectileFired += shots.Add;
        foreach (int place in (int[])[64, 40])
        {
            var shooter = AddShip(road[place], Allegiance.Player);
            _host.Frame();
            shooter.AttachWeapon(WeaponType.ROCKET, 1, isPilotToFire: false);
            Assert.True(shooter.Weapon!.FireTap(null));
        }
        foreach (var shot in shots)
            shot.Brain!.IdActorBestTarget = victim.IdActor;
        _host.Frame();
        Assert.Equal(shots[1], ActorDataProjectile.FindProjectileAboutToHitShip(victim));
        shots[1].Brain!.IdActorBestTarget = -1;
        Assert.Equal(shots[0], ActorDataProjectile.FindProjectileAboutToHitShip(victim));
        shots[0].Brain!.IdActorBestTarget = -1;
        _host.Frame();
        Assert.Null(ActorDataProjectile.FindProjectileAboutToHitShip(victim));
    }

    [Fact]
    public void The_newest_ship_of_the_track_starts_no_duel()
    {
        LoadMergeTrack();
        var road = TrackManager.Road!.WayPoints;
        AddShip(road[70], Allegiance.Enemy);
        var ship = AddShip(road[60], Allegiance.Player);
        _host.Advance(0.5);
        Assert.Null(DuelPair.Find());
        AddShip(road[10], Allegiance.Enemy);
        Assert.Equal(ship, DuelPair.Find()?.Attacker);
    }

    [Fact]
    public void Ships_that_fly_level_celebrate_again_and_again()
    {
        LoadMergeTrack();
        var place = TrackManager.Road!.WayPoints[60];
        ActorLogicShip[] ships = [AddShip(place, Allegiance.Player), AddShip(place, Allegiance.Player)];
        int words = 0;
        ships[0].ActorDataShip.FlagShipChanged.Add((_, _, set) => words += set.HasFlag(ShipFlags.OnomatTrigger) ? 1 : 0);
        for (int frame = 0; frame < 120; frame++)
        {
            foreach (var ship in ships)
                ship.Position = place.Position + place.UpNormal * 3;
            _host.Frame();
        }
        Assert.True(words > 2, $"{words}");
    }

    [Fact]
    public void What_has_no_pilot_is_not_launched_and_holds_nobody_up()
    {
        LoadMergeTrack();
        var template = new SceneObject("Crate");
        template.SetActive(false);
        template.Add<ActorDataBase>();
        template.Add<ActorLogicBase>();
        ActorLogicShip? next = null;
        ControllerSpawning.ScheduleShipSpawn(template, Allegiance.Enemy, static _ => Assert.Fail("It was launched"));
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, ship => next = ship);
        Assert.True(_host.AdvanceUntil(() => next, 5));
        _host.Frame();
        Assert.DoesNotContain(World.FindAll<ActorLogicBase>(), static actor => actor.GetType() == typeof(ActorLogicBase));
    }

    [Fact]
    public void Who_fires_on_the_merge_track_has_something_to_say()
    {
        LoadMergeTrack();
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false }, 20));
        Assert.Empty(World.FindAll<SpeechBubble>());
        ship!.AttachWeapon(WeaponType.QUAKE, 1, isPilotToFire: false);
        Assert.True(ship!.Weapon!.FireTap(null));
        _host.Frame();
        var remark = Assert.Single(World.FindAll<SpeechBubble>()).Transform;
        Assert.Equal(0, Vector3.Distance(ship.Position + ship.Up * 3, remark.Position), 0.001);
        float distance = Vector3.Distance(GameCameraManager.ActiveCamera!.Transform.Position, remark.Position);
        Assert.Equal(0.25 + distance / 40, remark.LocalScale.X, 0.001);

        LookFrom(ship.Position + Vector3.UnitY * 400).FieldOfView = 8;
        _host.Advance(1);
        var speech = remark.Get<SpeechBubble>()!;
        Assert.Equal(1, speech.Fade!.Alpha);
        Assert.InRange(speech.ImgBg!.Rect.GetScreenArea().Height / Screen.Height, 0.04, 0.07);
        _host.Advance(3.1);
        Assert.Empty(World.FindAll<SpeechBubble>());
    }

    [Theory]
    [InlineData(0.03f)]
    [InlineData(0.97f)]
    public void A_remark_can_be_read_as_long_as_its_ship_is_in_the_picture(float place)
    {
        LoadMergeTrack();
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false }, 20));
        var camera = LookFrom(ship!.Position + Vector3.UnitY * 60);
        camera.Depth = 1000;
        float width = camera.GetHorizontalViewportSize(ship.Position);
        ship.ShowSpeechBubble(positive: true);
        for (int frame = 0; frame < 60; frame++)
        {
            camera.Transform.Position = ship.Position + Vector3.UnitY * 60 - camera.Transform.Right * ((place - 0.5f) * width);
            _host.Frame();
        }
        var card = World.FindAll<SpeechBubble>().Single().ImgBg!.Rect.GetScreenArea();
        Assert.InRange(card.X, 0, Screen.Width - card.Width);
        Assert.InRange(place * Screen.Width, card.X, card.Max.X);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(-20)]
    public void A_name_plate_that_turns_with_its_ship_can_be_read_from_before_and_from_behind(float ahead)
    {
        LoadMergeTrack();
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship, 5));
        ship!.AddShipMarker(new PilotCard("Ann"));
        var camera = LookFrom(ship.Position + ship.Forward * ahead + ship.Transform.Right * 10);
        ship.Marker!.SeenBy = camera;
        _host.Frame();
        var plate = ship.Marker.Transform;
        Assert.Equal(1, MathF.Abs(Vector3.Dot(plate.Forward, ship.Forward)), 0.001);
        Assert.True(Vector3.Dot(plate.Forward, plate.Position - camera.Transform.Position) > 0, "Its words are mirrored");
    }

    [Fact]
    public void Engines_hum_and_whistle_by_the_speed_of_their_ship_wherever_it_is_heard_from()
    {
        SoundFacadeContent.Build("Sound");
        Assert.True(_host.AdvanceUntil(static () => SoundFacade.Exists, 1));
        LoadMergeTrack();
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Player, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false, SpeedNormalised: > 0.3f }, 20));
        LookFrom(ship!.Position + Vector3.UnitY * 5000);
        _host.Advance(0.5);
        var engines = SoundFacade.Instance!.PlayingSFX.Where(sound => sound.FollowTarget == ship.TargetTrans).ToDictionary(static sound => sound.SoundEffectInfo!.SoundGroupName, static sound => sound.Source.Volume);
        Assert.Equal(new Dictionary<string, float> { [GlobalDefines.AudioGroupShipEngineFlying] = 0.5f, [GlobalDefines.AudioGroupShipEngineFlyingJets] = 0.2f }, engines);
    }

    [Fact]
    public void An_exploded_ship_leaves_neither_its_shadow_nor_the_glow_of_its_magnets()
    {
        LoadMergeTrack();
        ActorLogicShip? ship = null;
        ControllerSpawning.ScheduleShipSpawn(ItemId.SHIP_01, Allegiance.Enemy, spawned => ship = spawned);
        Assert.True(_host.AdvanceUntil(() => ship is { MovementSystem.IsPlayingAnyMove: false, ActorVisualShip.MagEffect.IsVisible: true }, 60));
        var ground = ship!.ActorVisualShip!.Ground!;
        Assert.True(ground.IsActive);
        ship.TumbleFromHit();
        Assert.True(_host.AdvanceUntil(() => !ship.Model!.Object.IsActive, 5));
        _host.Advance(0.1);
        Assert.True(ship);
        Assert.False(ship.ActorVisualShip.MagEffect!.IsVisible);
        Assert.False(ground.IsActive);
    }

    /// <summary>Shows the ships below from there.</summary>
    private static Camera LookFrom(Vector3 place)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = place;
        camera.Transform.Rotation = Rotations.Look(-Vector3.UnitY, Vector3.UnitZ);
        return camera;
    }
}
