using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>Counts how often a ship is hit in a round. What hits it in one frame counts once.</summary>
internal sealed class HitCount
{
    private readonly ActorLogicShip _ship;
    private int _lastFrame = -1;
    private bool _isDrained;

    public HitCount(ActorLogicShip ship)
    {
        _ship = ship;
        ship.Damaged += _ => Add();
    }

    public int Hits { get; private set; }

    /// <summary>To be called in each frame, because beams do no damage.</summary>
    public void Update()
    {
        if (_ship.OrNone()?.SpeedData is not { } speed)
            return;
        bool isDrained = speed.HasModifierOfType(SpeedModifierType.Shockwave) || speed.HasModifierOfType(SpeedModifierType.LeechDrain);
        if (isDrained && !_isDrained)
            Add();
        _isDrained = isDrained;
    }

    private void Add()
    {
        if (_lastFrame != Clock.Frame)
            Hits++;
        _lastFrame = Clock.Frame;
    }
}
