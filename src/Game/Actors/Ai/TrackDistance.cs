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

    /// <summary>Waypoints from one actor to the other, negative when it is behind; none when <see cref="Reaches"/> says no.</summary>
    public static int? Between(ActorLogicSpliner from, ActorLogicSpliner to) => From(from).Reaches(to, out int distance) ? distance : null;

    /// <summary>Not when the other actor is too far away, or on a road that runs beside this one.</summary>
    /// <param name="distance">In waypoints, negative behind.</param>
    public bool Reaches(ActorLogicSpliner other, out int distance)
    {
        distance = 0;
        if (_path.OrNone() is not { } path || other.TrackData?.WayPointCurrent is not { } end || end.GetPath(_isRacing).OrNone() is not { } otherPath)
            return false;
        if (ReferenceEquals(path, otherPath))
        {
            distance = Shortest(path, end.GetIndex(_isRacing) - _index);
            return Math.Abs(distance) < FarthestWaypoint;
        }
        if (_isRacing || TrackManager.Road.OrNone() is not { } lap)
            return false;
        distance = Shortest(lap, end.IndexOnLap - _start!.IndexOnLap);
        return Math.Abs(distance) < FarthestWaypoint && !IsPassedBy(path, end) && !IsPassedBy(otherPath, _start);
    }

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
