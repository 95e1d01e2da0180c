using Quennarvolt.Game.Actors.Ships;

namespace Quennarvolt.RaceBalance;

/// <summary>Follows who leads, and whether hits from behind bring the lead.</summary>
internal sealed class LeadWatch(ActorLogicShip ship, ActorLogicShip rival)
{
    /// <summary>Length of a ship's front. Nobody has passed before.</summary>
    private const float ClearLead = 5;

    /// <summary>A pass that comes this soon after a hit is seen as its reward. Each pass rewards one hit.</summary>
    private const float SecondsToReward = 4;

    // Shares of the way.
    private const float StartEnds = 0.1f;
    private const float FinishInView = 0.93f;
    private const float FinishBegins = 0.95f;

    private int _frames;
    private int _framesAhead;
    private int _framesToReward;
    private int _passes;
    private int _hitsFromBehind;
    private int _hitsThatBringLead;
    private bool _isAheadNearFinish;

    /// <summary>Whether the ship was the last one to have a clear lead; null until one has.</summary>
    private bool? _hasPassed;

    /// <summary>Call this once in each frame.</summary>
    /// <param name="isHit">Whether the ship has hit its rival.</param>
    public void Look(bool isHit)
    {
        float way = MathF.Max(ship.Fight.Progress, rival.Fight.Progress);
        float lead = ship.DistTrackSpline - rival.DistTrackSpline;
        if (way is > StartEnds and < FinishBegins)
        {
            _frames++;
            _framesAhead += lead > 0 ? 1 : 0;
        }
        if (way < FinishInView)
            _isAheadNearFinish = lead > 0;
        _framesToReward--;
        if (isHit && lead < 0)
        {
            _hitsFromBehind++;
            _framesToReward = (int)(SecondsToReward * Course.FramesPerSecond);
        }
        if (MathF.Abs(lead) >= ClearLead && lead > 0 != _hasPassed)
            Pass(isOurs: lead > 0, way);
    }

    public Lead SumUp() => new(_framesAhead / MathF.Max(1, _frames), _passes, _hitsFromBehind, _hitsThatBringLead, _isAheadNearFinish);

    private void Pass(bool isOurs, float way)
    {
        if (_hasPassed is not null && way > StartEnds)
            _passes++;
        _hasPassed = isOurs;
        if (!isOurs || _framesToReward <= 0)
            return;
        _hitsThatBringLead++;
        _framesToReward = 0;
    }
}
