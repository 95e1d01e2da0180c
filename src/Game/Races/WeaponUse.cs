using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Adds up what a player could have made of the weapon in a round.</summary>
internal sealed class WeaponUse(ActorLogicShip ship)
{
    /// <summary>Seconds that a player needs to see that the weapon is ready, and to fire.</summary>
    private const float SecondsToFire = 1;

    /// <summary>Share of shots that anybody may miss.</summary>
    private const float UsualMisses = 1f / 3;

    private WeaponBase? _weapon = ship.Weapon as WeaponBase;
    private int _shotsLeft = (ship.Weapon as WeaponBase)?.ShotsLeft ?? 0;
    private bool _isUsed;
    private int _fired;
    private float _secondsReady;

    /// <summary>Number of shots that weren't fired in time. It grows while the weapon is ready for longer than the player needs.</summary>
    private float _unfired;

    /// <summary>Seconds that a hit costs a ship with a shield.</summary>
    private static float SecondsOfHit => (1 - GameData.Instance.DamageShieldHitModMultiplier) * GameData.Instance.DamageShieldHitModTime;

    /// <summary>Whether the player has begun the round with a weapon.</summary>
    public bool IsThere => _weapon is not null;

    /// <summary>Whether each shot can hit by itself. Of a burst, most pass by, and beams are no shots.</summary>
    private bool HasSingleShots => _weapon is WeaponCannon or WeaponRanged { BurstSize: 1 };

    /// <summary>To be called in each frame until the race is decided.</summary>
    public void Update()
    {
        var weapon = ship.Weapon as WeaponBase;
        int shotsLeft = weapon?.ShotsLeft ?? 0;
        if (ReferenceEquals(weapon ?? _weapon, _weapon))
            _fired += _shotsLeft - shotsLeft;
        _isUsed |= weapon is { IsUsed: true };
        bool isWaiting = weapon is { Status.Phase: WeaponPhase.Ready } && shotsLeft == _shotsLeft;
        (_weapon, _shotsLeft) = (weapon ?? _weapon, shotsLeft);
        _secondsReady = isWaiting ? _secondsReady + Clock.Delta : 0;
        if (_secondsReady > SecondsToFire)
            _unfired += Clock.Delta / (SecondsToFire + weapon!.SecondsPerShot);
    }

    /// <param name="hits">How often the rival was hit.</param>
    public IEnumerable<Setback> FindSetbacks(int hits)
    {
        if (_weapon is null or WeaponCloak)
            yield break;
        int unfired = Math.Min(_shotsLeft, (int)_unfired);
        float seconds = unfired * SecondsOfHit;
        yield return _fired > 0 ? new UnfiredShots(seconds, unfired) : new NeverFired(seconds, FindMistake(_weapon));
        int missed = _fired - hits;
        if (HasSingleShots && missed > _fired * UsualMisses)
            yield return new MissedShots(missed * SecondsOfHit, missed, _fired);
    }

    /// <summary>Beams also refuse a tap that comes too soon, so that nothing can be said about how they were fired.</summary>
    private FireMistake FindMistake(WeaponBase weapon) =>
        !_isUsed || weapon is WeaponBeam ? FireMistake.NotPressed
        : weapon.RequiresCharge ? FireMistake.NotCharged
        : FireMistake.NotLetGo;
}
