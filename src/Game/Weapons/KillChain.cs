using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>The way of a beam from its ship to the target: in an arch over the track and through its bends.</summary>
public sealed class KillChain(ActorLogicShip owner, float arcHeight, int range)
{
    private const float HeightBase = 4.5f;
    private const int MinWaypointForSmoothChain = 5;
    private const int PointsOfStraightLine = 6;

    /// <summary>A target that is out of reach for a moment isn't lost.</summary>
    private const int NumFramesNoChain = 2;

    private readonly List<Vector3> _points = [];
    private int _framesWithoutChain;

    /// <summary>Empty without a target within reach.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    public void Update(Vector3 from, ActorLogicShip? target)
    {
        bool isAlive = target is { Object.IsActiveInHierarchy: true, IsActorAlive: true };
        int? distance = isAlive ? TrackDistance.Between(owner, target!) : null;
        if (distance is null || Math.Abs(distance.Value) > range)
        {
            if (!isAlive || ++_framesWithoutChain > NumFramesNoChain)
                _points.Clear();
            return;
        }
        _framesWithoutChain = 0;
        _points.Clear();
        _points.Add(from);
        if (Math.Abs(distance.Value) < MinWaypointForSmoothChain)
            AddStraightLine(from, target!.TargetPos);
        else
            AddWaypoints(distance.Value, owner.TrackData!, target!.TrackData!);
        _points.Add(target!.TargetPos);
    }

    /// <summary>A share of the whole way.</summary>
    public Vector3 At(float share)
    {
        float place = share * (_points.Count - 1);
        int before = Math.Min((int)place, _points.Count - 2);
        return Vector3.Lerp(_points[before], _points[before + 1], place - before);
    }

    /// <summary>Counted from the one behind to the one ahead, since roads only part that way.</summary>
    private void AddWaypoints(int distance, TrackDataCollector us, TrackDataCollector them)
    {
        var (behind, ahead) = distance > 0 ? (us, them) : (them, us);
        int count = Math.Abs(distance);
        var place = behind.WayPointCurrent!;
        for (int i = 1; i < count; i++)
        {
            place = place.GetNext(owner.IsInRacingMode, ahead.TrackPathCurrent)!;
            int away = distance > 0 ? i : count - i;
            if (away < 2)
                continue;
            float share = away / (float)count;
            float across = us.PropPosOnWpLine + (them.PropPosOnWpLine - us.PropPosOnWpLine) * share;
            _points.Add(place.GetPositionOnWidthLineFromProportion(across) + place.UpNormal * HeightAt(share));
        }
        if (distance < 0)
            _points.Reverse(1, _points.Count - 1);
    }

    private void AddStraightLine(Vector3 from, Vector3 to)
    {
        for (int i = 1; i < PointsOfStraightLine; i++)
        {
            float share = i / (float)PointsOfStraightLine;
            _points.Add(Vector3.Lerp(from, to, share) + owner.Up * (MathF.Sin(share * MathF.PI) * HeightBase));
        }
    }

    private float HeightAt(float share) => HeightBase + MathF.Sin(share * MathF.PI) * arcHeight;
}
