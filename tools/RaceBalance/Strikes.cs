using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.RaceBalance;

/// <summary>Counts how often a ship is struck: by damage, shocks and leeches. What comes within a second counts once.</summary>
internal sealed class Strikes
{
    private readonly ActorLogicShip _ship;
    private bool _isDamaged;
    private int _quietFrames = Course.FramesPerSecond;

    public Strikes(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Damaged += _ => _isDamaged = true;
    }

    public int Count { get; private set; }

    /// <summary>Call this once in each frame. True if a strike has begun.</summary>
    public bool Look()
    {
        bool isStruck = _isDamaged || _ship.SpeedData!.IsSlowedByBeam;
        bool begins = isStruck && _quietFrames >= Course.FramesPerSecond;
        _isDamaged = false;
        _quietFrames = isStruck ? 0 : _quietFrames + 1;
        Count += begins ? 1 : 0;
        return begins;
    }
}
