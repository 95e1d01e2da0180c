using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A ship as another one's radar sees it. The distance counts waypoints, negative behind.</summary>
public readonly record struct RadarObject(ActorLogicShip Ship, int WpsDistanceAway);

/// <summary>
/// Who flies ahead and behind within reach of the radar, and which enemy is the best target: the nearer the better, and those
/// ahead are worth more.
/// </summary>
public sealed class KnowledgeSystemSpliner(ActorLogicSpliner owner, BrainSpliner brain)
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float RaceShareBeforeRemarks = 0.15f;
    private const int NoTarget = -1;

    private const float LeastSecondsOnTarget = 0.6f;

    // Less the distance in waypoints. Who has just taken aim stays with the target.
    private const int WorthAhead = 100;
    private const int WorthBehind = 50;
    private const int WorthOfNewTarget = 1000;

    private readonly List<RadarObject> _objectsInFront = [];
    private readonly List<RadarObject> _objectsBehind = [];
    private float _untilNextLook = SharedRandom.Range(0, SecondsBetweenLooks);
    private double _targetSince;

    public IReadOnlyList<RadarObject> ObjectsBehind => _objectsBehind;

    public ActorLogicShip? ClosestShipInFront => _objectsInFront.Count > 0 ? _objectsInFront[0].Ship : null;

    /// <summary>The target if it is ahead, else the closest there that isn't on the own side.</summary>
    public ActorLogicShip? RivalInFront
    {
        get
        {
            ActorLogicShip? closest = null;
            foreach (var seen in _objectsInFront)
                if (seen.Ship.IdActor == brain.IdActorBestTarget)
                    return seen.Ship;
                else if (seen.Ship.Allegiance != brain.Allegiance)
                    closest ??= seen.Ship;
            return closest;
        }
    }

    /// <summary>What the target is worth to this ship.</summary>
    public int TargetWorth { get; private set; }

    public RadarObject? ClosestShip
    {
        get
        {
            if (_objectsInFront.Count == 0)
                return _objectsBehind.Count > 0 ? _objectsBehind[0] : null;
            bool isNearerBehind = _objectsBehind.Count > 0 && -_objectsBehind[0].WpsDistanceAway < _objectsInFront[0].WpsDistanceAway;
            return isNearerBehind ? _objectsBehind[0] : _objectsInFront[0];
        }
    }

    public void Update()
    {
        _untilNextLook -= Clock.Delta;
        if (_untilNextLook > 0)
            return;
        _untilNextLook = SecondsBetweenLooks;
        int aheadBefore = ClosestShipInFront.OrNone()?.IdActor ?? NoTarget;
        Look();
        if (_objectsBehind.Count > 0 && _objectsBehind[0].Ship.IdActor == aheadBefore && _objectsBehind[0].WpsDistanceAway < 0)
            CelebrateOvertaking();
        ChooseTarget();
    }

    public void ClearAllKnowledge()
    {
        _objectsInFront.Clear();
        _objectsBehind.Clear();
    }

    /// <summary>Negative behind, 0 for one that isn't on the radar.</summary>
    public int WaypointsTo(ActorLogicBase target)
    {
        foreach (var seen in _objectsInFront)
            if (ReferenceEquals(seen.Ship, target))
                return seen.WpsDistanceAway;
        foreach (var seen in _objectsBehind)
            if (ReferenceEquals(seen.Ship, target))
                return seen.WpsDistanceAway;
        return 0;
    }

    private static void AddSorted(List<RadarObject> list, RadarObject added)
    {
        int index = list.Count;
        while (index > 0 && Math.Abs(list[index - 1].WpsDistanceAway) > Math.Abs(added.WpsDistanceAway))
            index--;
        list.Insert(index, added);
    }

    private void Look()
    {
        ClearAllKnowledge();
        var here = TrackDistance.From(owner);
        foreach (var ship in ActorDataShip.ListShips)
        {
            if (ReferenceEquals(ship, owner) || !here.Reaches(ship, out int distance) || !ship.IsActorAlive || ship.IsCloaked)
                continue;
            if (distance >= 0)
                AddSorted(_objectsInFront, new RadarObject(ship, distance));
            if (distance <= 0)
                AddSorted(_objectsBehind, new RadarObject(ship, distance));
        }
    }

    /// <summary>One that others of the squad aim at only if there is no other.</summary>
    private void ChooseTarget()
    {
        int newTarget = Clock.Time - _targetSince < LeastSecondsOnTarget ? brain.IdActorBestTarget : NoTarget;
        var (best, bestWorth, isBestFree) = (NoTarget, int.MinValue, false);
        foreach (var seen in _objectsInFront)
            Consider(seen, WorthAhead - seen.WpsDistanceAway);
        foreach (var seen in _objectsBehind)
            Consider(seen, WorthBehind + seen.WpsDistanceAway);
        if (best != brain.IdActorBestTarget)
            _targetSince = Clock.Time;
        (brain.IdActorBestTarget, TargetWorth) = (best, bestWorth);

        void Consider(RadarObject seen, int worth)
        {
            if (!IsEnemy(seen.Ship))
                return;
            if (seen.Ship.IdActor == newTarget)
                worth = WorthOfNewTarget;
            bool isFree = Squad.Leaves(seen.Ship, to: owner, worth);
            if (isFree == isBestFree ? worth > bestWorth : isFree)
                (best, bestWorth, isBestFree) = (seen.Ship.IdActor, worth, isFree);
        }
    }

    private bool IsEnemy(ActorLogicShip ship) =>
        ship.Allegiance != Allegiance.Neutral && ship.Allegiance != brain.Allegiance;

    private void CelebrateOvertaking()
    {
        if (owner is not ActorLogicShip ship)
            return;
        if (TrackRules.Instance!.HasSpeedWords)
            ship.ActorVisualShip.OrNone()?.ShowSpeedWord();
        else if (ship.Fight.Progress is >= RaceShareBeforeRemarks and < 1)
            ship.ShowSpeechBubble(positive: true);
    }
}
