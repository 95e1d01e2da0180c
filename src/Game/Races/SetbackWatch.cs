using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Adds up what costs the player time in a round, so that a defeat can be explained.</summary>
internal sealed class SetbackWatch
{
    /// <summary>Seconds below which nothing counts as the reason for a defeat.</summary>
    private const float LeastSeconds = 0.1f;

    /// <summary>Seconds after the signal from which a start is late. A quicker one counts as being as good as the rival's.</summary>
    private const float LeastDelay = 0.1f;

    /// <summary>Share of the rival's value from which a lower one doesn't matter.</summary>
    private const float AsGood = 0.99f;

    /// <summary>Seconds that a perfect start gains until the finish, compared with one right at the signal. Rivals never have it.</summary>
    private const float GainOfPerfectStart = 0.9f;

    /// <summary>Seconds that a player needs to see that the weapon is ready, and to fire.</summary>
    private const float SecondsToFire = 1;

    /// <summary>The stats that decide how fast a ship flies.</summary>
    private static readonly ShipStat[] _statsOfFlight = [ShipStat.SPEED, ShipStat.THRUST, ShipStat.HANDLING];

    private readonly ActorLogicShip _ship;
    private float _secondsLate;
    private float _secondsSlowed;
    private int _hits;
    private bool _isDrained;
    private int _shotsLeft;
    private bool _hasFired;
    private float _secondsReady;

    /// <summary>Number of shots that the player has missed. It grows while the weapon is ready for longer than the player needs.</summary>
    private float _missedShots;

    /// <summary>Whether the player was ahead in the second half of the way.</summary>
    private bool _hasLedLate;

    public SetbackWatch(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Damaged += _ => _hits++;
    }

    /// <summary>To be called in each frame of the race until the player comes in.</summary>
    public void Update()
    {
        if (!_ship.Fight.MayFly)
            _secondsLate += Clock.Delta;
        _hasLedLate |= _ship.Fight is { Position: 1, Progress: > 0.5f };
        if (_ship.Weapon is WeaponBase { Type: not WeaponType.CLOAK } weapon)
            Watch(weapon);
        if (_ship.SpeedData is not { } speed)
            return;
        _secondsSlowed += speed.SecondsLostToWeapons;
        bool isDrained = speed.HasModifierOfType(SpeedModifierType.Shockwave) || speed.HasModifierOfType(SpeedModifierType.LeechDrain);
        if (isDrained && !_isDrained)
            _hits++;
        _isDrained = isDrained;
    }

    private void Watch(WeaponBase weapon)
    {
        bool isWaiting = weapon is { Status.Phase: WeaponPhase.Ready } && weapon.ShotsLeft == _shotsLeft;
        _hasFired |= weapon.ShotsLeft < _shotsLeft;
        _shotsLeft = weapon.ShotsLeft;
        _secondsReady = isWaiting ? _secondsReady + Clock.Delta : 0;
        if (_secondsReady > SecondsToFire)
            _missedShots += Clock.Delta / (SecondsToFire + weapon.TimeLockOn);
    }

    /// <summary>Finds all that has cost the player time, the worst of it first.</summary>
    /// <param name="secondsBehind">How much later than the rival the player has finished.</param>
    /// <param name="countingStat">The stat that the stretch of track asks for most.</param>
    /// <param name="wasStartPerfect">Whether the player has started perfectly.</param>
    public IReadOnlyList<Setback> Find(Racer player, Racer rival, float secondsBehind, ShipStat? countingStat, bool wasStartPerfect)
    {
        int shots = _ship.Weapon is WeaponBase { ShotsLeft: var left } ? Math.Min(left, (int)_missedShots) : 0;
        float secondsMissed = shots * SecondsOfHit;
        List<Setback> setbacks =
        [
            new LateStart(_secondsLate >= LeastDelay ? _secondsLate : 0),
            new HitsTaken(_hits > 0 ? _secondsSlowed : 0, rival.Weapon, _hits),
            new MissedShots(secondsMissed, shots, _hasFired),
        ];
        // The ship has cost what nothing else explains.
        if (FindWeakness(player, rival, countingStat) is { } stat)
            setbacks.Add(
                new WeakerShip(
                    secondsBehind - _secondsLate - _secondsSlowed - secondsMissed,
                    stat,
                    ValueOf(player, stat),
                    ValueOf(rival, stat)
                )
            );
        setbacks.RemoveAll(static setback => setback.Seconds < LeastSeconds);
        setbacks.Sort(static (one, other) => other.Seconds.CompareTo(one.Seconds));
        if (setbacks.Count == 0)
            setbacks.Add(
                !wasStartPerfect && secondsBehind < GainOfPerfectStart ? new UsualStart(secondsBehind) : new SlowerFlight(secondsBehind)
            );
        if (_hasLedLate)
            setbacks.Add(new LateOvertaking());
        return setbacks;
    }

    /// <summary>Seconds that a hit costs a ship with a shield.</summary>
    private static float SecondsOfHit => (1 - GameData.Instance.DamageShieldHitModMultiplier) * GameData.Instance.DamageShieldHitModTime;

    /// <summary>
    /// The stat in which the player's ship falls behind: the one that counts most on the stretch if it decides how fast a ship flies, or
    /// else the one of those in which the rival is ahead most.
    /// </summary>
    private static ShipStat? FindWeakness(Racer player, Racer rival, ShipStat? countingStat)
    {
        if (countingStat is { } counting && _statsOfFlight.Contains(counting) && ShareOf(counting) < AsGood)
            return counting;
        var weakest = _statsOfFlight.MinBy(ShareOf);
        return ShareOf(weakest) < AsGood ? weakest : null;

        float ShareOf(ShipStat stat) => ValueOf(player, stat) / (float)ValueOf(rival, stat);
    }

    private static int ValueOf(Racer racer, ShipStat stat) =>
        (int)(GameData.Instance.GetShipData(racer.Ship)!.GetStat(stat, racer.ShipLevel) * racer.StatBoost);
}
