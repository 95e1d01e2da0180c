using System.Numerics;

namespace Quennarvolt.Game.Tracks;

/// <summary>What a <see cref="TrackDataCollector"/> asks of the actor that it follows.</summary>
public interface ITrackFollower
{
    Vector3 Position { get; }

    /// <summary>Follows the route of the race instead of the track's own paths.</summary>
    bool IsRacing { get; set; }

    /// <summary>When the route of the race ends, the actor flies on along the track.</summary>
    bool FliesOnAfterRace { get; }

    /// <summary>How far ahead on the track the actor looks.</summary>
    float LookAheadDistance { get; }

    float HeightAboveTrack { get; }

    /// <summary>The road to reach, which decides where roads part. Without one each way is equally likely.</summary>
    TrackPath? Heading { get; }
}
