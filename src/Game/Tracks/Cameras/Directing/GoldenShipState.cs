namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches the golden ship, and for a moment the place where it was last.</summary>
internal sealed class GoldenShipState(PoI goldenShip) : State
{
    public override void OnEnter() => Controller.Target = goldenShip.Target;

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.GoldenShip)
            SwitchTo(new NormalState());
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
    }
}
