using Quennarvolt.Game.Weapons;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>
/// Fires the weapon of the player's ship in a race, from its launch until both racers have finished. Then it fades away in its place.
/// </summary>
public sealed class RaceWeaponControl : WeaponControl
{
    protected override bool MayFire => RaceSession.Round is { State: Round.RoundState.Racing };

    /// <summary>Who comes in first has won.</summary>
    protected override bool IsFightOn => RaceSession.Round is { HasAnyRacerFinished: false };

    protected override WeaponBase? FindWeapon() =>
        RaceSession.Round is { PlayerLaunched: true } round ? round.PlayerShip?.Weapon as WeaponBase : null;
}
