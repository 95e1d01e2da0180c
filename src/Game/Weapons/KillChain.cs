using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>A point of a beam.</summary>
/// <param name="Normal">The direction away from the road.</param>
public readonly record struct KillChainLink(Vector3 Position, Vector3 Normal);

/// <summary>
/// The points through which a beam runs from its ship to the target: in an arch over the track, and through its bends if the target
/// is far enough away.
/// </summary>
/// <param name="heightAt">Height of a point over the road; gets its number and how many there are without both ends.</param>
/// <param name="range">Number of waypoints within which the target is in reach, counting those of both ships.</param>
public sealed class KillChain(ActorLogicShip owner, Func<int, int, float> heightAt, int range)
{
    private const int MinWaypointForSmoothChain = 5;
    private const int LinksOfStraightLine = 6;

    /// <summary>Number of waypoints left out at the start, where they are too close to the ship behind.</summary>
    private const int WaypointsLeftOut = 2;

    /// <summary>Frames for which the last points are kept while the target is out of reach.</summary>
    private const int NumFramesNoChain = 2;

    private readonly List<KillChainLink> _links = [];
    private int _framesWithoutChain;

    /// <summary>The points of the beam. Empty without a target in reach.</summary>
    public IReadOnlyList<KillChainLink> Links => _links;

    public void Update(Vector3 from, ActorLogicShip? target)
    {
        bool isAlive = target is { Object.IsActiveInHierarchy: true, IsActorAlive: true };
        int? distance = isAlive ? TrackDistance.Between(owner, target!) : null;
        if (distance is null || Math.Abs(distance.Value) >= range)
        {
            // A chain that was as long as it may be shows that the target has got away.
            if (!isAlive || _links.Count >= range || _framesWithoutChain++ > NumFramesNoChain)
                _links.Clear();
            return;
        }
        _framesWithoutChain = 0;
        _links.Clear();
        var (us, them) = (owner.TrackData!, target!.TrackData!);
        var start = new KillChainLink(from, us.WayPointCurrent!.UpNormal);
        var end = new KillChainLink(target.TargetPos, them.WayPointCurrent!.UpNormal);
        int links = Math.Abs(distance.Value) + 1 - WaypointsLeftOut;
        _links.Add(start);
        if (links < MinWaypointForSmoothChain)
            AddStraightLine(start with { Position = owner.Position }, end with { Position = target.Position });
        else
            AddWaypoints(links, distance.Value > 0, us, them);
        _links.Add(end);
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
            Add(place.GetPositionOnWidthLineFromProportion(across), place.UpNormal, link, links);
        }
        if (!isTargetAhead)
            _links.Reverse(1, links);

        WayPoint GetNext() => place.GetNext(owner.IsInRacingMode, ahead.TrackPathCurrent)!;
    }

    private void AddStraightLine(KillChainLink from, KillChainLink to)
    {
        for (int i = 0; i < LinksOfStraightLine; i++)
        {
            var normal = Vector3.Normalize(Vector3.Lerp(from.Normal, to.Normal, i / (LinksOfStraightLine - 1f)));
            Add(Vector3.Lerp(from.Position, to.Position, i / (float)LinksOfStraightLine), normal, i, LinksOfStraightLine);
        }
    }

    private void Add(Vector3 place, Vector3 normal, int link, int links) => _links.Add(new(place + normal * heightAt(link, links), normal));
}
