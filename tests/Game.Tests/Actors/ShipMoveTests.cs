/*
 * Checks how a ship's movement system starts, refuses, queues and ends moves. Each test loads the
 * merge track, puts a ship on waypoint 0 and asks for moves by type or by HashId, with flags that
 * say whether the move may cut in on the current one or may wait. The test then steps the host by
 * hand and reads the outcome from the ship, from CurrentMove or from the log.
 */
using System.Numerics;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

public sealed class ShipMoveTests : MergeTrackTest
{
    [Theory]
    [InlineData(1f, true)]
    [InlineData(0.1f, true)]
    [InlineData(0f, false)]
    public void A_spin_takes_its_time_whatever_slows_the_world_but_waits_in_a_pause(float timeScale, bool ends)
    {
        LoadMergeTrack();
        var ship = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player);
        Host.Advance(1);
        ship.Play<MoveShipSpinOut>(interrupts: true, waits: false);
        Clock.RequestTimeScale(this, timeScale);
        var (start, facing) = (ship.Position, ship.Rotation);
        Host.Advance(0.2);
        // The same 5 units are asked for at scales 1 and 0.1, so the move must not run on the
        // scaled clock. Only scale 0 holds the ship.
        Assert.Equal(ends, Vector3.Distance(start, ship.Position) > 5);
        Assert.Equal(facing, ship.Rotation); // only its model spins
        Assert.InRange(ship.Speed, 1, ship.ActorDataShip.SpeedMax * 1.05f);
        Host.Advance(3);
        // For scale 0 both sides are false: the move must still be playing after the 3.2 seconds,
        // ready to go on.
        Assert.Equal(ends, !ship.MovementSystem!.IsPlayingAnyMove);
    }

    [Fact]
    public void A_ship_refuses_a_move_that_it_does_not_have_and_goes_on()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        moves.Play<MoveShipReveal>(interrupts: true, waits: false);
        var written = new List<string>();
        Log.Written += entry => written.Add(entry.Message);
        Assert.False(moves.PlayMove(7, interrupts: false, waits: false));
        Assert.True(moves.CurrentMove is MoveShipReveal);
        // Comparing the whole list also shows that the refusal is logged once and that nothing
        // else was.
        Assert.Equal(["MovementSystemProject - GetMovePriority - move not found, HashId: 7"], written);
    }

    [Fact]
    public void A_move_that_gives_up_by_itself_lets_its_ship_go()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        moves.Play<MoveShipReveal>(interrupts: true, waits: false);
        moves.CurrentMove!.Abort();
        Host.Advance(0.1);
        Assert.False(moves.IsPlayingAnyMove);
    }

    [Fact]
    public void Of_the_moves_that_wait_the_most_urgent_comes_first_and_each_only_once()
    {
        LoadMergeTrack();
        var moves = AddShip(TrackRoads.Road!.WayPoints[0], Allegiance.Player).MovementSystem!;
        var (crash, reveal) = (moves.Find<MoveShipCrashAnim>()!.HashId, moves.Find<MoveShipReveal>()!.HashId);
        moves.PlayMove(crash, interrupts: true, waits: false);
        // The less urgent move is queued first, and crash twice while it is already playing. The
        // repeated request still answers true but must not add another turn.
        foreach (uint move in (uint[])[reveal, crash, crash])
            Assert.True(moves.PlayMove(move, interrupts: false, waits: true));

        var played = new List<uint>();
        Assert.True(Host.AdvanceUntil(HasRevealBegun, 20));
        Assert.Equal([crash, MovementSystemBase.NoMove, crash, MovementSystemBase.NoMove, reveal], played);

        bool HasRevealBegun()
        {
            // The condition doubles as a recorder and notes a hash only when it changes. Two
            // crashes in a row show up as two entries only because NoMove comes between them.
            if (played.Count == 0 || played[^1] != moves.CurrentMoveHash)
                played.Add(moves.CurrentMoveHash);
            return moves.CurrentMove is MoveShipReveal;
        }
    }
}
