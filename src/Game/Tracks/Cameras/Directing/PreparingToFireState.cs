using System.Numerics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a ship that takes aim, flies behind its shot, and waits at whomever that is about to hit until the dust has settled.</summary>
internal sealed class PreparingToFireState(PoI ship) : State
{
    /// <summary>A shot leaves a moment after its ship has taken aim.</summary>
    private const float LongestWaitForShot = 0.3f;

    /// <summary>High enough to pass over the ship that has fired.</summary>
    private static readonly Vector3 BehindShot = new(2, 8, -12);

    private static readonly Vector3 BehindVictim = new(6, 11, -34);

    /// <summary>The place where the victim has exploded stays in view.</summary>
    private const float SecondsOfDust = 0.4f;

    /// <summary>From the hit of a cannon, which needs no time to arrive.</summary>
    private const float SecondsOfFall = 2.5f;

    private IWatchable? _shot;
    private float _waited;
    private float? _dustLeft;

    public static bool IsShotOf(IWatchable shooter, PoI poi) => poi.Type == PointOfInterestType.Missile && poi.Target.FiredBy == shooter;

    public static bool IsVictimOf(IWatchable shooter, PoI poi) => poi.Type == PointOfInterestType.ShipAboutToExplode && shooter.HeadsFor == poi.Target;

    public override void OnEnter() => Controller.Target = ship.Target;

    public override void OnUpdate()
    {
        if ((_dustLeft -= Clock.Delta) < 0)
            TurnAway();
    }

    public override void OnLateUpdate()
    {
        if (_shot is { HasHit: true })
            Controller.ShowCloseUp(_shot, BehindVictim);
        if (_shot != null || _dustLeft != null || Controller.Points.IsPoIRegistered(ship))
            return;
        _shot = Controller.Points.FindMissileOf(ship.Target);
        _waited += Clock.Delta;
        if (_shot != null)
            ShowShot(_shot);
        else if (_waited > LongestWaitForShot)
            SwitchTo(new NormalState());
    }

    public override void OnExit() => Controller.Cameras.UseCloseUpCam = false;

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip && _shot == null)
            SwitchTo(new GoldenShipState(poi));
        else if (poi.Type == PointOfInterestType.ShipAboutToBeHit && _shot.OrNone()?.HeadsFor == poi.Target)
            Controller.ShowCloseUp(poi.Target, BehindVictim);
        else if (_shot == null && IsVictimOf(ship.Target, poi))
        {
            Controller.ShowCloseUp(poi.Target, BehindVictim);
            _dustLeft = SecondsOfFall;
        }
    }

    public override void OnPoIUnregistered(PoI poi)
    {
        if (_shot == null || poi != new PoI(_shot, PointOfInterestType.Missile))
            return;
        if (_shot.HasHit)
            _dustLeft = SecondsOfDust;
        else
            TurnAway();
    }

    private void ShowShot(IWatchable shot)
    {
        if (shot is { IsDropped: true, HeadsFor: { } victim })
            Controller.ShowCloseUp(victim, BehindVictim);
        else
            Controller.ShowCloseUp(shot, BehindShot);
    }

    private void TurnAway()
    {
        Controller.Target = null;
        SwitchTo(new NormalState());
    }
}
