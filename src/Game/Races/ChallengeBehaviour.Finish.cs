using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>What happens around the finish line, in slow motion when the race is close.</summary>
public sealed partial class ChallengeBehaviour
{
    /// <summary>So far before the end the camera at the finish takes over.</summary>
    private const float EndSequenceDistance = 400;

    /// <summary>In a close finish time all but stands still from so far before the line until the last ship is so far beyond.</summary>
    private const float BulletTimeBefore = 8;
    private const float BulletTimeBehind = 10;
    private const float BulletTimeGap = 20;
    private const float BulletTimeScale = 0.1f;

    private const float SecondsAtFinish = 2;

    // Whoever doesn't get as far in the time is stuck, and isn't waited for.
    private const float SecondsOfPatience = 5;
    private const float LeastWay = 20;

    /// <summary>After the finish the loser falls back, so that the winner leads the picture.</summary>
    private const float LoserSpeed = 0.8f;

    private readonly float[] _distanceAtFinish = new float[2];
    private bool _isBulletTime;

    /// <summary>What the last ship had left when it was last seen to come on.</summary>
    private (float Way, float Time) _lastProgress;

    /// <summary>Stands when the race is over. A dead heat is the player's; if nobody came in, the one who got farther has won.</summary>
    public ChallengeResult Result { get; private set; } = new(0, 0, true, 0);

    /// <summary>Both are waited for, unless the second is stuck or nobody comes at all.</summary>
    private bool IsOver()
    {
        if (_finishTimes is [not null, not null])
            return true;
        if (!HasAnyRacerFinished)
            return _timeInState > LongestRaceSeconds;
        float left = WayLeft(_finishTimes[0] is null ? 0 : 1);
        if (left < _lastProgress.Way - LeastWay)
            _lastProgress = (left, _timeInState);
        return _timeInState > _lastProgress.Time + SecondsOfPatience;
    }

    private ChallengeResult Judge()
    {
        float margin = TimeInResult(1) - TimeInResult(0);
        bool isWon = margin >= 0;
        return new ChallengeResult(CalculatePointsForRacer(isWon, margin), CalculatePointsForRacer(!isWon, -margin), isWon, margin)
        {
            Setback = isWon ? null : _setbacks!.FindWorst(_racers[0], _racers[1], -margin, ControllerRace.Challenge?.Stat),
        };
    }

    /// <summary>Who doesn't come in is as late as the other one has waited. As long as nobody has, what is left of the way counts as a part of a second.</summary>
    private float TimeInResult(int side) =>
        _finishTimes[side]
        ?? (_finishTimes[1 - side] is null ? LongestRaceSeconds + 1 - (_ships[side].OrNone()?.Fight.Progress ?? 0) : _timeInState);

    /// <summary>Below 0 beyond the line. Who has left the way of the race has come to its end.</summary>
    private float WayLeft(int side) =>
        _ships[side].OrNone() is { IsInFreeFlightMode: true }
            ? -FinishBeforeEnd
            : FinishDistance(TrackManager.ChallengePath!) - (_ships[side].OrNone()?.DistTrackSpline ?? 0);

    private void ComeIn(int side)
    {
        var ship = _ships[side]!;
        if (State == ChallengeState.Racing)
            Record(ship, side);
        ship.IsInFreeFlightMode = true;
    }

    /// <summary>Times are measured within the frame, so that two ships hardly ever tie.</summary>
    private void Record(ActorLogicShip ship, int side)
    {
        float beyond = -WayLeft(side);
        if (!HasAnyRacerFinished)
        {
            FinishLine!.Celebrate(isPlayer: side == 0);
            ship.ShowSpeechBubble(positive: true);
            _lastProgress = (WayLeft(1 - side), _timeInState);
        }
        else
        {
            ship.ActorDataShip.ShipSpeedOverride = LoserSpeed;
        }
        _finishTimes[side] ??= _timeInState - beyond / MathF.Max(1, ship.Speed);
        _distanceAtFinish[side] = ship.DistTravelled;
    }

    /// <summary>They grow until the other ship comes in. That may happen within this very frame, and no point is taken back.</summary>
    private void CountWinnersPoints()
    {
        float first = MathF.Min(_finishTimes[0] ?? float.MaxValue, _finishTimes[1] ?? float.MaxValue);
        float second = _finishTimes is [{ } a, { } b] ? MathF.Max(a, b) : _timeInState - Clock.Delta;
        ShowWinnersPoints(second - first);
    }

    private void ShowWinnersPoints(float margin)
    {
        var colour = GlobalDefines.GetColorForAllegiance(PlayerShip is { Fight.Place: 1 });
        FinishLine!.ShowPoints(CalculatePointsForRacer(racerWon: true, margin), colour);
    }

    /// <summary>Then the winner is seen.</summary>
    private void ShowFinish()
    {
        if (!FinishLine!.IsEndSequencePlaying || _timeInState < SecondsAtFinish)
            return;
        FinishLine.StopEndSequence();
        foreach (var ship in _ships)
            ship.OrNone()?.DropMarker();
        _ships[Result.PlayerWon ? 0 : 1].OrNone()?.ActorVisualShip.OrNone()?.TakeBow();
        _music.End(this, Result.PlayerWon);
    }

    private bool IsWellBeyondFinish(int side) =>
        _ships[side].OrNone() is not { } ship || ship.IsInFreeFlightMode && ship.DistTravelled - _distanceAtFinish[side] > BulletTimeBehind;

    private void EnterBulletTime()
    {
        if (_isBulletTime || _ships is not [{ } ours, { } theirs])
            return;
        float gap = TrackManager.ChallengePath.GetShortestDistanceBetween(ours.DistTrackSpline, theirs.DistTrackSpline, signed: false);
        if (gap >= BulletTimeGap || HasAnyRacerFinished)
            return;
        _isBulletTime = true;
        Clock.RequestTimeScale(this, BulletTimeScale);
    }

    private void LeaveBulletTime()
    {
        _isBulletTime = false;
        Clock.ReleaseTimeScale(this);
    }

    private void PlayEndSequence()
    {
        if (State != ChallengeState.Racing || FinishLine!.IsEndSequencePlaying || _ships is not [{ } ours, { } theirs])
            return;
        StartingGrid!.DisableIntroCam();
        FinishLine.PlayEndSequence(ours, theirs);
    }
}
