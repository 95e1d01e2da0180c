using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Review;

/// <summary>Follows what a player makes of the weapon in a round, and finds the mistake if that is less than others do.</summary>
internal sealed class WeaponUse(ActorLogicShip ship)
{
    /// <summary>Seconds that a player needs to see that the weapon is ready, and to fire.</summary>
    private const float SecondsToFire = 1;

    /// <summary>Seconds that have to be missing until anybody wonders what went wrong.</summary>
    private const float LeastSeconds = 0.2f;

    /// <summary>Fewer shots that weren't fired aren't worth a word.</summary>
    private const int FewestUnfired = 2;

    /// <summary>Share of shots that anybody may miss.</summary>
    private const float UsualMisses = 1f / 3;

    /// <summary>How many times as much as usual the hits are worth of somebody who fires at every chance.</summary>
    private const float AtEveryChance = 1.5f;

    private readonly CannonUse _cannon = new();
    private WeaponBase? _weapon = ship.Weapon as WeaponBase;
    private int _shotsLeft = (ship.Weapon as WeaponBase)?.ShotsLeft ?? 0;
    private bool _isUsed;
    private int _fired;
    private float _secondsReady;

    /// <summary>Number of shots that weren't fired in time. It grows while the weapon is ready for longer than the player needs.</summary>
    private float _unfired;

    /// <summary>Seconds that hits are worth with this weapon on average. Rivals are that much faster.</summary>
    private float UsualSeconds => _weapon!.WayWonByHits / ActorDataShip.SpeedOfBest;

    /// <summary>Whether each shot can hit by itself. Of a burst, most pass by, and beams are no shots.</summary>
    private bool HasSingleShots => _weapon is WeaponCannon or WeaponRanged { BurstSize: 1 };

    /// <summary>To be called in each frame until the race is decided.</summary>
    public void Update()
    {
        var weapon = ship.Weapon as WeaponBase;
        int shotsLeft = weapon?.ShotsLeft ?? 0;
        bool hasFired = shotsLeft != _shotsLeft;
        if (ReferenceEquals(weapon ?? _weapon, _weapon))
            _fired += _shotsLeft - shotsLeft;
        _isUsed |= weapon is { IsUsed: true };
        (_weapon, _shotsLeft) = (weapon ?? _weapon, shotsLeft);
        if (weapon is null)
            return;
        bool isReady = weapon.Status.Phase == WeaponPhase.Ready;
        if (weapon is WeaponCannon)
        {
            _cannon.Update(weapon.SecondsPerShot, isReady, hasFired);
            _unfired = _cannon.Unfired;
            return;
        }
        _secondsReady = isReady && !hasFired ? _secondsReady + Clock.Delta : 0;
        if (_secondsReady > SecondsToFire)
            _unfired += Clock.Delta / (SecondsToFire + weapon.SecondsPerShot);
    }

    /// <param name="onRival">The player's hits.</param>
    public Reason? FindMistake(HitCount onRival)
    {
        if (_weapon is null or WeaponCloak || UsualSeconds - onRival.Seconds is not (>= LeastSeconds and var missing))
            return null;
        int unfired = Math.Min(_shotsLeft, (int)_unfired);
        if (_fired == 0)
            return unfired > 0 ? new NeverFired(-AtEveryChance * UsualSeconds, FindFireMistake(_weapon)) : null;
        if (_cannon.IsTapped)
            return new TappedCannon(-missing);
        int missed = HasSingleShots ? _fired - onRival.Count : 0;
        bool hasMissedMost = missed > Math.Max(unfired, _fired * UsualMisses);
        return unfired >= FewestUnfired && !hasMissedMost ? new UnfiredShots(-missing, unfired)
            : onRival.Count == 0 ? new NeverHit(-missing)
            : hasMissedMost ? new MissedShots(-missing, missed, _fired)
            : new WeakHits(-missing);
    }

    /// <summary>Beams also refuse a tap that comes too soon, so that nothing can be said about how they were fired.</summary>
    private FireMistake FindFireMistake(WeaponBase weapon) =>
        !_isUsed || weapon is WeaponBeam ? FireMistake.NotPressed
        : weapon.RequiresCharge ? FireMistake.NotCharged
        : FireMistake.NotLetGo;
}
