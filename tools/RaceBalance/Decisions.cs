using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows a person from the launch to the finish, and tells how much there was to decide: when a press would hit, or save the ship.</summary>
internal sealed class Decisions(ActorLogicShip ship, ActorLogicShip rival, Person person)
{
    private const int LeastMoments = 3;
    private const float LongestPause = 8;

    /// <summary>Seconds of held fire that are a decision of their own.</summary>
    private const float SecondsOfHold = 2;

    private int _frames;
    private int _framesAhead;
    private int _framesHeld;
    private int _holds;
    private int _framesPaused;
    private int _longestPause;

    /// <summary>How often the person fired, or went on firing, for a reason.</summary>
    public int Moments => person.Shots + _holds;

    /// <summary>The longest time, in seconds, in which no press would have made a difference.</summary>
    public float Pause => _longestPause / (float)Course.FramesPerSecond;

    /// <summary>What stood in the way at the end of the longest pause.</summary>
    public string Obstacle { get; private set; } = "";

    public bool IsMostlyAhead => _framesAhead * 2 > _frames;

    public bool AreEnough => Moments >= LeastMoments && Pause <= LongestPause;

    /// <summary>Call this once in each frame.</summary>
    public void Look()
    {
        _frames++;
        _framesAhead += ship.DistTrackSpline > rival.DistTrackSpline ? 1 : 0;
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
            (_longestPause, Obstacle) = (_framesPaused, weapon is null ? "no weapon" : $"{weapon.Status.Phase} {weapon.TargetPlace}");
    }
}
