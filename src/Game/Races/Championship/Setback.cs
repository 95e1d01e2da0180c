using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Races.Championship;

/// <summary>Something for which the player has lost a round.</summary>
/// <param name="Seconds">What it has cost, as far as that can be told.</param>
public abstract record Setback(float Seconds);

/// <param name="SecondsLate">After the signal. Whoever is late has missed the perfect start, too, which counts for more than a moment.</param>
public sealed record LateStart(float Seconds, float SecondsLate) : Setback(Seconds);

/// <param name="Weapon">The rival's.</param>
public sealed record HitsTaken(float Seconds, WeaponType Weapon, int Count) : Setback(Seconds);

/// <param name="Count">For as many the weapon was ready and the rival in reach.</param>
public sealed record MissedShots(float Seconds, int Count) : Setback(Seconds);

public sealed record WeakerShip(float Seconds, ShipStat Stat, int Ours, int Theirs) : Setback(Seconds);

/// <summary>Nothing else is to blame.</summary>
public sealed record SlowerFlight(float Seconds) : Setback(Seconds);
