using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Counts how often a ship is hit in a round, and what that costs it. What hits it in one frame counts once.</summary>
internal sealed class HitCount
{
    private readonly ActorLogicShip _ship;
    private int _hits;
    private float _seconds;
    private int _lastFrame = -1;
    private bool _isSlowedByBeam;

    public HitCount(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Damaged += _ => Add();
    }

    /// <summary>To be called in each frame.</summary>
    public void Update()
    {
        if (_ship.OrNone()?.SpeedData is not { } speed)
            return;
        _seconds += speed.SecondsLostToWeapons;
        if (speed.IsSlowedByBeam && !_isSlowedByBeam)
            Add();
        _isSlowedByBeam = speed.IsSlowedByBeam;
    }

    /// <param name="weapon">The other racer's.</param>
    public Hits From(WeaponType weapon) => new(_hits > 0 ? _seconds : 0, weapon, _hits);

    private void Add()
    {
        if (_lastFrame != Clock.Frame)
            _hits++;
        _lastFrame = Clock.Frame;
    }
}
