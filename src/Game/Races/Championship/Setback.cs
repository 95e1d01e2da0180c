using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A reason why a round was lost: by the player, who gets to read all of them, or by the rival.</summary>
/// <param name="Seconds">Seconds that it has cost, as far as that can be told.</param>
public abstract record Setback(float Seconds);

/// <param name="Seconds">Seconds from the signal to the launch. The rival launches with the signal.</param>
public sealed record LateStart(float Seconds) : Setback(Seconds);

/// <summary>A defeat so close that a perfect start would have turned it.</summary>
public sealed record UsualStart(float Seconds) : Setback(Seconds);

/// <param name="Weapon">The weapon that the hits came from.</param>
public sealed record Hits(float Seconds, WeaponType Weapon, int Count) : Setback(Seconds);

/// <param name="Count">Number of shots that could have been fired while the rival was in reach.</param>
public sealed record UnfiredShots(float Seconds, int Count) : Setback(Seconds);

/// <summary>No shot has left the ship in the whole round.</summary>
public sealed record NeverFired(float Seconds, FireMistake Mistake) : Setback(Seconds);

public sealed record MissedShots(float Seconds, int Missed, int Fired) : Setback(Seconds);

/// <param name="Ours">The value of the ship that has lost.</param>
/// <param name="Theirs">The value of the ship that has won.</param>
public sealed record WeakerShip(float Seconds, ShipStat Stat, int Ours, int Theirs) : Setback(Seconds);

/// <summary>A defeat for which nothing else is to blame.</summary>
public sealed record SlowerFlight(float Seconds) : Setback(Seconds);

/// <summary>
/// The rival has stayed near the player for most of the way, though it could have led by more. That costs nothing, but explains why a
/// leader is overtaken near the finish, and why somebody who has lost much time comes in soon after the winner.
/// </summary>
public sealed record HeldBack() : Setback(0);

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
