/*
 * Plays races on a headless host and checks, often frame by frame, where the active scene camera
 * stands and which ships it shows. A test starts a round, advances to the moment of interest,
 * shapes the gap between the ships through SpeedFactor, position or damage where it needs to, and
 * then measures. Sees projects a ship's target point into the viewport and decides what counts as
 * being in the picture. AdvanceUntil tells whether its condition came true within the limit, so
 * Assert.True around it turns a timeout into a failure.
 */
using System.Numerics;
using Quennarvolt.Content;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Races;

/// <summary>What the cameras show of a race.</summary>
public sealed class FilmTests : IDisposable
{
    /// <summary>Beyond this distance an explosion looks like a spark.</summary>
    private const float Near = 250;
    /// <summary>
    /// Added to Clock.RealTime at the start of the loops that step frames themselves. Unlike
    /// AdvanceUntil they have no limit of their own, so a race that stalls would hang the test
    /// without it.
    /// </summary>
    private const double LongestRace = 120;

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so no race inherits speeds,
    /// clocks or cameras from a host that another case has used.
    /// </summary>
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(TrackId.QUORMANT, Stretch.Straight, ItemId.SHIP_35)]
    [InlineData(TrackId.VEXHOLT, Stretch.Jump, ItemId.SHIP_34)]
    public void A_close_second_stays_in_the_picture_at_the_finish(TrackId track, Stretch stretch, ItemId rival)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_30, 1), new Racer(rival, 1), SceneNames.Round(track, stretch));
        // Before that the crest of a jump may hide both ships.
        Assert.True(_host.AdvanceUntil(() => race.PlayerShip!.Fight.Progress > 0.95f, 60));
        // The assertions sit inside the condition of AdvanceUntil, so they hold for the whole way
        // to the results and not just at its end.
        double unseen = 0;
        var (camera, place) = (SceneCameras.ActiveCamera, Vector3.Zero);
        Assert.True(
            _host.AdvanceUntil(
                () =>
                {
                    // Each check counts as a sixtieth of a second, and seeing the player once sets
                    // the sum back to zero. Only an unbroken gap fails: six misses in a row make
                    // 0.1 and pass, thirteen make about 0.22 and don't.
                    unseen = Sees(race.PlayerShip!) ? 0 : unseen + 1 / 60.0;
                    Assert.True(unseen < 0.2, $"The player can't be seen after {race.PlayerShip!.Fight.Progress:0.000} of the way");
                    var (before, placeBefore) = (camera, place);
                    (camera, place) = (SceneCameras.ActiveCamera, SceneCameras.ActiveCamera!.Transform.Position);
                    // A cut to another camera may jump any distance, so only the way of one and
                    // the same camera is limited, to 12 units between two checks. Vector3.Zero
                    // marks the first check, which has no earlier place to compare with.
                    if (camera == before && placeBefore != Vector3.Zero)
                        Assert.InRange(Vector3.Distance(placeBefore, place), 0, 12);
                    return race.State == Round.RoundState.Results;
                },
                30
            )
        );
        // The rival has to win, or the player was not the second that this test is about.
        Assert.False(race.Result.PlayerWon);
        _host.Advance(1);
        Assert.True(Sees(race.PlayerShip!));
    }

    /// <summary>Seen through a long lens, a cell of the gate right before the camera would be as large as the picture.</summary>
    [Theory]
    [InlineData(TrackId.VEXHOLT, Stretch.Hairpin)]
    [InlineData(TrackId.TORVENNA, Stretch.Hairpin)]
    public void Nothing_of_the_gate_stands_before_ships_that_are_still_far_from_it(TrackId track, Stretch stretch)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_30, 1), new Racer(ItemId.SHIP_30, 1), SceneNames.Round(track, stretch));
        Assert.True(_host.AdvanceUntil(() => race.FinishLine!.IsEndSequencePlaying, 60));
        var gate = race.FinishLine!.Gate!.Transform;
        _host.Advance(0.7);
        // In the gate's own space the sign of Z tells on which side of it the camera is. It is
        // still negative 0.7 seconds into the end sequence and above 20 once a racer has finished,
        // so the camera must have changed sides in between.
        Assert.True(gate.ToLocalPoint(SceneCameras.ActiveCamera!.Transform.Position).Z < 0);
        Assert.True(_host.AdvanceUntil(() => race.HasAnyRacerFinished, 10));
        Assert.True(gate.ToLocalPoint(SceneCameras.ActiveCamera!.Transform.Position).Z > 20);
    }

    [Fact]
    public void The_points_over_the_finish_can_be_read_as_a_whole_while_the_second_is_far_away()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_30, 1), new Racer(ItemId.SHIP_30, 1));
        Assert.True(_host.AdvanceUntil(() => race.OpponentShip!.Fight.Progress > 0.3f, 60));
        // Slowed only after 30% of the way, the rival is still far from the finish when the points
        // appear.
        race.OpponentShip!.ActorDataShip.SpeedFactor = 0.5f;
        var points = race.FinishLine!.PointsBannerText!;
        Assert.True(_host.AdvanceUntil(() => points.Object.IsActiveInHierarchy, 60));
        for (int frame = 0; frame < 60; frame++)
        {
            _host.Frame();
            var area = points.Rect.GetScreenArea();
            // X is the left edge, so this upper bound keeps the right edge on the screen too: on a
            // screen 1000 wide, a text 300 wide may begin at 700 at most. It is checked for 60
            // frames because the text must stay readable, not just appear in full once.
            Assert.InRange(area.X, 0, Screen.Width - area.Width);
        }
    }

    [Fact]
    public void The_player_sees_what_hits_a_pursuer_who_is_far_behind()
    {
        var race = _host.StartRound(
            new Racer(ItemId.SHIP_20, 1),
            new Racer(ItemId.SHIP_18, 1),
            SceneNames.Round(TrackId.VEXHOLT, Stretch.Bottleneck)
        );
        race.PerfectPlayer = true;
        var rival = race.OpponentShip!;
        Assert.True(_host.AdvanceUntil(() => race.PlayerShip!.DistTrackSpline - rival.DistTrackSpline > 180, 40));
        rival.TakeDamage(new Impact(50, rival.Position));
        // The camera has 0.3 seconds to show the rival from less than Near away, and must still
        // show it 0.3 seconds later, so a brief glimpse is not enough.
        Assert.True(_host.AdvanceUntil(() => Sees(rival, Near), 0.3));
        _host.Advance(0.3);
        Assert.True(Sees(rival, Near));
    }

    [Fact]
    public void The_picture_rests_while_the_race_waits_for_the_player()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_18, 1), SceneNames.Round(CupId.VEXHOLT_1));
        Assert.True(_host.AdvanceUntil(() => race.PlayerShip!.DistTrackSpline - race.OpponentShip!.DistTrackSpline > 30, 40));
        Clock.RequestTimeScale(this, 0);
        _host.Frame();
        // Taken once, a frame after time has stopped. Each later second is compared with this same
        // place, so a slow drift adds up and fails as soon as it exceeds 3 units.
        var place = SceneCameras.ActiveCamera!.Transform.Position;
        for (int second = 0; second < 8; second++)
        {
            _host.Advance(1);
            Assert.InRange(Vector3.Distance(place, SceneCameras.ActiveCamera!.Transform.Position), 0, 3);
        }
    }

    /// <summary>The rival is near, far away, or between the two, where the camera has to turn without a jump.</summary>
    [Theory]
    [InlineData(TrackId.VEXHOLT, 1.5f, 0.9f)]
    [InlineData(TrackId.QUORMANT, 0.9f, 1.5f)]
    public void The_players_ship_never_leaves_the_picture_however_far_away_the_rival_is(TrackId track, float ourSpeed, float theirSpeed)
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1), SceneNames.Round(track));
        var (player, rival) = (race.PlayerShip!, race.OpponentShip!);
        Assert.True(_host.AdvanceUntil(() => player.Fight.Progress > 0.05f, 30));
        (player.ActorDataShip.SpeedFactor, rival.ActorDataShip.SpeedFactor) = (ourSpeed, theirSpeed);
        // The camera's offset from the ship is compared, not its place in the world, so the ship's
        // own speed doesn't count as a jump.
        var before = SceneCameras.ActiveCamera!.Transform.Position - player.Position;
        int unseen = 0;
        double end = Clock.RealTime + LongestRace;
        for (; !race.FinishLine!.IsEndSequencePlaying; _host.Frame())
        {
            Assert.True(Clock.RealTime < end, "The race doesn't end");
            // Frames in a row without the player: nine pass, the tenth fails.
            unseen = Sees(player) ? 0 : unseen + 1;
            Assert.True(unseen < 10, $"The player can't be seen after {player.Fight.Progress:0.00} of the way");
            var now = SceneCameras.ActiveCamera!.Transform.Position - player.Position;
            Assert.InRange(Vector3.Distance(before, now), 0, 6);
            before = now;
        }
        // Makes sure that the speeds really pulled the ships apart; otherwise the loop would have
        // proved nothing about a rival far away.
        Assert.True(MathF.Abs(player.DistTrackSpline - rival.DistTrackSpline) > 300);
    }

    [Fact]
    public void Ships_side_by_side_are_both_in_the_picture()
    {
        var race = _host.StartRound(
            new Racer(ItemId.SHIP_20, 1),
            new Racer(ItemId.SHIP_20, 1),
            SceneNames.Round(TrackId.VEXHOLT, Stretch.Chicane)
        );
        var (player, rival) = (race.PlayerShip!, race.OpponentShip!);
        Assert.True(_host.AdvanceUntil(() => player.Fight.Progress > 0.2f, 60));
        int unseen = 0;
        int level = 0;
        double end = Clock.RealTime + LongestRace;
        while (player.Fight.Progress < 0.9f)
        {
            Assert.True(Clock.RealTime < end, "The race doesn't end");
            float lead = player.DistTrackSpline - rival.DistTrackSpline;
            // Keeps the rival beside the player: when it is 10 behind it flies at 1.2, when it is
            // 10 ahead at 0.8, and from 15 on the clamp holds it at 1.3 or 0.7.
            rival.ActorDataShip.SpeedFactor = Math.Clamp(1 + lead * 0.02f, 0.7f, 1.3f);
            _host.Frame();
            bool isLevel = MathF.Abs(lead) < 8;
            if (isLevel)
                level++;
            // Frames in which the ships are not level set the count back, just as those that show
            // both do. So 30 frames fail only if the ships were level in each of them and one was
            // out of the picture.
            unseen = !isLevel || Sees(player) && Sees(rival) ? 0 : unseen + 1;
            Assert.True(unseen < 30, $"A ship can't be seen after {player.Fight.Progress:0.00} of the way");
        }
        // More than 300 level frames are needed, or the check above could pass because the ships
        // hardly ever met.
        Assert.True(level > 5 * 60);
    }

    /// <summary>For a moment one ship is already on the road that parts there, and the other one still on the lap.</summary>
    [Fact]
    public void After_the_finish_a_close_pursuer_stays_in_the_picture_also_where_roads_part()
    {
        const float close = 110;
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_18, 1), SceneNames.Round(CupId.VEXHOLT_3));
        var (player, rival) = (race.PlayerShip!, race.OpponentShip!);
        Assert.True(_host.AdvanceUntil(() => race.State == Round.RoundState.Results && !race.FinishLine!.IsEndSequencePlaying, 90));
        int onOtherRoad = 0;
        for (int frame = 0; frame < 8 * 60; frame++)
        {
            float gap = Vector3.Distance(player.Position, rival.Position);
            // Steers the gap towards 88, which is 0.8 of close, so that it stays below the limit
            // with some room: at 98 the rival flies at 1.2, at 78 at 0.8.
            rival.ActorDataShip.SpeedFactor = Math.Clamp(1 + (gap - 0.8f * close) * 0.02f, 0.7f, 1.3f);
            _host.Frame();
            if (gap > close)
                continue;
            Assert.True(Sees(rival), $"The rival can't be seen {frame / 60f:0.0} seconds after the film of the finish");
            onOtherRoad += player.TrackPathCurrent == rival.TrackPathCurrent ? 0 : 1;
        }
        // The parting of the roads must really have occurred while the ships were close, for more
        // than 20 frames.
        Assert.True(onOtherRoad > 20);
    }

    /// <summary>To look down at it, the camera would rise into whatever hangs over the player's road.</summary>
    [Fact]
    public void After_the_finish_a_rival_on_a_road_below_does_not_lift_the_camera()
    {
        var race = _host.StartRound(new Racer(ItemId.SHIP_20, 1), new Racer(ItemId.SHIP_20, 1));
        Assert.True(_host.AdvanceUntil(() => race.PlayerShip!.Fight.Progress > 0.05f, 30));
        var road = TrackRoads.Road!.WayPoints;
        // Looks for two way points of the same road, one more than 20 above the other and less
        // than 40 from it horizontally. First throws if there are none, so a track without such a
        // place fails the test.
        var (above, below) = (
            from upper in road
            from lower in road
            where upper.Position.Y - lower.Position.Y > 20 && (upper.Position - lower.Position).MagnitudeXZ() < 40
            select (upper, lower)
        ).First();
        TrackClock.Scale = 0;
        Put(race.PlayerShip!, above);
        Put(race.OpponentShip!, below);
        _host.Advance(2);
        // The rival's way point is over 20 lower, yet the camera has to keep its height above the
        // player.
        Assert.InRange(SceneCameras.ActiveCamera!.Transform.Position.Y - race.PlayerShip!.Position.Y, 5, 15);

        static void Put(ActorLogicShip ship, WayPoint place)
        {
            // The ship is lifted off the road along its normal by its desired offset, and its
            // track data is initialised last, when it already stands at the new place.
            ship.IsInFreeFlightMode = true;
            ship.Position = place.Position + place.UpNormal * ship.ActorDataSpliner.YOffsetDesired;
            ship.TrackData!.Initialise();
        }
    }

    /// <summary>
    /// The target point must keep 3% away from each edge of the picture. Z is the depth before the
    /// camera: it must be positive, because a point behind the camera can also project into the
    /// viewport, and below reach if the ship has to be near.
    /// </summary>
    private static bool Sees(ActorLogicShip ship, float reach = float.MaxValue) =>
        SceneCameras.ActiveCamera!.WorldToViewport(ship.TargetPos) is { X: > 0.03f and < 0.97f, Y: > 0.03f and < 0.97f, Z: > 0 } place
        && place.Z < reach;
}
