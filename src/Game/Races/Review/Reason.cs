using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Races.Review;

/// <summary>Something that counted in a round, for either side.</summary>
/// <param name="Seconds">Seconds that the player has gained by it, as far as that can be told; below 0 those that the rival has.</param>
public abstract record Reason(float Seconds);

/// <summary>A perfect start, or a late one. The rival starts with the signal.</summary>
public sealed record Start(float Seconds) : Reason(Seconds);

/// <summary>A perfect start, which would most likely have turned the defeat.</summary>
public sealed record MissedPerfectStart(float Seconds) : Reason(Seconds);

/// <param name="Weapon">The weapon that the hits came from.</param>
public sealed record Hits(float Seconds, WeaponType Weapon, int Count) : Reason(Seconds);

/// <summary>The player has fired enough, but hit nothing.</summary>
public sealed record NeverHit(float Seconds) : Reason(Seconds);

/// <summary>The player has fired enough, but the hits were worth much less than usual.</summary>
public sealed record WeakHits(float Seconds) : Reason(Seconds);

/// <param name="Count">Number of shots that could have been fired while the rival was in reach.</param>
public sealed record UnfiredShots(float Seconds, int Count) : Reason(Seconds);

/// <summary>The player has tapped the cannon, which goes on firing while it is held.</summary>
public sealed record TappedCannon(float Seconds) : Reason(Seconds);

/// <summary>No shot has left the player's ship in the whole round.</summary>
public sealed record NeverFired(float Seconds, FireMistake Mistake) : Reason(Seconds);

public sealed record MissedShots(float Seconds, int Missed, int Fired) : Reason(Seconds);

/// <param name="Players">The value of the player's ship.</param>
/// <param name="Rivals">The value of the rival's ship.</param>
public sealed record BetterShip(float Seconds, ShipStat Stat, int Players, int Rivals) : Reason(Seconds);

/// <summary>Why fire was pressed in vain, or not at all.</summary>
public enum FireMistake
{
    /// <summary>Fire was never pressed, as far as that can be told.</summary>
    NotPressed,

    /// <summary>The weapon fires when it is let go.</summary>
    NotLetGo,

    /// <summary>The weapon only fires after it was held for long enough.</summary>
    NotCharged,
}
