using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons.Laser;

/// <summary>
/// The golden ship of a merge track. Each time it comes, it flies a single lap, on which the player may shoot it with the laser,
/// but not under a roof.
/// </summary>
public sealed class GoldenShip : OneInScene<GoldenShip>
{
    /// <summary>Asset name of the ship. It is seldom needed, and only loaded then.</summary>
    public string Kind = "";
    public OrbitalLaser Laser = null!;

    private ActorLogicShip? _ship;

    /// <summary>Raised when the laser begins to aim at the ship, which may still escape.</summary>
    public static event Action? Fired;

    /// <summary>Raised when the laser has hit the ship.</summary>
    public static event Action? Destroyed;

    public static event Action? Escaped;

    /// <summary>Whether the ship has been sent and is neither shot nor gone.</summary>
    public bool IsInPlay { get; private set; }

    /// <summary>Share of its lap that the ship has flown; null before it is there. A patient ship stays at 0.</summary>
    public float? Progress =>
        _ship.OrNone() is not { } ship || TrackRoads.Road.OrNone() is not { } loop ? null
        : IsPatient ? 0
        : ship.DistTravelled / loop.PathLength;

    /// <summary>Whether the ship flies on until it is shot, for a player who is learning how.</summary>
    public bool IsPatient { get; set; }

    public bool IsUnderCover => _ship.OrNone()?.TrackData?.WayPointCurrent?.Has(WayPoint.WayPointFlags.Covered) == true;

    public void Send()
    {
        IsInPlay = true;
        StartRoutine(Come());
    }

    /// <summary>Fires the laser. False when there is no ship that it could hit.</summary>
    public bool Shoot()
    {
        if (Laser.IsFiring || IsUnderCover || _ship.OrNone() is not { } ship)
            return false;
        Laser.Fire(ship, OnHit, () => OnShotOver(ship));
        Fired.Raise();
        return true;
    }

    /// <summary>
    /// Lets the ship escape after its lap, even if the laser is aiming at it. If it was taken off the track without dying, its visit is
    /// over, too.
    /// </summary>
    protected override void OnUpdate()
    {
        bool isGone = !ReferenceEquals(_ship, null) && !_ship;
        if (isGone)
            End(_ship!);
        else if (Progress >= 1)
            Escape(_ship!);
    }

    private IEnumerator Come()
    {
        while (!AssetLibrary.Prepare<SceneObject>(Kind))
            yield return null;
        ShipLaunches.ScheduleShipSpawn(AssetLibrary.Find<SceneObject>(Kind), Allegiance.Neutral, OnArrived);
    }

    private void OnArrived(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Object.Name = "GOLDEN SHIP";
        ship.Died += _ => OnDied(ship);
        PointsOfInterest.Instance?.RegisterPointOfInterest(ship, PointOfInterestType.GoldenShip);
    }

    /// <summary>Ends the visit of a ship that was neither shot nor has escaped, such as one that was rolled off the road.</summary>
    private void OnDied(ActorLogicShip ship)
    {
        if (ship == _ship)
            End(ship);
    }

    private void Escape(ActorLogicShip ship)
    {
        PooledEffects.Show(PooledObjectType.SHIP_DESPAWN, ship.Position, ship.Rotation);
        End(ship);
        ship.OnDeath(quiet: true);
        Escaped.Raise();
    }

    /// <summary>Forgets the ship, so that the prize can't escape any more.</summary>
    private void OnHit()
    {
        _ship = null;
        Destroyed.Raise();
    }

    private void OnShotOver(ActorLogicShip ship)
    {
        End(ship);
        ship.ReturnActor();
    }

    private void End(ActorLogicShip ship)
    {
        _ship = null;
        IsInPlay = false;
        PointsOfInterest.Instance?.UnregisterPointOfInterest(ship, PointOfInterestType.GoldenShip);
    }
}
