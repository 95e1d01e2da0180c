/*
 * Flies test ships without a window, to check whole laps on the designed tracks and the way hits
 * change a ship's speed. Each test registers and loads a scene of its own, adds the rules and a
 * ship, and then advances the host frame by frame or by seconds. xUnit creates a new instance for
 * each case, so every case has its own host, and Dispose ends it.
 */
using System.Numerics;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Places;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tests.Tracks;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class FlightTests : IDisposable
{
    /// <summary>
    /// The empty action registers no content; the tests register the scenes they need.
    /// </summary>
    private readonly HeadlessHost _host = new(() => { });

    /// <summary>
    /// Two choices of road times three qualities make six cases for each track.
    /// </summary>
    public static TheoryData<TrackId, bool, float> TracksAndQualities
    {
        get
        {
            var cases = new TheoryData<TrackId, bool, float>();
            foreach (var track in TrackDesigns.All)
            foreach (bool takesSideRoads in new[] { false, true })
            foreach (float quality in new[] { 0.25f, 0.6f, 1 })
                cases.Add(track.Id, takesSideRoads, quality);
            return cases;
        }
    }

    public void Dispose() => _host.Dispose();

    [Theory, MemberData(nameof(TracksAndQualities))]
    public void Good_and_bad_ships_race_a_lap_in_30_to_60_seconds_and_touch_no_wall(TrackId track, bool takesSideRoads, float quality)
    {
        var ship = AddShip(track, takesSideRoads, quality);
        float lap = 0;
        float fullestBank = 0;
        // A comparison with a null path length is false, so flown == 0 keeps the loop going until
        // the ship has a path and has moved. Each pass counts as 1/60 second.
        for (float before = 0, flown = 0; flown < ship.TrackData!.TrackPathCurrent?.PathLength || flown == 0; lap += 1 / 60f)
        {
            _host.Frame();
            float distance = ship.TrackData.DistTrackSpline;
            // The first reading only sets the starting point: the ship starts around 300, and
            // counting from 0 would credit it with distance it never flew.
            flown +=
                before == 0 ? 0 : TrackPathExtensions.GetShortestDistanceBetween(ship.TrackData.TrackPathCurrent, before, distance, true);
            before = distance;
            fullestBank = MathF.Max(fullestBank, ship.Bank);
            // The position across the road runs from 0 to 1, so the smaller share times the width
            // is the gap to the nearer edge: 0.1 of a width of 60 would leave 6.
            float margin = MathF.Min(ship.TrackData.PropPosOnWpLine, 1 - ship.TrackData.PropPosOnWpLine) * ship.TrackData.TrackWidth;
            Assert.True(margin > 5, $"{margin} from the edge at {distance} with {ship.Speed.Speed}");
            // Ends the loop for a ship that no longer gets ahead.
            Assert.True(lap < 100, $"stuck at {distance}");
        }
        Assert.InRange(lap, 30, 60);
        Assert.Equal(1, fullestBank);
    }

    [Fact]
    public void Hits_and_collisions_slow_a_ship_and_wear_off()
    {
        var ship = AddShipOnStraightRoad();
        _host.Advance(2);
        float top = ship.Speed.Speed;
        Assert.Equal(ship.SpeedMax, top, 2f);

        // A contact takes 30 at once and leaves no modifier behind, unlike the calls of
        // ApplyModifier below.
        ship.Speed.ApplyContact(SpeedModifierType.CollisionWall);
        Assert.Equal(top - 30, ship.Speed.Speed, 0.1f);
        Assert.False(ship.Speed.HasModifierOfType(SpeedModifierType.CollisionWall));

        // Read after the contact, so its 30 are already gone; the three collisions then add up to
        // another 60.
        float before = ship.Speed.Speed;
        foreach (
            var collision in (SpeedModifierType[])
                [SpeedModifierType.CollisionWall, SpeedModifierType.CollisionFloor, SpeedModifierType.CollisionShip]
        )
            ship.Speed.ApplyModifier(collision);
        Assert.Equal(before - 30 - 10 - 20, ship.Speed.Speed, 0.1f);

        // Two shield hits count as one factor of 0.8, not 0.64. The collisions must have worn off
        // by the first check as well, as it allows a difference of just 2.
        ship.Speed.ApplyModifier(SpeedModifierType.ShieldHit);
        _host.Advance(1.5);
        ship.Speed.ApplyModifier(SpeedModifierType.ShieldHit);
        _host.Advance(1.5);
        Assert.Equal(ship.SpeedMax * 0.8f, ship.Speed.Speed, 2f);
        _host.Advance(1.5);
        Assert.Equal(ship.SpeedMax, ship.Speed.Speed, 2f);

        // With Stacks set, two equal hits multiply to 0.64. The check comes after 2 of their 5
        // seconds.
        for (int hit = 0; hit < 2; hit++)
            ship.Speed.ApplyModifier(
                new SpeedModifier(SpeedModifierType.HullHit)
                {
                    Factor = 0.8f,
                    Seconds = 5,
                    Stacks = true,
                }
            );
        _host.Advance(2);
        Assert.Equal(ship.SpeedMax * 0.8f * 0.8f, ship.Speed.Speed, 2f);

        // Holding the ship must win over hull hits that are still running, and within a single
        // frame.
        ship.IsHeld = true;
        _host.Frame();
        Assert.Equal(0, ship.Speed.Speed);
    }

    private static TestShip AddShip()
    {
        new SceneObject("Rules").Add<RaceRules>();
        return new SceneObject("Ship").Add<TestShip>();
    }

    private static TestShip AddShipOnStraightRoad()
    {
        Scenes.Register(
            "Straight road",
            () =>
            {
                var roads = new SceneObject("Paths").Add<TrackRoads>();
                TestRoad.Straight(roads.Transform, "Road", Vector3.Zero, Vector3.UnitZ, 500);
            }
        );
        Scenes.Load("Straight road");
        var ship = AddShip();
        ship.Quality = 1;
        return ship;
    }

    private static TestShip AddShip(TrackId track, bool takesSideRoads, float quality)
    {
        // Plotted once and used for both the road and the starting pose, so the ship begins on the
        // road, 3 above it.
        var line = TrackPlotter.Plot(TrackDesigns.Find(track));
        Scenes.Register(
            $"{track}",
            () =>
            {
                TestRoad.Lap(line, takesSideRoads);
            }
        );
        Scenes.Load($"{track}");
        var start = line.At(300);
        var ship = AddShip();
        ship.Quality = quality;
        ship.Transform.SetPose(start.Position + start.Up * 3, start.Rotation);
        return ship;
    }
}
