/*
 * Follows one attack from aim to impact. OnEnter shows the aiming ship; once that point is no
 * longer registered, OnLateUpdate looks up its missile and keeps it in _shot. From then on
 * OnRegistered sets _victim when the missile closes in on a ship, and OnUnregistered clears it and
 * decides whether the story goes on.
 */
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a ship that takes aim, then its shot, then the ship that the shot is about to hit.</summary>
internal sealed class PreparingToFireState(PointOfInterest ship) : State
{
    /// <summary>
    /// Null while the ship still aims. OnLateUpdate sets it once and nothing clears it, so it also
    /// tells the two phases apart.
    /// </summary>
    private PointOfInterest? _shot;

    /// <summary>The ship that the shot is about to hit.</summary>
    private PointOfInterest? _victim;

    public override void OnEnter()
    {
        if (!AssertType(ship, PointOfInterestType.ShipPreparingToFire))
        {
            // Without the return, the rejected ship would become the target after NormalState has
            // taken over.
            SwitchTo(new NormalState());
            return;
        }
        Trace("_shipPreparingToFire = ", ship);
        Director.Target = ship.Target;
    }

    public override void OnLateUpdate()
    {
        if (_shot is not null || Director.Points.IsRegistered(ship))
            return;
        _shot = Director.Points.FindMissileOf(ship.Target);
        if (_shot is { } shot)
        {
            Trace("ship no longer preparing to fire... ...and fired missile: ", shot);
            Director.Target = shot.Target;
        }
        else
        {
            Trace("ship no longer preparing to fire... ...but didn't fire a missile: ", ship);
            SwitchTo(new NormalState());
        }
    }

    public override void OnRegistered(PointOfInterest poi)
    {
        // Duels and ship reveals interrupt at any time, a golden ship only until the missile is
        // found.
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip && _shot is null)
            SwitchTo(new GoldenShipState(poi));
        else if (
            poi.Type == PointOfInterestType.ShipAboutToBeHit
            && _victim is null
            && _shot?.Target.OrNone() is { } shot
            && poi.Target.AboutToBeHitBy == shot
        )
        {
            Trace("missile we're tracking is about to hit ship: ", poi);
            _victim = poi;
            Director.Target = poi.Target;
        }
    }

    /// <summary>
    /// Turns to the next ship when the shot has destroyed one, or is over. A ship that survives stays in the picture until then.
    /// </summary>
    public override void OnUnregistered(PointOfInterest poi)
    {
        // Without a victim, only the missile's own removal ends the state. With one, that removal
        // is passed over and the ship's decides.
        if (_victim is null)
        {
            if (poi != _shot)
                return;
            Trace("missile we're tracking has become unregistered: ", poi);
            LeaveShot();
        }
        else if (poi.Target == _victim.Value.Target)
        {
            // A ship whose object is gone counts as dead. If it lives and the missile is still
            // active, the state stays, and the cleared _victim lets OnRegistered take the next
            // ship.
            bool isAlive = poi.Target.OrNone() is { IsDead: false };
            Trace($"ship we're tracking is no longer about to be hit... ...because the missile {(isAlive ? "missed" : "hit it")}: ", poi);
            _victim = null;
            if (!isAlive || !GameCamera.IsValidTarget(_shot!.Value.Target))
                LeaveShot();
        }
    }

    private void LeaveShot()
    {
        Director.Target = null;
        SwitchTo(new NormalState());
    }

    private void Trace(string what, PointOfInterest who) => Director.Trace($"Missile State: {what}{who.TargetNameOnCreated}");
}
