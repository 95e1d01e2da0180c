using System.Numerics;

namespace Quennarvolt.Game.Tracks;

/// <summary>What a <see cref="TrackDataCollector"/> asks of the actor that it follows.</summary>
public interface ITrackFollower
{
    Vector3 Position { get; }

    /// <summary>Whether the actor follows the route of the race instead of the track's own paths.</summary>
    bool IsRacing { get; set; }

    /// <summary>Whether the actor flies on along the track where the route of the race ends.</summary>
    bool FliesOnAfterRace { get; }

    /// <summary>How far ahead on the track the actor looks.</summary>
    float LookAheadDistance { get; }

    float HeightAboveTrack { get; }

    /// <summary>How far from the edges the actor has to stay, so as not to touch the boards there.</summary>
    float RoomAtEdges => 0;

    /// <summary>The road that the actor wants to reach, which decides where roads part. Null: it takes any of them by chance.</summary>
    TrackPath? Heading { get; }
}
