using GameDefines;
using Quennarvolt.Game.Races;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A ship as another one's radar sees it. The distance counts waypoints, negative behind.</summary>
public readonly record struct RadarObject(ActorLogicShip _ship, int _wpsDistanceAway);

/// <summary>
/// Who flies ahead and behind within reach of the radar, and which enemy is the best target: the nearest ahead, else the
/// nearest behind.
/// </summary>
public sealed class KnowledgeSystemSpliner(ActorLogicSpliner owner, BrainSpliner brain)
{
    private const float SecondsBetweenLooks = 0.1f;
    private const float RaceShareBeforeRemarks = 0.15f;
    private const int NoTarget = -1;

    private readonly List<RadarObject> _objectsInFront = [];
    private readonly List<RadarObject> _objectsBehind = [];
    private float _untilNextLook = SharedRandom.Range(0, SecondsBetweenLooks);

    /// <summary>Nearest first. A ship level with the owner is in both lists.</summary>
    public IReadOnlyList<RadarObject> _pObjectsInFront => _objectsInFront;

    public IReadOnlyList<RadarObject> _pObjectsBehind => _objectsBehind;

    public ActorLogicShip? _pClosestShipInFront => _objectsInFront.Count > 0 ? _objectsInFront[0]._ship : null;

    public RadarObject? _pClosestShip
    {
        get
        {
            if (_objectsInFront.Count == 0)
                return _objectsBehind.Count > 0 ? _objectsBehind[0] : null;
            bool isNearerBehind = _objectsBehind.Count > 0 && -_objectsBehind[0]._wpsDistanceAway < _objectsInFront[0]._wpsDistanceAway;
            return isNearerBehind ? _objectsBehind[0] : _objectsInFront[0];
        }
    }

    public void Update()
    {
        _untilNextLook -= Clock.Delta;
        if (_untilNextLook > 0)
            return;
        _untilNextLook = SecondsBetweenLooks;
        int aheadBefore = _pClosestShipInFront.OrNone()?._pIdActor ?? NoTarget;
        Look();
        if (_objectsBehind.Count > 0 && _objectsBehind[0]._ship._pIdActor == aheadBefore && _objectsBehind[0]._wpsDistanceAway < 0)
            CelebrateOvertaking();
        brain._pIdActorBestTarget = FindBestTarget();
    }

    public void ClearAllKnowledge()
    {
        _objectsInFront.Clear();
        _objectsBehind.Clear();
    }

    /// <summary>Signed distance in waypoints and threat of an actor; both 0 for one that is not on the radar.</summary>
    public (int Distance, float Threat) Judge(int idActor)
    {
        foreach (var seen in _objectsInFront)
            if (seen._ship._pIdActor == idActor)
                return (seen._wpsDistanceAway, ThreatAt(seen._wpsDistanceAway));
        foreach (var seen in _objectsBehind)
            if (seen._ship._pIdActor == idActor)
                return (seen._wpsDistanceAway, ThreatAt(seen._wpsDistanceAway));
        return (0, 0);
    }

    /// <summary>Ships ahead always outrank ships behind.</summary>
    private static float ThreatAt(int distance) => distance < 0 ? distance + 50 : 100 - distance;

    private static void AddSorted(List<RadarObject> list, RadarObject added)
    {
        int index = list.Count;
        while (index > 0 && Math.Abs(list[index - 1]._wpsDistanceAway) > Math.Abs(added._wpsDistanceAway))
            index--;
        list.Insert(index, added);
    }

    private void Look()
    {
        ClearAllKnowledge();
        var ships = ActorDataShip._pListShips;
        for (int i = 0; i < ships.Count; i++)
        {
            var ship = ships[i];
            if (ReferenceEquals(ship, owner) || !ship._pIsAlive || ship._pIsCloaked)
                continue;
            if (TrackDistance.Between(owner, ship) is not { } distance)
                continue;
            if (distance >= 0)
                AddSorted(_objectsInFront, new RadarObject(ship, distance));
            if (distance <= 0)
                AddSorted(_objectsBehind, new RadarObject(ship, distance));
        }
    }

    private int FindBestTarget()
    {
        foreach (var seen in _objectsInFront)
            if (IsEnemy(seen._ship))
                return seen._ship._pIdActor;
        foreach (var seen in _objectsBehind)
            if (IsEnemy(seen._ship))
                return seen._ship._pIdActor;
        return NoTarget;
    }

    private bool IsEnemy(ActorLogicShip ship) =>
        ship._pIsTargetable && ship._pAllegiance != eAllegiance.NEUTRAL && ship._pAllegiance != brain._pAllegiance;

    private void CelebrateOvertaking()
    {
        if (owner is not ActorLogicShip ship)
            return;
        if (ControllerGameMode._pGameModeIsMerge)
            ship._pActorDataShip.SetFlagShip(eShipFlags.ONOMAT_TRIGGER, true);
        else if (ControllerRace._pChallengeBehaviour is { _pState: ChallengeBehaviour.eState.RACING, _pRacePercentagePlayer: >= RaceShareBeforeRemarks })
            ship.ShowSpeechBubble(positive: true);
    }
}
