using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>A reason why the player has lost a round.</summary>
/// <param name="Seconds">Seconds that it has cost, as far as that can be told.</param>
public abstract record Setback(float Seconds);

/// <param name="Seconds">Seconds from the signal to the launch. The rival launches with the signal.</param>
public sealed record LateStart(float Seconds) : Setback(Seconds);

/// <summary>A defeat so close that a perfect start would have turned it.</summary>
public sealed record UsualStart(float Seconds) : Setback(Seconds);

/// <param name="Weapon">The rival's weapon.</param>
public sealed record HitsTaken(float Seconds, WeaponType Weapon, int Count) : Setback(Seconds);

/// <param name="Count">Number of shots that could have been fired while the rival was in reach.</param>
/// <param name="HasFired">Whether the player has fired at all.</param>
public sealed record MissedShots(float Seconds, int Count, bool HasFired) : Setback(Seconds);

public sealed record WeakerShip(float Seconds, ShipStat Stat, int Ours, int Theirs) : Setback(Seconds);

/// <summary>A defeat for which nothing else is to blame.</summary>
public sealed record SlowerFlight(float Seconds) : Setback(Seconds);

/// <summary>
/// The rival has stayed near the player for most of the way, and taken the lead that it had earned only towards the finish. That costs
/// nothing, but explains why the leader has lost.
/// </summary>
public sealed record LateOvertaking() : Setback(0);
