/*
 * Keeps one list of points per type, and the one point that matters most. A lower type value is
 * more interesting, so both the takeover by a newcomer and the search for a successor follow the
 * order of the enum. OnCreated has to run before points are registered or looked up, as it makes
 * the lists. Registering and unregistering change the lists before they raise events, and OnUpdate
 * drops the top point once its target is no longer valid.
 */
using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// What is worth watching right now. The game registers points while something goes on; the camera director listens.
/// Scenes without it, such as races, have cameras that know what to do.
/// </summary>
[CreationOrder(-90)]
public sealed class ControllerPointOfInterest : Component
{
    /// <summary>Ships this close along the track make a pack.</summary>
    private const float CLUSTER_RADIUS = 40;

    private static ControllerPointOfInterest? _instance;

    private readonly List<PoI>[] _pointsOfInterest = new List<PoI>[(int)ePointOfInterestType.COUNT];

    static ControllerPointOfInterest() => StaticState.OnReset(() => _instance = null);

    /// <summary>The most interesting point before and now.</summary>
    public event Action<PoI?, PoI?>? _MostInterestingPoIChanged;
    public event Action<PoI>? _PoIRegistered;
    public event Action<PoI>? _PoIUnregistered;

    public static ControllerPointOfInterest? _pInstance => _instance.OrNone();

    /// <summary>A newcomer takes over only when its kind is more interesting.</summary>
    public PoI? _pMostInterestingPoI { get; private set; }

    public void RegisterPointOfInterest(IWatchable target, ePointOfInterestType type) =>
        RegisterPointOfInterest(new PoI(target, type));

    public void RegisterPointOfInterest(PoI poi)
    {
        // Gone targets and duplicates are ignored without an event.
        if (!poi._pTarget.Exists() || IsPoIRegistered(poi))
            return;
        PointsOf(poi._pType).Add(poi);
        if (poi._pType == ePointOfInterestType.PLAYER_SHIP)
            UpdatePlayerShipsOrder();
        // The comparison is strict: of two points of type 2 the earlier stays on top, while one of
        // type 1 replaces it. Listeners hear of this change before _PoIRegistered.
        if (_pMostInterestingPoI is not { } most || poi._pType < most._pType)
            SetMostInteresting(poi);
        _PoIRegistered.Raise(poi);
    }

    /// <summary>
    /// Builds a fresh PoI, so finding the registered one relies on equality by value.
    /// </summary>
    public void UnregisterPointOfInterest(IWatchable target, ePointOfInterestType type) =>
        UnregisterPointOfInterest(new PoI(target, type));

    public void UnregisterPointOfInterest(PoI poi)
    {
        if (!PointsOf(poi._pType).Remove(poi))
            return;
        if (poi._pType == ePointOfInterestType.PLAYER_SHIP)
            UpdatePlayerShipsOrder();
        // The point has left its list by now, so the search can't return it. Points that the
        // search drops are reported as unregistered before this one.
        if (_pMostInterestingPoI == poi)
            SetMostInteresting(FindMostInteresting());
        _PoIUnregistered.Raise(poi);
    }

    public void SetPointOfInterestRegistered(IWatchable target, ePointOfInterestType type, bool registered)
    {
        if (registered)
            RegisterPointOfInterest(target, type);
        else
            UnregisterPointOfInterest(target, type);
    }

    public bool IsPoIRegistered(PoI poi) => PointsOf(poi._pType).Contains(poi);

    public bool IsPoIRegistered(IWatchable target, ePointOfInterestType type) => IsPoIRegistered(new PoI(target, type));

    /// <summary>The first of its kind.</summary>
    public PoI? GetPointOfInterest(ePointOfInterestType type) => PointsOf(type) is [var first, ..] ? first : null;

    /// <summary>The projectile that a ship has in the air.</summary>
    public IWatchable? FindMissileOf(IWatchable ship)
    {
        foreach (var poi in PointsOf(ePointOfInterestType.MISSILE))
            if (poi._pTarget.OrNone()?.FiredBy == ship)
                return poi._pTarget;
        return null;
    }

    protected override void OnCreated()
    {
        _instance = this;
        for (int type = 0; type < _pointsOfInterest.Length; type++)
            _pointsOfInterest[type] = [];
        foreach (var ship in WatchedShips.All)
            if (ship.IsPlayers)
                RegisterPointOfInterest(ship, ePointOfInterestType.PLAYER_SHIP);
    }

    protected override void OnUpdate()
    {
        if (_pMostInterestingPoI is { } most && !GameCamera.IsValidTarget(most._pTarget))
            UnregisterPointOfInterest(most);
    }

    protected override void OnDestroyed()
    {
        // A newer instance may have taken the place already, and must keep it.
        if (_instance == this)
            _instance = null;
    }

    private List<PoI> PointsOf(ePointOfInterestType type) => _pointsOfInterest[(int)type];

    private void SetMostInteresting(PoI? poi)
    {
        var previous = _pMostInterestingPoI;
        _pMostInterestingPoI = poi;
        if (previous != poi)
            _MostInterestingPoIChanged.Raise(previous, poi);
    }

    /// <summary>Forgets targets that are gone on the way.</summary>
    private PoI? FindMostInteresting()
    {
        foreach (var points in _pointsOfInterest)
        {
            // Goes backwards because a removal shifts later entries down. Listeners may remove
            // more points meanwhile, so the index is checked against the count again.
            for (int i = points.Count - 1; i >= 0; i--)
                if (i < points.Count && !GameCamera.IsValidTarget(points[i]._pTarget))
                    UnregisterPointOfInterest(points[i]);
            if (points.Count > 0)
                return points[0];
        }
        return null;
    }

    /// <summary>The ship in the thickest pack first.</summary>
    private void UpdatePlayerShipsOrder()
    {
        var ships = PointsOf(ePointOfInterestType.PLAYER_SHIP);
        // The array is filled before the list is cleared, because the query reads the list only
        // when it is enumerated. Equal scores keep their order. Sorting happens when a player's
        // ship comes or goes, not as ships move.
        var ordered = ships.OrderByDescending(ship => ClusterScore(ship._pTarget)).ToArray();
        ships.Clear();
        ships.AddRange(ordered);
    }

    /// <summary>
    /// Adds up to 1 for each other ship on the same path, whether it is the player's or not: ships
    /// 10 and 30 units away give 0.75 + 0.25 = 1, and those from 40 on give nothing. A ship without
    /// a path scores 0.
    /// </summary>
    private static float ClusterScore(IWatchable ship)
    {
        float score = 0;
        if (ship.OrNone()?._pTrackData is not { _pTrackPathCurrent: { } path } place)
            return score;
        foreach (var other in WatchedShips.All)
        {
            if (other == ship || other._pTrackData is not { } otherPlace || otherPlace._pTrackPathCurrent != path)
                continue;
            // Unsigned, since a negative distance would clamp to the full score however far away
            // the other ship is.
            float distance = path.GetShortestDistanceBetween(
                place._pDistTrackSpline,
                otherPlace._pDistTrackSpline,
                signed: false
            );
            score += Scalars.Clamp01(1 - distance / CLUSTER_RADIUS);
        }
        return score;
    }
}
