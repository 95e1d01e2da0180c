namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches the golden ship, and for a moment the place where it was last.</summary>
internal sealed class GoldenShipState(PointOfInterest goldenShip) : State
{
    public override void OnEnter() => Director.Target = goldenShip.Target;

    public override void OnUnregistered(PointOfInterest poi)
    {
        if (poi.Type == PointOfInterestType.GoldenShip)
            SwitchTo(new NormalState());
    }

    public override void OnMostInterestingChanged(PointOfInterest poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new ShipRevealState(poi));
    }
}
