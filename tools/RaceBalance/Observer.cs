using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Weapons;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows a race from its first frame, and sums up what happened.</summary>
internal sealed class Observer(ActorLogicShip left, ActorLogicShip right, Person person)
{
    /// <summary>Length of a ship's front. Smaller leads don't count.</summary>
    private const float ClearLead = 5;
    private const float NearDistance = 60;

    private readonly Strikes _onLeft = new(left);
    private readonly Strikes _onRight = new(right);

    private int _frames;
    private int _framesNear;
    private int _framesArmed;
    private int _framesInReach;

    private int _shots;
    private int _frameOfLastShot;
    private int _longestWait;

    /// <summary>Which ship leads: the left one at 1, the right one at -1. Zero until one has a clear lead.</summary>
    private int _leader;
    private int _leadChanges;

    /// <summary>Call this once in each frame.</summary>
    public void Look()
    {
        _frames++;
        _onLeft.Look();
        _onRight.Look();
        LookAtShots();
        LookAtWeapon();
        LookAtDistance();
    }

    /// <param name="margin">Seconds by which the left ship won.</param>
    public Result SumUp(float margin, Decisions decisions, Story story) =>
        new(
            Margin: margin,
            Seconds: _frames / (float)Course.FramesPerSecond,
            Near: _framesNear / (float)_frames,
            LeadChanges: _leadChanges,
            Strikes: _onLeft.Count + _onRight.Count,
            Shots: person.Shots,
            Hits: _onRight.Count,
            Armed: _framesArmed / (float)_frames,
            Reach: _framesInReach / MathF.Max(1, _framesArmed),
            Wait: _longestWait / (float)Course.FramesPerSecond,
            LastShot: _frameOfLastShot / (float)_frames,
            Decisions: decisions,
            Story: story
        );

    private void LookAtShots()
    {
        _longestWait = Math.Max(_longestWait, _frames - _frameOfLastShot);
        if (person.Shots > _shots)
            _frameOfLastShot = _frames;
        _shots = person.Shots;
    }

    private void LookAtWeapon()
    {
        if (left.Weapon is not WeaponBase weapon)
            return;
        _framesArmed++;
        if (weapon.CanHit)
            _framesInReach++;
    }

    private void LookAtDistance()
    {
        float lead = left.DistTrackSpline - right.DistTrackSpline;
        if (MathF.Abs(lead) < NearDistance)
            _framesNear++;
        if (MathF.Abs(lead) < ClearLead || MathF.Sign(lead) == _leader)
            return;
        if (_leader != 0)
            _leadChanges++;
        _leader = MathF.Sign(lead);
    }
}
