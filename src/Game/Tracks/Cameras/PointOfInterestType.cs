using Quennarvolt.Platform.Objects;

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

/// <summary>Something to watch. Two points are equal if target and type are, whatever the target's name was.</summary>
public readonly record struct PointOfInterest(IWatchable Target, PointOfInterestType Type)
{
    /// <summary>The target's name, which the log still needs when the target is gone.</summary>
    public string TargetNameOnCreated { get; } = Target.OrNone()?.Name ?? "<null>";

    public bool Equals(PointOfInterest other) => Target.OrNone() == other.Target.OrNone() && Type == other.Type;

    public override int GetHashCode() => HashCode.Combine(Target.OrNone(), Type);

    public override string ToString() => $"{Type} {TargetNameOnCreated}";
}
