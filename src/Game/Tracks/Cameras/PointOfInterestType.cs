namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>What there is to watch, the most interesting first.</summary>
public enum PointOfInterestType
{
    Qte,
    GoldenShip,
    PlayerShipReveal,
    ShipAboutToBeHit,
    Missile,
    ShipPreparingToFire,
    ShipAboutToExplode,
    ShipBeingOvertaken,
    ShipAboutToCollectPickup,
    PlayerShip,
    Count,
}

public readonly record struct PoI(IWatchable Target, PointOfInterestType Type);
