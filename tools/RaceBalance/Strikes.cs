using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.RaceBalance;

/// <summary>Counts how often a ship is struck: by damage, shocks and leeches. What comes within a second counts once.</summary>
internal sealed class Strikes
{
    private readonly ActorLogicShip _ship;
    private int _quietFrames = Course.FramesPerSecond;

    public Strikes(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Damaged += _ => Add();
    }

    public int Count { get; private set; }

    /// <summary>Call this once in each frame.</summary>
    public void Look()
    {
        _quietFrames++;
        if (_ship.SpeedData!.IsSlowedByBeam)
            Add();
    }

    private void Add()
    {
        if (_quietFrames >= Course.FramesPerSecond)
            Count++;
        _quietFrames = 0;
    }
}
