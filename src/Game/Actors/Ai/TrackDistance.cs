using System.Numerics;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Counts waypoints between actors along the track. Who asks for many others finds the own place once.</summary>
internal readonly struct TrackDistance
{
    /// <summary>Nobody is found farther away.</summary>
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

    public static int? Between(ActorLogicSpliner from, ActorLogicSpliner to) => From(from).To(to);

    /// <summary>
    /// Waypoints to the other actor, negative when it is behind; none when it is not within reach, or on a road that runs beside
    /// this one.
    /// </summary>
    public int? To(ActorLogicSpliner other)
    {
        if (_path.OrNone() is not { } path || other.TrackData?.WayPointCurrent is not { } end || end.GetPath(_isRacing).OrNone() is not { } otherPath)
            return null;
        if (path == otherPath)
            return WithinReach(Shortest(path, end.GetIndex(_isRacing) - _index));
        if (_isRacing || TrackManager.Road.OrNone() is not { } lap)
            return null;
        int? distance = WithinReach(Shortest(lap, end.IndexOnLap - _start!.IndexOnLap));
        return distance is null || IsPassedBy(path, end) || IsPassedBy(otherPath, _start) ? null : distance;
    }

    private static int? WithinReach(int distance) => distance is > -FarthestWaypoint and < FarthestWaypoint ? distance : null;

    /// <summary>A road that parts from the lap leads past a part of it. Where both still, or again, touch, ships see each other.</summary>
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
