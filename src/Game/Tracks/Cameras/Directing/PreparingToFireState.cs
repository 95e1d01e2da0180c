namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a ship that takes aim, then its missile until that is gone.</summary>
internal sealed class State_PreparingToFire(PoI ship) : State
{
    private IWatchable? _missileBeingFired;

    public override void OnEnter() => Controller.Target = ship._pTarget;

    public override void OnLateUpdate()
    {
        if (_missileBeingFired != null || Controller.Points.IsPoIRegistered(ship))
            return;
        _missileBeingFired = Controller.Points.FindMissileOf(ship._pTarget);
        if (_missileBeingFired == null)
            SwitchTo(new State_Normal());
        else
            Controller.Target = _missileBeingFired;
    }

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.QTE)
            SwitchTo(new State_Qte(poi));
        else if (poi._pType == ePointOfInterestType.PLAYER_SHIP_REVEAL)
            SwitchTo(new State_ShipReveal(poi));
        else if (poi._pType == ePointOfInterestType.GOLDEN_SHIP && _missileBeingFired == null)
            SwitchTo(new State_GoldenShip(poi));
    }

    public override void OnPoIUnregistered(PoI poi)
    {
        if (_missileBeingFired == null || poi != new PoI(_missileBeingFired, ePointOfInterestType.MISSILE))
            return;
        Controller.Target = null;
        SwitchTo(new State_Normal());
    }
}
