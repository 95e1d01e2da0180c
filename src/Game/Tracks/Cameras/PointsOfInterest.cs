using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// Knows what is worth watching. The game registers points of interest, and the camera director listens. Scenes without it, such as
/// races, have cameras that know what to show.
/// </summary>
[CreationOrder(-90)]
public sealed class PointsOfInterest : OneInScene<PointsOfInterest>
{
    /// <summary>Distance along the track within which ships count as company.</summary>
    private const float ClusterRadius = 5;

    private readonly List<PointOfInterest>[] _pointsOfInterest = new List<PointOfInterest>[(int)PointOfInterestType.Count];

    /// <summary>Raised with the most interesting point before and after the change.</summary>
    public event Action<PointOfInterest?, PointOfInterest?>? MostInterestingChanged;
    public event Action<PointOfInterest>? Registered;
    public event Action<PointOfInterest>? Unregistered;

    /// <summary>The point to watch. A new one only takes its place if its kind is more interesting.</summary>
    public PointOfInterest? MostInteresting { get; private set; }

    public void RegisterPointOfInterest(IWatchable target, PointOfInterestType type) =>
        RegisterPointOfInterest(new PointOfInterest(target, type));

    public void RegisterPointOfInterest(PointOfInterest poi)
    {
        if (!poi.Target.Exists() || IsRegistered(poi))
            return;
        PointsOf(poi.Type).Add(poi);
        UpdateOrder(poi.Type);
        if (MostInteresting is not { } most || poi.Type < most.Type)
            SetMostInteresting(poi);
        Registered.Raise(poi);
    }

    public void UnregisterPointOfInterest(IWatchable target, PointOfInterestType type) =>
        UnregisterPointOfInterest(new PointOfInterest(target, type));

    /// <summary>Removes the point. Listeners are told even if it wasn't registered.</summary>
    public void UnregisterPointOfInterest(PointOfInterest poi)
    {
        PointsOf(poi.Type).Remove(poi);
        UpdateOrder(poi.Type);
        if (MostInteresting == poi)
            SetMostInteresting(FindMostInteresting());
        Unregistered.Raise(poi);
    }

    public void SetPointOfInterestRegistered(IWatchable target, PointOfInterestType type, bool registered)
    {
        if (registered)
            RegisterPointOfInterest(target, type);
        else
            UnregisterPointOfInterest(target, type);
    }

    public bool IsRegistered(PointOfInterest poi) => PointsOf(poi.Type).Contains(poi);

    public bool IsRegistered(IWatchable target, PointOfInterestType type) => IsRegistered(new PointOfInterest(target, type));

    /// <summary>The first point of its kind. Of the player's ships it is the one in the thickest pack.</summary>
    public PointOfInterest? GetPointOfInterest(PointOfInterestType type) => PointsOf(type) is [var first, ..] ? first : null;

    /// <summary>The projectile in flight that a ship has fired.</summary>
    public PointOfInterest? FindMissileOf(IWatchable ship)
    {
        foreach (var poi in PointsOf(PointOfInterestType.Missile))
            if (poi.Target.OrNone()?.FiredBy == ship)
                return poi;
        return null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (int type = 0; type < _pointsOfInterest.Length; type++)
            _pointsOfInterest[type] = [];
        foreach (var ship in WatchedShips.All)
            if (ship.IsPlayers)
                RegisterPointOfInterest(ship, PointOfInterestType.PlayerShip);
    }

    protected override void OnUpdate()
    {
        if (MostInteresting is { } most && !GameCamera.IsValidTarget(most.Target))
            UnregisterPointOfInterest(most);
    }

    private List<PointOfInterest> PointsOf(PointOfInterestType type) => _pointsOfInterest[(int)type];

    private void SetMostInteresting(PointOfInterest? poi)
    {
        var previous = MostInteresting;
        MostInteresting = poi;
        if (previous != poi)
            MostInterestingChanged.Raise(previous, poi);
    }

    /// <summary>Finds the most interesting point, and removes those whose target is gone.</summary>
    private PointOfInterest? FindMostInteresting()
    {
        foreach (var points in _pointsOfInterest)
        {
            for (int i = points.Count - 1; i >= 0; i--)
                if (i < points.Count && !GameCamera.IsValidTarget(points[i].Target))
                    UnregisterPointOfInterest(points[i]);
            if (points.Count > 0)
                return GetPointOfInterest(points[0].Type);
        }
        return null;
    }

    /// <summary>Sorts the player's ships by their company. Of equal ones the first stays first. Other points keep their order.</summary>
    private void UpdateOrder(PointOfInterestType type)
    {
        if (type != PointOfInterestType.PlayerShip)
            return;
        var ships = PointsOf(type);
        PointOfInterest[] sorted = [.. ships.OrderByDescending(static poi => CompanyOf(poi.Target))];
        ships.Clear();
        ships.AddRange(sorted);
    }

    /// <summary>Counts the ships close by: the nearer one is, the more it counts.</summary>
    private static float CompanyOf(IWatchable ship)
    {
        if (ship.OrNone()?.TrackData is not { TrackPathCurrent: { } path } place)
            return 0;
        float company = 0;
        foreach (var other in WatchedShips.All)
            if (other != ship && other.TrackData is { } otherPlace && otherPlace.TrackPathCurrent == path)
                company += Scalars.Clamp01(1 - path.GetShortestDistanceBetween(place, otherPlace, signed: false) / ClusterRadius);
        return company;
    }
}
