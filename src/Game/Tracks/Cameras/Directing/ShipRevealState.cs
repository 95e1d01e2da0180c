/*
 * Aims the cameras at the ship, then cuts to the spawn camera, in that order because a new target
 * can itself cut elsewhere.
 */
namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Shows a new ship from its launch on.</summary>
internal sealed class ShipRevealState(PointOfInterest ship) : State
{
    public override void OnEnter()
    {
        Director.Target = ship.Target;
        Director.Cameras.SwitchToShipSpawnCam();
    }

    public override void OnUnregistered(PointOfInterest poi)
    {
        if (poi.Type == PointOfInterestType.PlayerShipReveal)
            SwitchTo(new NormalState());
    }
}
