namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Shows a new ship from its launch on.</summary>
internal sealed class ShipRevealState(PoI ship) : State
{
    public override void OnEnter()
    {
        Controller.Target = ship.Target;
        Controller.Cameras.SwitchToShipSpawnCam();
    }

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new NormalState());
    }
}
