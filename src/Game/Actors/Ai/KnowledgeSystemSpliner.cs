using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A ship as another one's radar saw it last. The distance counts waypoints, negative behind.</summary>
public readonly record struct RadarObject(ActorLogicShip Ship, int WpsDistanceAway)
{
    public double SeenAt { get; init; }
}

/// <summary>
/// Remembers ships that fly ahead and behind within reach of the radar: the nearer the better as a target, and those ahead are worth
/// more. Whoever leaves the radar's reach is remembered for a moment.
/// </summary>
public sealed class KnowledgeSystemSpliner(ActorLogicSpliner owner, BrainSpliner brain) : KnowledgeSystemBase(owner, brain)
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float SecondsOfMemory = 2;
    private const float RaceShareBeforeRemarks = 0.15f;

    // Less the distance in waypoints.
    private const int WorthAhead = 100;
    private const int WorthBehind = 50;

    private readonly List<RadarObject> _objectsInFront = [];
    private readonly List<RadarObject> _objectsBehind = [];
    private readonly List<RadarObject> _seenBefore = [];
    private float _untilNextLook = SharedRandom.Range(0, SecondsBetweenLooks);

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

    public override void Update()
    {
        _untilNextLook -= Clock.Delta;
        if (_untilNextLook > 0)
            return;
        _untilNextLook = SecondsBetweenLooks;
        int aheadBefore = ClosestShipInFront.OrNone()?.IdActor ?? Knowledge.NoActor;
        Look();
        if (_objectsBehind.Count > 0 && _objectsBehind[0].Ship.IdActor == aheadBefore && _objectsBehind[0].WpsDistanceAway < 0)
            CelebrateOvertaking();
        FindNewKnowledge();
        UpdateExistingKnowledge(SecondsBetweenLooks, isRefresh: true);
        IssueBestThreat();
    }

    public override void ClearAllKnowledge()
    {
        base.ClearAllKnowledge();
        ClearRadar();
    }

    /// <summary>Negative behind, 0 for one that isn't on the radar.</summary>
    public int WaypointsTo(ActorLogicBase target) => Find(target.IdActor)?.WpsDistanceAway ?? 0;

    protected override void FindNewKnowledge()
    {
        foreach (var seen in _objectsInFront)
            Notice(seen.Ship);
        foreach (var seen in _objectsBehind)
            Notice(seen.Ship);
    }

    protected override bool ValidateKnowledgeProject(Knowledge entry) => Find(entry.IdActorTarget) is not null;

    protected override float Score(Knowledge entry)
    {
        int distance = Find(entry.IdActorTarget)?.WpsDistanceAway ?? 0;
        return (distance < 0 ? WorthBehind + distance : WorthAhead - distance) + Brain.ScoreKnowledgeBrainSpecific(entry);
    }

    private static void AddSorted(List<RadarObject> list, RadarObject added)
    {
        int index = list.Count;
        while (index > 0 && Math.Abs(list[index - 1].WpsDistanceAway) > Math.Abs(added.WpsDistanceAway))
            index--;
        list.Insert(index, added);
    }

    private RadarObject? Find(int idActor)
    {
        foreach (var seen in _objectsInFront)
            if (seen.Ship.IdActor == idActor)
                return seen;
        foreach (var seen in _objectsBehind)
            if (seen.Ship.IdActor == idActor)
                return seen;
        return null;
    }

    private void Look()
    {
        _seenBefore.Clear();
        _seenBefore.AddRange(_objectsInFront);
        _seenBefore.AddRange(_objectsBehind);
        ClearRadar();
        var here = TrackDistance.From(owner);
        foreach (var ship in ActorDataShip.ListShips)
        {
            if (ReferenceEquals(ship, owner) || !ship.IsActorAlive || ship.IsCloaked)
                continue;
            var seen = here.Reaches(ship, out int distance) ? new RadarObject(ship, distance) { SeenAt = Clock.Time } : Recall(ship);
            if (seen is not { } known)
                continue;
            if (known.WpsDistanceAway >= 0)
                AddSorted(_objectsInFront, known);
            if (known.WpsDistanceAway <= 0)
                AddSorted(_objectsBehind, known);
        }
    }

    private void ClearRadar()
    {
        _objectsInFront.Clear();
        _objectsBehind.Clear();
    }

    private RadarObject? Recall(ActorLogicShip ship)
    {
        foreach (var seen in _seenBefore)
            if (ReferenceEquals(seen.Ship, ship) && Clock.Time - seen.SeenAt < SecondsOfMemory)
                return seen;
        return null;
    }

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
