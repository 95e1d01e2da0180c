using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a ship that takes aim, then its shot, then the ship that the shot is about to hit.</summary>
internal sealed class PreparingToFireState(PoI ship) : State
{
    /// <summary>Seconds to wait for the shot after its ship has stopped taking aim.</summary>
    private const float LongestWaitForShot = 0.3f;

    private PoI? _shot;
    private float _waited;

    public override void OnEnter()
    {
        Trace("_shipPreparingToFire = ", ship);
        Controller.Target = ship.Target;
    }

    public override void OnLateUpdate()
    {
        if (_shot != null || Controller.Points.IsPoIRegistered(ship))
            return;
        _shot = Controller.Points.FindMissileOf(ship.Target);
        _waited += Clock.Delta;
        if (_shot is { } shot)
        {
            Trace("ship no longer preparing to fire... ...and fired missile: ", shot);
            Controller.Target = shot.Target;
        }
        else if (_waited > LongestWaitForShot)
        {
            Trace("ship no longer preparing to fire... ...but didn't fire a missile: ", ship);
            SwitchTo(new NormalState());
        }
    }

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip && _shot == null)
            SwitchTo(new GoldenShipState(poi));
        else if (poi.Type == PointOfInterestType.ShipAboutToBeHit && _shot?.Target.OrNone()?.HeadsFor == poi.Target)
        {
            Trace("missile we're tracking is about to hit ship: ", poi);
            Controller.Target = poi.Target;
        }
    }

    /// <summary>Turns to the next ship when the shot is over. It stays a point of interest until its explosion is.</summary>
    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi != _shot)
            return;
        Trace("missile we're tracking has become unregistered: ", poi);
        Controller.Target = null;
        SwitchTo(new NormalState());
    }

    private void Trace(string what, PoI who) => Controller.Trace($"Missile State: {what}{who.TargetNameOnCreated}");
}
