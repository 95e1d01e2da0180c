using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Counts waypoints between actors along the track. To measure to many others, keep one instance: it has looked up its own place.
/// </summary>
internal readonly struct TrackDistance
{
    /// <summary>Actors farther away than this are out of reach.</summary>
    public const int FarthestWaypoint = 100;

    private readonly bool _isRacing;
    private readonly WayPoint? _start;
    private readonly TrackPath? _path;
    private readonly int _index;

    private TrackDistance(ActorLogicSpliner from)
    {
        _isRacing = from.IsInRacingMode;
        _start = from.TrackData?.WayPointCurrent;
        _path = _start?.GetPath(_isRacing).OrNone();
        _index = _start?.GetIndex(_isRacing) ?? 0;
    }

    public static TrackDistance From(ActorLogicSpliner actor) => new(actor);

    /// <summary>
    /// Waypoints from one actor to the other, negative when it is behind; null when it is out of reach, see <see cref="Reaches"/>.
    /// </summary>
    public static int? Between(ActorLogicSpliner from, ActorLogicSpliner to) => From(from).Reaches(to, out int distance) ? distance : null;

    /// <summary>False when the other actor is too far away, or on a road that runs beside this one.</summary>
    /// <param name="distance">Waypoints to the other actor, negative when it is behind.</param>
    public bool Reaches(ActorLogicSpliner other, out int distance)
    {
        distance = 0;
        if (
            _path.OrNone() is not { } path
            || other.TrackData?.WayPointCurrent is not { } end
            || end.GetPath(_isRacing).OrNone() is not { } otherPath
        )
            return false;
        if (ReferenceEquals(path, otherPath))
        {
            distance = Shortest(path, end.GetIndex(_isRacing) - _index);
            return Math.Abs(distance) < FarthestWaypoint;
        }
        if (_isRacing || TrackRoads.Road.OrNone() is not { } lap)
            return false;
        distance = Shortest(lap, end.IndexOnLap - _start!.IndexOnLap);
        return Math.Abs(distance) < FarthestWaypoint && !IsPassedBy(path, end) && !IsPassedBy(otherPath, _start);
    }

    /// <summary>
    /// Whether a road that parts from the lap leads past this place at a distance. Where the two touch, ships still see each other.
    /// </summary>
    private static bool IsPassedBy(TrackPath road, WayPoint place)
    {
        int beside = place.IndexOnLap - road.WayPoints[0].IndexOnLap;
        return !road.IsLoop
            && beside >= 0
            && beside <= road.IndexWpMax
            && Vector3.Distance(road.WayPoints[beside].Position, place.Position) > (road.WayPoints[beside].Width + place.Width) / 2;
    }

    private static int Shortest(TrackPath path, int distance)
    {
        if (!path.IsLoop)
            return distance;
        int around = path.WayPoints.Count;
        return distance > around / 2 ? distance - around
            : distance <= around / 2 - around ? distance + around
            : distance;
    }
}
