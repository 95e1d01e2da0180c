using System.Collections.Concurrent;
using System.Numerics;

namespace Quennarvolt.Content.Tracks.Cameras;

/// <summary>Whether a camera is good for a stretch of a road, by where it is when the ship comes to the stretch.</summary>
public sealed class TriedSites : ConcurrentDictionary<(float From, float To, Vector3 Place), bool>
{
    /// <summary>All cameras of the road were set up once, so nobody will ask for more.</summary>
    public bool AreComplete { get; set; }
}
