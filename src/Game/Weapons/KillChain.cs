using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>
/// The points through which a beam runs from its ship to the target: in an arch over the track, and through its bends if the target
/// is far enough away.
/// </summary>
/// <param name="range">Number of waypoints within which the target is in reach, counting those of both ships.</param>
public sealed class KillChain(ActorLogicShip owner, float arcHeight, int range)
{
    private const float HeightBase = 4.5f;
    private const int MinWaypointForSmoothChain = 5;
    private const int LinksOfStraightLine = 6;

    /// <summary>Number of waypoints left out at the start, where they are too close to the ship behind.</summary>
    private const int WaypointsLeftOut = 2;

    /// <summary>Frames for which the last points are kept while the target is out of reach.</summary>
    private const int NumFramesNoChain = 2;

    private readonly List<Vector3> _points = [];
    private int _framesWithoutChain;

    /// <summary>The points of the beam. Empty without a target in reach.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    public void Update(Vector3 from, ActorLogicShip? target)
    {
        bool isAlive = target is { Object.IsActiveInHierarchy: true, IsActorAlive: true };
        int? distance = isAlive ? TrackDistance.Between(owner, target!) : null;
        if (distance is null || Math.Abs(distance.Value) >= range)
        {
            if (!isAlive || _framesWithoutChain++ > NumFramesNoChain)
                _points.Clear();
            return;
        }
        _framesWithoutChain = 0;
        _points.Clear();
        _points.Add(from);
        int links = Math.Abs(distance.Value) + 1 - WaypointsLeftOut;
        if (links < MinWaypointForSmoothChain)
            AddStraightLine(target!.Position);
        else
            AddWaypoints(links, distance.Value > 0, owner.TrackData!, target!.TrackData!);
        _points.Add(target!.TargetPos);
    }

    /// <summary>The place at a share of the way. Beyond 1 the way goes straight on.</summary>
    public Vector3 At(float share)
    {
        float place = share * (_points.Count - 1);
        int before = Math.Min((int)place, _points.Count - 2);
        return Vector3.Lerp(_points[before], _points[before + 1], place - before);
    }

    /// <summary>
    /// Adds a point over each waypoint. The way is followed from the ship behind to the one ahead, since roads only part in that
    /// direction.
    /// </summary>
    private void AddWaypoints(int links, bool isTargetAhead, TrackDataCollector us, TrackDataCollector them)
    {
        var (behind, ahead) = isTargetAhead ? (us, them) : (them, us);
        var place = behind.WayPointCurrent!;
        for (int i = 0; i < WaypointsLeftOut; i++)
            place = GetNext();
        for (int i = 0; i < links; i++, place = GetNext())
        {
            int link = isTargetAhead ? i : links - 1 - i;
            float across = us.PropPosOnWpLine + (them.PropPosOnWpLine - us.PropPosOnWpLine) * link / links;
            _points.Add(place.GetPositionOnWidthLineFromProportion(across) + place.UpNormal * HeightAt(link, links));
        }
        if (!isTargetAhead)
            _points.Reverse(1, links);

        WayPoint GetNext() => place.GetNext(owner.IsInRacingMode, ahead.TrackPathCurrent)!;
    }

    private void AddStraightLine(Vector3 to)
    {
        for (int i = 0; i < LinksOfStraightLine; i++)
            _points.Add(Vector3.Lerp(owner.Position, to, i / (float)LinksOfStraightLine) + owner.Up * HeightAt(i, LinksOfStraightLine));
    }

    private float HeightAt(int link, int links) => HeightBase + MathF.Sin(link * MathF.PI / links) * arcHeight;
}
