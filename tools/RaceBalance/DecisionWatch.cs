using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows a person from the launch to the finish, and tells how much there was to decide: when a press would hit, or save the ship.</summary>
internal sealed class DecisionWatch(ActorLogicShip ship, Person person)
{
    /// <summary>Seconds of held fire that are a decision of their own.</summary>
    private const float SecondsOfHold = 2;

    private int _framesHeld;
    private int _holds;
    private int _framesPaused;
    private int _longestPause;
    private string _obstacle = "";

    /// <summary>Call this once in each frame.</summary>
    public void Look()
    {
        var weapon = ship.Weapon as WeaponBase;
        if (weapon is not null && person.IsWorthIt(weapon))
        {
            _framesPaused = 0;
            if (weapon.Type == WeaponType.CANNON && ++_framesHeld % (SecondsOfHold * Course.FramesPerSecond) == 0)
                _holds++;
            return;
        }
        _framesHeld = 0;
        if (++_framesPaused > _longestPause)
            (_longestPause, _obstacle) = (_framesPaused, weapon is null ? "no weapon" : $"{weapon.Status.Phase} {weapon.TargetPlace}");
    }

    public Decisions SumUp() => new(person.Shots + _holds, _longestPause / (float)Course.FramesPerSecond, _obstacle);
}
