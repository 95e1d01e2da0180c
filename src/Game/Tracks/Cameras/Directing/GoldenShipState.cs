namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches the golden ship until it has escaped or only its wreck is left.</summary>
internal sealed class GoldenShipState(PoI goldenShip) : State
{
    public override void OnEnter() => Controller.Target = goldenShip.Target;

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.GoldenShip)
            TurnAway();
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
    }
}
