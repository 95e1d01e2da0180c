using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>For the player's ship, from its launch to the finish.</summary>
public sealed class RaceWeaponControl : WeaponControl
{
    protected override WeaponBase? FindWeapon() =>
        ControllerRace.ChallengeBehaviour is { State: ChallengeBehaviour.ChallengeState.Racing, PlayerLaunched: true, FinishTimePlayer: null } race
            ? race.PlayerShip.OrNone()?.Weapon as WeaponBase
            : null;

    /// <summary>Whoever hides does so from all weapons, whatever their reach.</summary>
    protected override bool IsOfUse(WeaponBase weapon) => weapon.ReachesSomebody || weapon.Type == WeaponType.CLOAK;
}
