namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches a ship that takes aim, then its missile until that is gone.</summary>
internal sealed class PreparingToFireState(PoI ship) : State
{
    private IWatchable? _missileBeingFired;

    public override void OnEnter() => Controller.Target = ship.Target;

    public override void OnLateUpdate()
    {
        if (_missileBeingFired != null || Controller.Points.IsPoIRegistered(ship))
            return;
        _missileBeingFired = Controller.Points.FindMissileOf(ship.Target);
        if (_missileBeingFired == null)
            SwitchTo(new NormalState());
        else
            Controller.Target = _missileBeingFired;
    }

    public override void OnPoIRegistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.Qte)
            SwitchTo(new QteState(poi));
        else if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
        else if (poi.Type == PointOfInterestType.GoldenShip && _missileBeingFired == null)
            SwitchTo(new GoldenShipState(poi));
    }

    public override void OnPoIUnregistered(PoI poi)
    {
        if (_missileBeingFired == null || poi != new PoI(_missileBeingFired, PointOfInterestType.Missile))
            return;
        Controller.Target = null;
        SwitchTo(new NormalState());
    }
}
