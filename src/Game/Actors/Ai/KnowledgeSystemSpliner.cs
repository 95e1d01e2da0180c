using System.Runtime.InteropServices;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>A ship as the radar saw it last. The distance counts waypoints, negative behind.</summary>
public readonly record struct RadarObject(ActorLogicShip Ship, int WpsDistanceAway, double SeenAt) : IComparable<RadarObject>
{
    private const float SecondsOfMemory = 2;

    /// <summary>How fresh the sight is: 1 when the radar has just seen the ship, 0 when it forgets it.</summary>
    public float Freshness => 1 - (float)(Clock.Time - SeenAt) / SecondsOfMemory;

    /// <summary>Sorts the nearest ship first.</summary>
    public int CompareTo(RadarObject other) => Math.Abs(WpsDistanceAway).CompareTo(Math.Abs(other.WpsDistanceAway));
}

/// <summary>
/// Remembers ships that fly ahead and behind within reach of the radar: the nearer the better as a target, and those ahead are worth
/// more. Whoever leaves the radar's reach is remembered for a moment.
/// </summary>
public sealed class KnowledgeSystemSpliner(ActorLogicSpliner owner, BrainSpliner brain) : KnowledgeSystemBase(owner, brain)
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>Share of the race that the player has to fly before anybody remarks on overtaking.</summary>
    private const float RaceShareBeforeRemarks = 0.15f;

    // What a target ahead or behind is worth, before its distance in waypoints is taken off.
    private const int WorthAhead = 100;
    private const int WorthBehind = 50;

    private readonly List<RadarObject> _objectsInFront = [];
    private readonly List<RadarObject> _objectsBehind = [];

    /// <summary>All ships that the last look found, in the order of <see cref="ActorRegister.Ships"/>.</summary>
    private List<RadarObject> _seen = [];
    private List<RadarObject> _seenBefore = [];
    private float _untilNextLook;

    /// <summary>Whether ships may have left the radar since the brain last compared its memory with it.</summary>
    private bool _hasRadarChanged;

    /// <summary>Value of <see cref="ActorLogicBase.ChangesOfSides"/> at the last update.</summary>
    private int _changesOfSides;

    /// <summary>Whether that value was another one at the update before.</summary>
    private bool _haveSidesChanged;

    /// <summary>Ships ahead on the radar, the nearest first.</summary>
    public IReadOnlyList<RadarObject> ObjectsInFront => _objectsInFront;

    public IReadOnlyList<RadarObject> ObjectsBehind => _objectsBehind;

    /// <summary><see cref="ObjectsBehind"/> for what looks at them in each physics step.</summary>
    internal ReadOnlySpan<RadarObject> Behind => CollectionsMarshal.AsSpan(_objectsBehind);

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

    protected override float SecondsBetweenUpdates => 0.1f;

    public override void Update()
    {
        _untilNextLook -= Clock.Delta;
        if (_untilNextLook <= 0)
        {
            _untilNextLook = SecondsBetweenLooks;
            Look();
        }
        _haveSidesChanged = _changesOfSides != ActorLogicBase.ChangesOfSides;
        _changesOfSides = ActorLogicBase.ChangesOfSides;
        if (_haveSidesChanged)
            ForgetHidden();
        base.Update();
        _hasRadarChanged = false;
    }

    public override void ClearAllKnowledge()
    {
        base.ClearAllKnowledge();
        ClearRadar();
    }

    /// <summary>Waypoints to a ship: negative behind, 0 for one that isn't on the radar.</summary>
    public int WaypointsTo(ActorLogicBase target) => IsOnRadar(target, out int distance) ? distance : 0;

    /// <summary>What a target is worth by its distance in waypoints, which is negative behind.</summary>
    internal static int WorthAt(int distance) => distance < 0 ? WorthBehind + distance : WorthAhead - distance;

    protected override void FindNewKnowledge()
    {
        foreach (var seen in _objectsInFront)
            Notice(seen.Ship);
        foreach (var seen in _objectsBehind)
            Notice(seen.Ship);
    }

    protected override bool MayHaveToForget => _hasRadarChanged || _haveSidesChanged || MemoryTime != Infinite;

    protected override bool MayRemember(Knowledge entry) => !_hasRadarChanged || IsOnRadar(entry.Target!, out _);

    protected override float Score(Knowledge entry) => WorthAt(WaypointsTo(entry.Target!)) + Brain.ScoreKnowledgeBrainSpecific(entry);

    private bool IsOnRadar(ActorLogicBase actor, out int distance)
    {
        foreach (ref readonly var seen in CollectionsMarshal.AsSpan(_seen))
            if (ReferenceEquals(seen.Ship, actor))
            {
                distance = seen.WpsDistanceAway;
                return true;
            }
        distance = 0;
        return false;
    }

    /// <summary>Takes ships off the radar that have died or put on a cloak since the last look.</summary>
    private void ForgetHidden()
    {
        if (!_seen.Exists(IsHidden))
            return;
        _hasRadarChanged = true;
        _seen.RemoveAll(IsHidden);
        _objectsInFront.RemoveAll(IsHidden);
        _objectsBehind.RemoveAll(IsHidden);
    }

    private static bool IsHidden(RadarObject seen) => IsHidden(seen.Ship);

    private static bool IsHidden(ActorLogicShip ship) => !ship || !ship.IsActorAlive || ship.IsCloaked;

    private void Look()
    {
        _hasRadarChanged = true;
        int aheadBefore = ClosestShipInFront.OrNone()?.IdActor ?? Missing.Id;
        (_seen, _seenBefore) = (_seenBefore, _seen);
        ClearRadar();
        _seenBefore.RemoveAll(IsHidden);
        var before = CollectionsMarshal.AsSpan(_seenBefore);
        var here = TrackDistance.From(owner);
        foreach (var ship in ActorRegister.Ships)
        {
            if (ReferenceEquals(ship, owner) || IsHidden(ship))
                continue;
            // The last look was in the same order, so only its first entry that is left can be this ship.
            bool wasSeen = before.Length > 0 && ReferenceEquals(before[0].Ship, ship);
            var known = wasSeen ? before[0] : default;
            if (wasSeen)
                before = before[1..];
            if (here.Reaches(ship, out int distance))
                known = new RadarObject(ship, distance, Clock.Time);
            else if (!wasSeen || known.Freshness <= 0)
                continue;
            _seen.Add(known);
            if (known.WpsDistanceAway >= 0)
                _objectsInFront.AddSorted(known);
            if (known.WpsDistanceAway <= 0)
                _objectsBehind.AddSorted(known);
        }
        // A ship that flies level is on both lists, so each look finds it overtaken.
        if (_objectsBehind.Count > 0 && _objectsBehind[0].Ship.IdActor == aheadBefore)
            CelebrateOvertaking();
    }

    private void ClearRadar()
    {
        _seen.Clear();
        _objectsInFront.Clear();
        _objectsBehind.Clear();
    }

    private void CelebrateOvertaking()
    {
        if (owner is not ActorLogicShip ship)
            return;
        if (TrackRules.Instance!.HasSpeedWords)
            ship.ActorDataShip.SetFlagShip(ShipFlags.OnomatTrigger, true);
        else if (ActorRegister.GetPlayerShip() is { Fight.Progress: >= RaceShareBeforeRemarks })
            ship.ShowSpeechBubble(positive: true);
    }
}
