using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Tracks;

namespace Quennarvolt.Game.Weapons;

/// <summary>The way of a beam from its ship to the target: in an arch over the track and through its bends.</summary>
public sealed class KillChain(ActorLogicShip owner, float arcHeight, int range)
{
    private const float HEIGHT_BASE = 4.5f;
    private const int MIN_WAYPOINT_FOR_SMOOTH_CHAIN = 5;
    private const int PointsOfStraightLine = 6;

    /// <summary>A target that is out of reach for a moment isn't lost.</summary>
    private const int NUM_FRAMES_NO_CHAIN = 2;

    private readonly List<Vector3> _points = [];
    private int _framesWithoutChain;

    /// <summary>Empty without a target within reach.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    public void Update(Vector3 from, ActorLogicShip? target)
    {
        bool isAlive = target is { Object.IsActiveInHierarchy: true, _pIsAlive: true };
        int? distance = isAlive ? TrackDistance.Between(owner, target!) : null;
        if (distance is null || Math.Abs(distance.Value) > range)
        {
            if (!isAlive || ++_framesWithoutChain > NUM_FRAMES_NO_CHAIN)
                _points.Clear();
            return;
        }
        _framesWithoutChain = 0;
        _points.Clear();
        _points.Add(from);
        if (Math.Abs(distance.Value) < MIN_WAYPOINT_FOR_SMOOTH_CHAIN || !AddWaypoints(distance.Value, owner._pTrackData!, target!._pTrackData!))
            AddStraightLine(from, target!._pTargetPos);
        _points.Add(target!._pTargetPos);
    }

    /// <summary>A share of the whole way.</summary>
    public Vector3 At(float share)
    {
        float place = share * (_points.Count - 1);
        int before = Math.Min((int)place, _points.Count - 2);
        return Vector3.Lerp(_points[before], _points[before + 1], place - before);
    }

    /// <summary>False when the way leads over a junction.</summary>
    private bool AddWaypoints(int distance, TrackDataCollector us, TrackDataCollector them)
    {
        bool isRacing = owner._pIsInRacingMode;
        var path = us._pWayPointCurrent!.GetPath(isRacing)!;
        if (them._pWayPointCurrent!.GetPath(isRacing) != path)
            return false;
        int start = us._pWayPointCurrent.GetIndex(isRacing);
        int count = Math.Abs(distance);
        for (int i = 2; i < count; i++)
        {
            float share = i / (float)count;
            int index = (start + i * Math.Sign(distance) + path._wayPoints.Count) % path._wayPoints.Count;
            var place = path._wayPoints[index];
            float across = us._pPropPosOnWpLine + (them._pPropPosOnWpLine - us._pPropPosOnWpLine) * share;
            _points.Add(place.GetPositionOnWidthLineFromProportion(across) + place._upNormal * HeightAt(share));
        }
        return true;
    }

    private void AddStraightLine(Vector3 from, Vector3 to)
    {
        for (int i = 1; i < PointsOfStraightLine; i++)
        {
            float share = i / (float)PointsOfStraightLine;
            _points.Add(Vector3.Lerp(from, to, share) + owner._pUp * (MathF.Sin(share * MathF.PI) * HEIGHT_BASE));
        }
    }

    private float HeightAt(float share) => HEIGHT_BASE + MathF.Sin(share * MathF.PI) * arcHeight;
}
