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
/// The golden ship of a merge track. When it is sent for, it flies a single lap. The laser can shoot it meanwhile, but not
/// through a roof.
/// </summary>
public sealed class ControllerGoldenShip : OneInScene<ControllerGoldenShip>
{
    /// <summary>Name of its template. It comes seldom, so it is made when it is sent for.</summary>
    public string Kind = "";
    public OrbitalLaser Laser = null!;

    private ActorLogicShip? _ship;

    /// <summary>The laser aims at it, and may still come too late.</summary>
    public static event Action? Fired;

    /// <summary>The laser has hit it.</summary>
    public static event Action? Destroyed;

    public static event Action? Escaped;

    /// <summary>From the call on until it is shot or has escaped.</summary>
    public bool IsInPlay { get; private set; }

    /// <summary>Share of its lap that it has flown; none before it has come. A patient one has all its way before it.</summary>
    public float? Progress =>
        _ship.OrNone() is not { } ship || TrackManager.Road.OrNone() is not { } loop ? null
        : IsPatient ? 0
        : ship.DistTravelled / loop.PathLength;

    /// <summary>It flies on until it is shot, for a player who is to learn how.</summary>
    public bool IsPatient { get; set; }

    public bool IsUnderCover => _ship.OrNone()?.TrackData?.WayPointCurrent?.Has(WayPoint.WayPointFlags.Covered) == true;

    public void Send()
    {
        IsInPlay = true;
        StartRoutine(Come());
    }

    /// <summary>False when there is nothing to shoot at.</summary>
    public bool Shoot()
    {
        if (Laser.IsFiring || IsUnderCover || _ship.OrNone() is not { } ship)
            return false;
        Laser.Fire(ship, OnHit, () => OnShotOver(ship));
        Fired.Raise();
        return true;
    }

    /// <summary>Also while the laser still aims at it.</summary>
    protected override void OnUpdate()
    {
        if (Progress >= 1)
            Escape(_ship!);
    }

    private IEnumerator Come()
    {
        while (!AssetLibrary.Prepare<SceneObject>(Kind))
            yield return null;
        ControllerSpawning.ScheduleShipSpawn(AssetLibrary.Find<SceneObject>(Kind), Allegiance.Neutral, OnArrived);
    }

    private void OnArrived(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Object.Name = "GOLDEN SHIP";
        ControllerPointOfInterest.Instance.OrNone()?.RegisterPointOfInterest(ship, PointOfInterestType.GoldenShip);
    }

    private void Escape(ActorLogicShip ship)
    {
        PooledEffects.Show(PooledObjectType.SHIP_DESPAWN, ship.Position, ship.Rotation);
        End(ship);
        ship.OnDeath(quiet: true);
        Escaped.Raise();
    }

    /// <summary>From now on the player can't lose the prize, whatever happens.</summary>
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
        ControllerPointOfInterest.Instance.OrNone()?.UnregisterPointOfInterest(ship, PointOfInterestType.GoldenShip);
    }
}
