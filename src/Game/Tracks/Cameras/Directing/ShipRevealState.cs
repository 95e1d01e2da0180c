namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Shows a new ship from its launch on.</summary>
internal sealed class State_ShipReveal(PoI ship) : State
{
    public override void OnEnter()
    {
        Controller.Target = ship._pTarget;
        Controller.Cameras.SwitchToShipSpawnCam();
    }

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.PLAYER_SHIP_REVEAL)
            SwitchTo(new State_Normal());
    }
}
