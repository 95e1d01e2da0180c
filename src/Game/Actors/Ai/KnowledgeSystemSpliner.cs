using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A ship as another one's radar saw it last. The distance counts waypoints, negative behind.</summary>
public readonly record struct RadarObject(ActorLogicShip Ship, int WpsDistanceAway, double SeenAt) : IComparable<RadarObject>
{
    /// <summary>The nearest first.</summary>
    public int CompareTo(RadarObject other) => Math.Abs(WpsDistanceAway).CompareTo(Math.Abs(other.WpsDistanceAway));
}

/// <summary>
/// Who flies ahead and behind within reach of the radar, and which enemy is the best target: the nearer the better, and those
/// ahead are worth more. Whoever leaves the radar's reach is remembered for a moment.
/// </summary>
public sealed class KnowledgeSystemSpliner(ActorLogicSpliner owner, BrainSpliner brain)
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float SecondsOfMemory = 2;
    private const float RaceShareBeforeRemarks = 0.15f;
    private const int NoTarget = -1;

    // Less the distance in waypoints.
    private const int WorthAhead = 100;
    private const int WorthBehind = 50;

    private readonly List<RadarObject> _objectsInFront = [];
    private readonly List<RadarObject> _objectsBehind = [];
    private readonly List<RadarObject> _seenBefore = [];

    /// <summary>Of enemies, the best target first.</summary>
    private readonly List<Knowledge> _knowledge = [];
    private readonly Stack<Knowledge> _knowledgeUnused = [];
    private float _untilNextLook = SharedRandom.Range(0, SecondsBetweenLooks);

    public IReadOnlyList<RadarObject> ObjectsBehind => _objectsBehind;

    public ActorLogicShip? ClosestShipInFront => _objectsInFront.Count > 0 ? _objectsInFront[0].Ship : null;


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

    private void Look()
    {
        _seenBefore.Clear();
        _seenBefore.AddRange(_objectsInFront);
        _seenBefore.AddRange(_objectsBehind);
        ClearAllKnowledge();
        var here = TrackDistance.From(owner);
        foreach (var ship in ActorDataShip.ListShips)
        {
            if (ReferenceEquals(ship, owner) || !ship.IsActorAlive || ship.IsCloaked)
                continue;
            var seen = here.Reaches(ship, out int distance) ? new RadarObject(ship, distance, Clock.Time) : Recall(ship);
            if (seen is not { } known)
                continue;
            if (known.WpsDistanceAway >= 0)
                _objectsInFront.AddSorted(known);
            if (known.WpsDistanceAway <= 0)
                _objectsBehind.AddSorted(known);
        }
    }

    private RadarObject? Recall(ActorLogicShip ship)
    {
        foreach (var seen in _seenBefore)
            if (ReferenceEquals(seen.Ship, ship) && Clock.Time - seen.SeenAt < SecondsOfMemory)
                return seen;
        return null;
    }

    private void ChooseTarget()
    {
        foreach (var forgotten in _knowledge)
            _knowledgeUnused.Push(forgotten);
        _knowledge.Clear();
        foreach (var seen in _objectsInFront)
            Remember(seen, WorthAhead - seen.WpsDistanceAway);
        foreach (var seen in _objectsBehind)
            if (seen.WpsDistanceAway < 0)
                Remember(seen, WorthBehind + seen.WpsDistanceAway);
        _knowledge.Sort();
        brain.IdActorBestTarget =
            owner.Squad.OrNone() is { } squad ? squad.IssueBestTarget(_knowledge, owner.IdActor)
            : _knowledge.Count > 0 ? _knowledge[0].IdActorTarget
            : Knowledge.NoActor;
    }

    private void Remember(RadarObject seen, int worth)
    {
        if (!IsEnemy(seen.Ship))
            return;
        if (!_knowledgeUnused.TryPop(out var entry))
            entry = new Knowledge(_knowledge.Count);
        entry.Notice(seen.Ship.IdActor, Sense.Vision, Knowledge.Infinite);
        entry.ThreatValue = worth;
        _knowledge.Add(entry);
    }

    private bool IsEnemy(ActorLogicShip ship) =>
        ship.Allegiance != Allegiance.Neutral && ship.Allegiance != brain.Allegiance;

    private void CelebrateOvertaking()
    {
        if (owner is not ActorLogicShip ship)
            return;
        if (TrackRules.Instance!.HasSpeedWords)
            ship.ActorDataShip.SetFlagShip(ShipFlags.OnomatTrigger, true);
        else if (ship.Fight.Progress is >= RaceShareBeforeRemarks and < 1)
            ship.ShowSpeechBubble(positive: true);
    }
}
