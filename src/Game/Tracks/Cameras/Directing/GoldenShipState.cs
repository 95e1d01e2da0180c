namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Watches the golden ship for as long as it is on the track.</summary>
internal sealed class State_GoldenShip(PoI goldenShip) : State
{
    public override void OnEnter() => Controller.Target = goldenShip._pTarget;

    public override void OnPoIUnregistered(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.GOLDEN_SHIP)
            SwitchTo(new State_Normal());
    }

    public override void OnMostInterestingPoIChanged(PoI poi)
    {
        if (poi._pType == ePointOfInterestType.PLAYER_SHIP_REVEAL)
            SwitchTo(new State_ShipReveal(poi));
    }
}
