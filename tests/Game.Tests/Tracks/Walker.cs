/*
 * A minimal track follower for the tests, which couples a TrackDataCollector to a position and
 * moves that position towards the collector's look-ahead point.
 */
using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Tracks;

/// <summary>The simplest of all ships: it flies straight to its look-ahead point.</summary>
internal sealed class Walker : ITrackFollower
{
    public Walker(Vector3 position)
    {
        Position = position;
        Track = new TrackDataCollector(this);
    }

    public TrackDataCollector Track { get; }
    public Vector3 Position { get; set; }
    public bool IsRacing { get; set; }
    public bool FliesOnAfterRace { get; init; }
    public float LookAheadDistance { get; init; } = 50;
    public float HeightAboveTrack => 3;
    public TrackPath? Heading { get; set; }
    public float Speed { get; init; } = 200;

    public void Update()
    {
        // The track data is refreshed before the move, so the aim fits the current position. The
        // step is speed times the clock's delta, about 3.3 units at the default 200 and 60 frames
        // a second.
        Track.Update();
        Position += Vectors.Normalise(Track.PosLookAhead - Position) * Speed * Clock.Delta;
    }
}
